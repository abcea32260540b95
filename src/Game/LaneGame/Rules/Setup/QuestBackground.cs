namespace Orvo.Quest;

using Orvo.Consts;

/// <summary>The picture behind the board.</summary>
public sealed class QuestBackground
{
    [Bound] public int Planet { get; set; }

    /// <summary>Whether <see cref="Path"/> counts even for a planet whose picture comes with the program.</summary>
    [Bound] public bool ForceDownload { get; set; }

    /// <summary>The absolute address of a picture.</summary>
    [Bound] public string Path { get; set; } = "";

    /// <summary>The name of the program's own picture, empty for the default one; null when <see cref="Path"/> decides.</summary>
    public string? BuiltIn => ForceDownload ? null : Consts.Planet.TexturePath.GetValueOrDefault((Planet.PlanetType)Planet);
}
