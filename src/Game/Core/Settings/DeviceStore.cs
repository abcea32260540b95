namespace Orvo.Core;

/// <summary>The values that <see cref="SysdataPlugin"/> keeps, apart from the game's settings because they hold the account.</summary>
public sealed class DeviceStore(string path, Log log) : Preferences(path, log);
