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

    /// <summary>Belongs to no group: it is neither dressed nor walked on.</summary>
    Road7,
    Start = 100,
    Goal,
}

enum PieceTypeGroup { Undefined, None, Obstacle, Road, Start, Goal }

/// <summary>What a cell is to the route search.</summary>
enum PieceTypeAstar { None, Road, Obstacle }

/// <summary>How walls are shown: as boxes, as upright pictures on a floor, or as upright pictures alone.</summary>
enum WALL_SPRITE_TYPE { Box, SpriteRoad, Sprite }

/// <summary>What stands on a cell.</summary>
enum MapObjectParams { Player, Boss, Enemy, Ally, Trader, Item, Warp, Popup, Cutin, None }

/// <summary>Deleted once the player's contact has used an object up.</summary>
enum MapObjectStatus { Deleted, None }

/// <summary>The panel that an object opens.</summary>
enum UiType { None, Popup, Enemy, Boss, Ally, Raid, Bounty, Intruder }

enum MoveSequence
{
    None,
    Moving,

    /// <summary>Between two steps of a route.</summary>
    MoveToNext,
}
