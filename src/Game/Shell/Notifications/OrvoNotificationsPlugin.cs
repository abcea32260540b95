namespace Orvo.Core;

/// <summary>The notifications of this game.</summary>
public sealed class OrvoNotificationsPlugin : NotificationsPlugin;
