namespace Orvo.Core;

/// <summary>What <see cref="SysdataPlugin"/> keeps: apart from the game's settings, because it holds the account.</summary>
public sealed class DeviceStore(string path, Log log) : Preferences(path, log);
