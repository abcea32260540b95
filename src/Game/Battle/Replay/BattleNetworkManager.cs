namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>The pictures of support cards, still or moving.</summary>
public sealed class BattleNetworkManager : Component
{
    /// <param name="url">As the script's list of pictures gives it.</param>
    public Picture? GetTexture(string url) => null;
}
