namespace Orvo.MapBase;

/// <summary>The code of a cell on the page.</summary>
enum PieceType
{
    None,
    Obstacle1,
    Obstacle2,
    Obstacle3,
    Road1,
    Road2,
    Road3,
    Road4,
    Road5,
    Road6,

    /// <summary>A road that belongs to no group: it is neither dressed nor walked on.</summary>
    Road7,
    Start = 100,
    Goal,
}

enum PieceTypeGroup { Undefined, None, Obstacle, Road, Start, Goal }

/// <summary>The part that a cell plays in the route search.</summary>
enum PieceTypeAstar { None, Road, Obstacle }

/// <summary>How walls are shown: as boxes, as upright pictures on a floor, or as upright pictures alone.</summary>
enum WALL_SPRITE_TYPE { Box, SpriteRoad, Sprite }

/// <summary>The kinds of objects that stand on cells.</summary>
enum MapObjectParams { Player, Boss, Enemy, Ally, Trader, Item, Warp, Popup, Cutin, None }

/// <summary>Whether an object is used up: it is deleted by the player's contact.</summary>
enum MapObjectStatus { Deleted, None }

/// <summary>The panel that an object opens.</summary>
enum UiType { None, Popup, Enemy, Boss, Ally, Raid, Bounty, Intruder }

/// <summary>How far an object's walk has come.</summary>
enum MoveSequence
{
    None,
    Moving,

    /// <summary>The object stands between two steps of a route.</summary>
    MoveToNext,
}
