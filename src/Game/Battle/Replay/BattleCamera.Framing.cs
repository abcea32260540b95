namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>Keeps the viewer's front row in the middle, and comes closer when few rows are left. Nobody who fights gets out of sight.</summary>
public partial class BattleCamera
{
    /// <summary>Degrees with all rows, and what is gone with an empty field.</summary>
    const float FIELD_OF_VIEW_DEFAULT = 60, FILED_OF_VIEW_FACTOR = 15;

    const float AimSpeed = 0.1f, ViewSpeed = 0.15f, MiddleOffset = -0.03f;

    /// <summary>Half a card and some air beside it.</summary>
    const float Margin = 0.32f;

    public IEnumerator<Wait> MoveCamera()
    {
        while (true)
        {
            var (across, view) = KeepInSight(Frame(bMgr.Deck));
            TargetObj.LocalPosition = Vector3.Lerp(TargetObj.LocalPosition, TARGET_INIT_POSITION with { X = across }, AimSpeed);
            gameCamera.fieldOfView = float.Lerp(gameCamera.fieldOfView, view, ViewSpeed);
            yield return Wait.Step;
        }
    }

    /// <summary>Where to look, and how many degrees to see.</summary>
    public static (float Across, float View) Frame(BattleCard?[,,] deck)
    {
        int first = -1, last = -1, count = 0;
        for (int column = 0; column < DECK_X; column++)
        {
            if (deck[0, 0, column] is not { } card)
                continue;
            if (count++ == 0)
                first = column;
            last = Math.Min(DECK_X - 1, column + (int)card.size.X - 1);
        }

        if (count == 0)
            return (0, FIELD_OF_VIEW_DEFAULT);
        float across = (DECK_POS_X[first] + DECK_POS_X[last]) / 2 + MiddleOffset;
        if (count == 1 && last > first)
            return (across, FIELD_OF_VIEW_DEFAULT - FILED_OF_VIEW_FACTOR * (1 - deck[0, 0, first]!.size.X / DECK_X));

        int rows = 1;
        for (int row = 1; row < DECK_Y; row++)
            rows += HasCard(deck, row) ? 1 : 0;
        return (across, FIELD_OF_VIEW_DEFAULT - FILED_OF_VIEW_FACTOR * (1 - rows / (float)DECK_Y));
    }

    /// <summary>Moves the view as little as it takes to see all cards; when they stand too far apart, it gets wider.</summary>
    (float Across, float View) KeepInSight((float Across, float View) wanted)
    {
        var screen = World.The<Display>().Layout;
        float width = MathF.Tan(wanted.View * MathF.PI / 360) * ScreenLayout.Width / screen.Height;
        float least = float.MinValue, most = float.MaxValue;
        foreach (var card in bMgr.Deck)
        {
            if (card == null)
                continue;
            var place = card.obj.Position;
            float distance = Distance - (TargetObj.Position.Z - place.Z) * MathF.Cos(CAMERA_INIT_ANGLE * MathF.PI / 180);
            float room = distance * width - Margin - (card.size.X - 1) / 2 * VEHICLE_MOVE_X;
            (least, most) = (Math.Max(least, place.X - room), Math.Min(most, place.X + room));
        }

        return least > most ? ((least + most) / 2, FIELD_OF_VIEW_DEFAULT) : (Math.Clamp(wanted.Across, least, most), wanted.View);
    }

    static bool HasCard(BattleCard?[,,] deck, int row)
    {
        for (int column = 0; column < DECK_X; column++)
        {
            if (deck[0, row, column] != null)
                return true;
        }

        return false;
    }
}
