namespace Orvo.Apps;

/// <summary>What pages tell the game: <c>vazidav://command/?key=value</c>.</summary>
public static class CustomSchemeEventHandler
{
    public static void OnReceivedMessage(string message)
    {
    }

    /// <summary>The same, for messages that the game makes itself.</summary>
    public static void Invoke(string message) => OnReceivedMessage(message);
}
