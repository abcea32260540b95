namespace Orvo.GalacticOperations;

using static Orvo.MapBase.MapUtil;

/// <summary>A card that a turn script can name. Each routine ends with its presentation.</summary>
interface IActor
{
    Point point { get; }

    SceneObject CameraTarget { get; }

    IEnumerator<Wait> Move(Point oldPoint, Point newPoint);

    /// <param name="hp">The HP that are left; with none the card falls.</param>
    IEnumerator<Wait> Damage(int hp);

    IEnumerator<Wait> Recover(int hp);

    IEnumerator<Wait> Disappear();
}
