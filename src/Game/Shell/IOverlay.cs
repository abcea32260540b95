namespace Orvo.Shell;

/// <summary>A thing that lies over the screen, from a dialog down to the chat. The back key is for the topmost, and never for what lies behind it.</summary>
public interface IOverlay
{
    /// <summary>The words by which a reader knows it.</summary>
    string Caption { get; }

    /// <summary>Whether the player may leave it without an answer.</summary>
    bool Cancelable { get; }

    /// <summary>Called when the back key has reached it. It leaves as by its own button.</summary>
    void GoBack();
}
