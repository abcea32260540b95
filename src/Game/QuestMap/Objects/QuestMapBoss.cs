/*
 * Sets up a boss in one of two ways: Initialize reads numbered keys, InitializeSingle keys without
 * a number. Both go through Place for the cell, visibility and frame, then Parse, and show the
 * card last if its cell is open.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>A boss. A page has either a single one, whose keys have no number, or several that are listed like enemies.</summary>
sealed class QuestMapBoss : QuestMapRival
{
    public bool isSingle { get; private set; }

    /// <summary>
    /// The target search must be on and must also cover bosses.
    /// </summary>
    protected override bool IsIconAllowed => Params is { IsTargetSearch: true, IsSearchBoss: true };

    public void Initialize(QuestMapManager manager, Point cell, int index)
    {
        Place(manager, cell, index);
        // A listed boss without a side is Neutral, whereas the single one falls back to side 0.
        Parse(Key, UiType.Boss, (Side?)Page.Int(Key("side")) ?? Side.Neutral, ImageKey("boss_insignia_img"), $"command_battle{index}");
        Dress(Key);
        ShowIfOpen();
    }

    public void InitializeSingle(QuestMapManager manager, Point cell)
    {
        // Set before Parse, because Key depends on it.
        isSingle = true;
        Place(manager, cell, 0);
        Parse(Key, UiType.Boss, (Side)(Page.Int("boss_type") ?? 0), "boss_insignia_img", "boss_command_battle");
        // The single boss has fixed picture keys and its own bounty key, so it does without Dress.
        LoadCardImage("enemy_card_m", "enemy_dummy_card_m");
        SetIcon(isAlly: false, isBoss: true, Page.GetKey("boss_bounty_boss"), isHidden: false);
        ShowIfOpen();
    }

    void Place(QuestMapManager manager, Point cell, int index)
    {
        Initialize(manager, cell, MapObjectParams.Boss, index);
        IsInvisible = Page.Hides($"map_boss_visible{cell}");
        SetFrame("rarity-4");
    }

    /// <summary>
    /// "side" becomes "boss_side" for the single boss, and "boss_side2" for a listed one with index
    /// 2.
    /// </summary>
    string Key(string field) => isSingle ? $"boss_{field}" : $"boss_{field}{Index}";
}
