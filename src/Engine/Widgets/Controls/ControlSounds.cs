namespace Orvo.Engine;

/// <summary>Where controls send the names of their sounds. Until somebody can play them, they go to the log.</summary>
public sealed class ControlSounds
{
    public Action<string> Play { get; set; } = static name => World.Current.Log.Note("sound", name);
}
