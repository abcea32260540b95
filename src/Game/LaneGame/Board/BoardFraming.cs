namespace Orvo.Quest;

/// <summary>
/// Where the camera stands so that the board fills the room between the bars, in a window of any height. The hand lies on a plane
/// that faces the camera and passes through the board's near edge: what is below that edge on the screen is below the board.
/// </summary>
sealed class BoardFraming
{
    /// <summary>Width of the board in units of the world.</summary>
    const float BoardWidth = 400;

    /// <summary>Length of the board, from the player's edge to the enemy's.</summary>
    const float BoardLength = 500;

    /// <summary>How much wider the near edge looks than the far one.</summary>
    const float Taper = 1.42f;

    /// <summary>Height of the usual window in layout units.</summary>
    const float UsualHeight = 569;

    /// <summary>Height of the flattest window.</summary>
    const float FlatHeight = 400;

    /// <summary>The most layout units that the board takes of a tall window.</summary>
    const float TallestBoard = 275;

    /// <summary>Layout units between the hand and the lower edge of the window.</summary>
    const float HandMargin = 9;

    /// <summary>Width of a card as a share of its height.</summary>
    const float CardAspect = 0.7f;

    readonly float _height, _scale, _depth;

    /// <param name="height">Height of the window in layout units.</param>
    public BoardFraming(float height)
    {
        float flatness = Math.Clamp((UsualHeight - height) / (UsualHeight - FlatHeight), 0, 1);
        _height = height;
        HandCardWidth = float.Lerp(57.6f, 42, flatness);
        HandReach = float.Lerp(123, 104, flatness);
        CardScale = float.Lerp(1, 0.84f, flatness);
        PanelHeight = HandCardWidth / CardAspect + float.Lerp(42, 37, flatness);

        // The board's edges on the screen, from its middle.
        float near = PanelHeight + float.Lerp(60, 39, flatness) - height / 2, far = height / 2 - float.Lerp(138, 115, flatness);
        float spare = Math.Max(0, far - near - TallestBoard) / 2;
        _scale = float.Lerp(308, 256, flatness) / BoardWidth;

        // The same two heights in the world differ by what the board's length rises, which tells how steeply it is seen.
        float nearHeight = (near + spare) / _scale, farHeight = (far - spare) / _scale * Taper;
        float pitch = MathF.Asin(Math.Clamp((farHeight - nearHeight) / BoardLength, 0.3f, 0.93f));
        _depth = BoardLength * MathF.Cos(pitch) / (Taper - 1);
        FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(height / 2 / (_scale * _depth)));
        Rotation = Rotations.FromDegrees(float.RadiansToDegrees(pitch), 0, 0);
        Position = new Vector3(0, 0, -BoardLength / 2) - Vector3.Transform(new Vector3(0, nearHeight, _depth), Rotation);
    }

    public Vector3 Position { get; }

    /// <summary>Rotation of the camera. All cards face it, so they have the same.</summary>
    public Quaternion Rotation { get; }

    public float FieldOfView { get; }

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Cards on a flat board are smaller, so that they hide less of each other.</summary>
    public float CardScale { get; }

    /// <summary>Height of the panel behind hand and cost bar, in layout units.</summary>
    public float PanelHeight { get; }

    /// <summary>The place from which new cards come: beside the hand, outside the window.</summary>
    public Vector3 Deck => OnHandPlane(ScreenLayout.Width / 2 + HandCardWidth);

    float HandCardWidth { get; }

    /// <summary>Layout units from the middle of the hand to the middle of its outer slots.</summary>
    float HandReach { get; }

    public Vector3 Slot(int slot, int slots) => OnHandPlane(float.Lerp(-HandReach, HandReach, slots > 1 ? slot / (slots - 1f) : 0));

    /// <summary>The scale of cards in the hand. More than five get smaller.</summary>
    public float HandScale(int slots) => Math.Min(HandCardWidth, 2 * HandReach / Math.Max(1, slots - 1) - 3) / _scale / QuestCardFace.Size.X;

    Vector3 OnHandPlane(float x)
    {
        var point = new Vector2(x, HandMargin + HandCardWidth / CardAspect / 2 - _height / 2);
        return Position + Vector3.Transform(new Vector3(point / _scale, _depth), Rotation);
    }
}
