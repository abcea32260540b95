namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Floating cards rise and sink for the whole battle, larger ones higher, and their shadows shrink and grow.</summary>
public partial class BattleCardAction
{
    /// <summary>How far a card rises or sinks in a step.</summary>
    const float FLOAT_SPEED = 0.006f;

    /// <summary>How much its shadow shrinks or grows in a step.</summary>
    const float SHADOW_SPEED = 0.01f;

    /// <summary>The greatest height, by the number of cells that a card covers.</summary>
    static readonly float[] FLOAT_UPPER_LIMIT = [0, 0.15f, 0.3f, 0.4f, 0.5f, 0, 0.6f];

    /// <summary>The least height, by the number of cells.</summary>
    static readonly float[] FLOAT_LOWER_LIMIT = [0, 0, 0.1f, 0.2f, 0.3f, 0, 0.4f];

    /// <summary>The size of the shadow, by the number of cells.</summary>
    static readonly float[] SHADOW_SCALE = [0, 0.7f, 1.5f, 1.5f, 2, 1, 2];

    public IEnumerator<Wait> MotionFloat(BattleCard card)
    {
        if (card.Weapon.Has(WeaponTrait.Giant))
            yield break;
        int size = Math.Min((int)card.size.X * (int)card.size.Y, SHADOW_SCALE.Length - 1);
        card.shadow_obj.Live?.LocalScale = new Vector3(SHADOW_SCALE[size]);
        for (int way = 1; card.Exists;)
        {
            card.obj.LocalPosition += new Vector3(0, way * FLOAT_SPEED, 0);
            card.shadow_obj.Live?.LocalScale -= new Vector3(way * SHADOW_SPEED, way * SHADOW_SPEED, 0);
            float height = card.obj.LocalPosition.Y;
            if (way > 0 ? height > FLOAT_UPPER_LIMIT[size] : height < FLOAT_LOWER_LIMIT[size])
                way = -way;
            yield return Wait.Step;
        }
    }
}
