namespace Orvo.Battle;

/// <summary>The board. A side has rows from the front (0) to the back and six columns; side 0 is the viewer's.</summary>
public static partial class BattleDefine
{
    /// <summary>Columns of a side.</summary>
    public const int DECK_X = 6;

    /// <summary>Rows of a side.</summary>
    public const int DECK_Y = 3;

    /// <summary>The places of the columns. They are a little uneven, and those of the opponent are mirrored.</summary>
    public static readonly float[] DECK_POS_X = [-1.42f, -0.85f, -0.26f, 0.33f, 0.9f, 1.49f];

    public const float DECK_POS_Y = 0;

    /// <summary>The depth of each row in the group of its side, by side and row.</summary>
    public static readonly float[,] DECK_INIT_POS_Z = { { -3.4f, -3.95f, -4.5f }, { -4.5f, -3.95f, -3.4f } };

    /// <summary>One step towards the opponent.</summary>
    public const float GRID_INTERVAL = 0.6f;

    /// <summary>The place of the viewer's group before the battle.</summary>
    public static readonly Vector3 ALLY_INIT_POS = new(0, 0.35f, 0);

    /// <summary>The place of the opponent's group before the battle.</summary>
    public static readonly Vector3 ENEMY_INIT_POS = new(0, 0.35f, 7);

    /// <summary>How far away reinforcements start.</summary>
    public const float ENTRY_DISTANCE = 0.5f;

    /// <summary>The width of a cell, by which vehicles are wider than a card.</summary>
    public const float VEHICLE_MOVE_X = 0.6f;

    /// <summary>The depth of a cell, by which vehicles are deeper than a card.</summary>
    public const float VEHICLE_MOVE_Y = 0.6f;

    /// <summary>The size of a vehicle, where a card has 1.</summary>
    public const float VEHICLE_SCALE = 3;

    /// <summary>How much a vehicle is raised for each row that it covers.</summary>
    public const float VEHICLE_SCALE_RATE = 0.1f;

    /// <summary>Height by width of a card.</summary>
    public const float CARD_RATIO = 10 / 7f;
}
