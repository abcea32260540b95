namespace Orvo.Engine;

[Flags]
public enum KeyModifiers : byte
{
    None = 0,
    Shift = 1,

    /// <summary>Ctrl, or the command key on a Mac.</summary>
    Command = 2,
    Alt = 4,
}
