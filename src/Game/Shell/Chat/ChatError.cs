namespace Orvo.Chats;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>Tells the player that a message was not sent, or what belongs to the chat can't be loaded.</summary>
static class ChatError
{
    /// <param name="reason">The server's own words. Without them the connection is to blame.</param>
    public static void Show(string reason = "") =>
        AlertDialog.ShowError(reason.Length > 0 ? reason : LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_SIMPLE"));
}
