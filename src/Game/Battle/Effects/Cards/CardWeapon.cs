namespace Orvo.Battle;

using static BattleDefine;
using static BattleDefine.WEAPON_CATEGORY;

/// <summary>What a card holds in its hand, by the number of its weapon: the names of the numbers don't always tell.</summary>
static class CardWeapon
{
    public static WEAPON_CATEGORY CategoryOf(WEAPON_TYPE type) => (int)type switch
    {
        >= 1 and <= 5 or 221 or 251 or 252 or (>= 340 and <= 343) => VOSSEL,
        >= 241 and <= 244 => VOSSEL_CROSS,
        11 or (>= 15 and <= 18) or 215 or 271 or 272 => VOSSEL_2,
        >= 12 and <= 14 or 261 or 262 or (>= 380 and <= 383) => VOSSEL_DOUBLE_BLADE,
        >= 211 and <= 214 => VOSSEL_DOUBLE_BLADE_2,
        >= 21 and <= 24 => VOSSEL_4,
        102 or 282 or 320 or 400 => VOSSEL_OTHER,
        >= 231 and <= 234 => VOSSEL_THROW,
        >= 321 and <= 324 => VOSSEL_THROW_AND_COMBAT,
        >= 311 and <= 314 => VOSSEL_THROW_AND_COMBAT2,
        >= 331 and <= 334 => VOSSEL_THROW_DOUBLE_BRADE,
        >= 41 and <= 43 => BLASTER,
        >= 71 and <= 74 => BIG_BLASTER,
        101 => WEAPON_CATEGORY.KOLTREN,
        _ => OTHER,
    };

    /// <summary>Energy blades of all shapes; swords and staffs are not.</summary>
    public static bool IsVossel(WEAPON_CATEGORY category) => category is >= VOSSEL and <= VOSSEL_THROW_DOUBLE_BRADE and not VOSSEL_OTHER;

    /// <summary>The colours of a blade. The second is null when all blades are alike.</summary>
    public static (string First, string? Second) ColorsOf(WEAPON_TYPE type) => (int)type switch
    {
        11 or 215 => ("Green", "Blue"),
        >= 211 and <= 214 => ("Blue", "Green"),
        2 or 12 or 16 or 22 or 232 or 242 or 312 or 322 or 332 or 341 or 381 => ("Red", null),
        3 or 13 or 17 or 23 or 233 or 243 or 313 or 323 or 333 or 342 or 382 => ("Green", null),
        4 or 14 or 18 or 24 or 234 or 244 or 314 or 324 or 334 or 343 or 383 => ("Purple", null),
        251 or 261 or 271 => ("Yellow", null),
        252 or 262 or 272 => ("White", null),
        _ => ("Blue", null),
    };
}
