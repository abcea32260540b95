namespace Orvo.Engine;

/// <summary>Plays the sounds that controls name. Until somebody can play them, the names go to the log.</summary>
public sealed class ControlSounds
{
    public Action<string> Play { get; set; } = static name => World.Current.Log.Note("sound", name);
}
