namespace Orvo.Engine;

/// <summary>What becomes of the object when the last particle has gone.</summary>
public enum ParticlesEnd : byte
{
    stay, switchOff, destroy,
}
