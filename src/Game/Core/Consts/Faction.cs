namespace Orvo.Consts;

/// <summary>The sides of the war.</summary>
public static class Faction
{
    public enum FactionType
    {
        Unknown,
        Light,
        Dark,
        Neutral,
    }
}
