namespace Orvo.Engine;

/// <summary>The ways to treat the object when the last particle has gone.</summary>
public enum ParticlesEnd : byte
{
    stay, switchOff, destroy,
}
