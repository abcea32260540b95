namespace Orvo.Battle;

/// <summary>
/// Light that plays once on a card and is gone: the arc of a blow, the emblem of a skill. It takes the colour of whatever caused it,
/// and several may play on one card. Its forms are the states of "Animation/Battle/Flourish".
/// </summary>
public sealed class Flourish : Component
{
    /// <summary>The largest size of the light, whatever card it plays on.</summary>
    const float LargestSize = 1.35f;

    public Animator animator = null!;

    /// <summary>The part of the light that lies along the way of a blow: up is forward.</summary>
    public SceneObject way = null!;

    public Quad emblem = null!;

    /// <summary>Parts that take the colour, and those that take the colour of a second blade.</summary>
    public Quad[] first = [], second = [];

    /// <param name="other">The colour of a second blade.</param>
    public static Flourish Show(BattleCard card, string state, Color color, Color? other = null)
    {
        var flourish = card.World.Templates.Copy("Prefab/Battle/Flourish", card.obj).Get<Flourish>()!;
        flourish.Object.LocalPosition += card.obj_card.LocalPosition;
        flourish.Object.LocalScale = RoundOn(card);
        Array.ForEach(flourish.first, part => part.color = color);
        Array.ForEach(flourish.second, part => part.color = other ?? color);
        flourish.animator.Play(state);
        return flourish;
    }

    /// <summary>Wide and high cards are stretched: this scale keeps what lies on them round.</summary>
    public static Vector3 RoundOn(BattleCard card)
    {
        var stretch = card.obj.LocalScale;
        float size = Math.Min(LargestSize, Math.Min(stretch.X, stretch.Y));
        return new Vector3(size / stretch.X, size / stretch.Y, 1);
    }

    /// <summary>Turns it away from where the blow comes from, as the camera sees it.</summary>
    /// <param name="isBackhand">The arc runs the other way round.</param>
    public void ComeFrom(BattleCard attacker, bool isBackhand = false)
    {
        var seen = Vector3.Transform(Object.Position - attacker.obj.Position, Quaternion.Inverse(Object.Rotation));
        way.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-seen.X, seen.Y)));
        way.LocalScale = new Vector3(isBackhand ? -1 : 1, 1, 1);
    }

    public void Bear(string name) => emblem.texture = World.The<Pictures>()[$"battle/emblem/{name}"];

    protected override void OnLateUpdate()
    {
        if (animator.Progress > 1)
            Object.Destroy();
    }

    protected override void OnDisabled() => Object.Destroy();
}
