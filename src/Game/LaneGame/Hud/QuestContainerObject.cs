namespace Orvo.Quest;

/// <summary>A container that a beaten card has dropped: it rises, hops, and dives into its counter, which only then goes up.</summary>
public sealed class QuestContainerObject : Component
{
    public const float APPEAR_TIME = 0.5f;
    public const float APPEAR_SCALE = 0.5f;
    public const float APPEAR_HEIGHT = 20;
    public const float POP_TIME = 0.5f;
    public const float POP_WIDTH = 7.5f;
    public const float DIVE_TIME = 0.5f;

    public QuestContainer.Rarity rarity;

    /// <param name="poolNum">The number that the counter shows when the container has arrived.</param>
    public void Fly(QuestGame game, Vector3 start, SceneObject? icon, int poolNum) => StartRoutine(Flight(game, start, icon, poolNum));

    IEnumerator<Wait> Flight(QuestGame game, Vector3 start, SceneObject? icon, int poolNum)
    {
        Object.Position = start;
        Object.LocalScale = Vector3.UnitZ;
        game.PlaySound(QuestSound.LABEL_CONTAINER_APPEAR);
        var top = start + Vector3.UnitY * APPEAR_HEIGHT;
        ScaleTo(APPEAR_SCALE, APPEAR_TIME);
        yield return Object.MoveTo(top, APPEAR_TIME);

        yield return Object.MoveAlong([top + new Vector3(POP_WIDTH, POP_WIDTH, 0), top + Vector3.UnitX * (2 * POP_WIDTH)], POP_TIME, Ease.CubicIn);

        if (icon != null)
        {
            ScaleTo(icon.Box!.Width / Object.Box!.Width, DIVE_TIME);
            yield return Object.MoveTo(icon.Position, DIVE_TIME);
        }

        game.UIManager.SetContainerNum(rarity, poolNum);
        game.PlaySound(QuestSound.LABEL_CONTAINER_COUNT);
        Object.Destroy();
    }

    void ScaleTo(float scale, float seconds) => Object.ScaleTo(new Vector3(scale, scale, 1), seconds);
}
