namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Keeps the viewer's front row in the middle, and comes closer when few rows are left. Nobody who fights gets out of sight.</summary>
public partial class BattleCamera
{
    /// <summary>Degrees that the camera sees when all rows are full.</summary>
    const float FIELD_OF_VIEW_DEFAULT = 60;

    /// <summary>Degrees that the camera would see less on an empty field.</summary>
    const float FILED_OF_VIEW_FACTOR = 15;

    /// <summary>The share of the way that the aim glides in a step.</summary>
    const float AimSpeed = 0.1f;

    /// <summary>The share of the change by which the view widens or narrows in a step.</summary>
    const float ViewSpeed = 0.15f;

    /// <summary>What is added to the middle between the outermost columns, since these are not quite symmetrical.</summary>
    const float MiddleOffset = -0.03f;

    /// <summary>Room round the middle of a card that must be seen: half the card and some air, across and upwards.</summary>
    static readonly Vector2 Margin = new(0.3f, 0.42f);

    /// <summary>Layout units of the screen that the names take at the top.</summary>
    const float HeaderHeight = 70;

    /// <summary>Layout units of the screen that the controls take at the foot.</summary>
    const float FooterHeight = 58;

    /// <summary>Where the camera looks once the result stands there, and while a front row is missing.</summary>
    static (float Across, float View) WholeBoard => (0, FIELD_OF_VIEW_DEFAULT);

    public IEnumerator<Wait> MoveCamera()
    {
        var aim = TargetObj.LocalPosition; // kept apart: what a shake adds to the place is no part of the way
        while (true)
        {
            var (across, view) = bMgr.IsOver ? WholeBoard : KeepInSight(Frame(bMgr.Deck));
            aim = Vector3.Lerp(aim, TARGET_INIT_POSITION with { X = across }, AimSpeed);
            TargetObj.LocalPosition = aim;
            Widen(view);
            yield return Wait.Step;
        }
    }

    void Widen(float view) => gameCamera.fieldOfView = float.Lerp(gameCamera.fieldOfView, view, ViewSpeed);

    /// <summary>Works out where the camera looks by itself, and how many degrees it sees.</summary>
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
            return WholeBoard;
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
        float aspect = ScreenLayout.Width / screen.Height;
        var (place, rotation) = Stand;
        var toCamera = Quaternion.Inverse(rotation);
        float slope = MathF.Tan(float.DegreesToRadians(wanted.View / 2));
        float least = float.MinValue, most = float.MaxValue, high = slope, wide = 0;
        foreach (var card in bMgr.Deck)
        {
            if (card == null)
                continue;

            var seen = Vector3.Transform(card.obj.Position - place, toCamera);
            float distance = seen.Z, free = 1 - 2 * (seen.Y > 0 ? HeaderHeight : FooterHeight) / screen.Height;
            var reach = Margin + (card.size - Vector2.One) / 2 * VEHICLE_MOVE_X;
            float across = card.obj.Position.X, room = distance * slope * aspect - reach.X;
            least = Math.Max(least, across - room);
            most = Math.Min(most, across + room);
            high = Math.Max(high, (Math.Abs(seen.Y) + reach.Y) / distance / free);
            wide = Math.Max(wide, (Math.Abs(across - Offset.X) + reach.X) / distance / aspect);
        }

        bool fits = least <= most;
        return (fits ? Math.Clamp(wanted.Across, least, most) : 0, 2 * float.RadiansToDegrees(MathF.Atan(fits ? high : Math.Max(high, wide))));
    }

    /// <summary>
    /// Where the camera is and how it is turned. Once the player may move it, that of a camera that nobody moves counts: the view must not
    /// work against a player who comes closer.
    /// </summary>
    (Vector3 Place, Quaternion Rotation) Stand
    {
        get
        {
            if (!CanControl)
                return (Object.Position, Object.Rotation);
            var rotation = Facing(CAMERA_INIT_ANGLE, 0);
            return (TargetObj.Position + Vector3.Transform(Offset with { Z = -DISTANCE_DEFAULT * _factor }, rotation), rotation);
        }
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
