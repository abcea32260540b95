/*
 * Builds an event from the page's numbered keys and plays it out when the player arrives.
 * Initialize reads the record first, then places the picture, sets the shadow to match, loads
 * pictures and shows the event if its cell is open. EncountPlayer leaves the cell, plays the
 * sounds and opens a window, a battle panel or nothing, by UiTypeData. Choice reads the settings
 * that are enums and falls back to a default.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>An event whose look, sounds and continuation the page composes freely: a window, an opponent, or nothing.</summary>
sealed class QuestMapPopupEvent : QuestMapUnit
{
    /// <summary>
    /// Upper limits for the numbered keys that are tried, so a page can't make the loops run on
    /// without end.
    /// </summary>
    const int MaxSeNum = 20, MaxDialogImages = 10;

    public enum AnimationType { None, Card }

    public enum ShadowType { None, Card, Item }

    public enum SeType { None, Enemy, Ally, Item }

    public enum ButtonType { None, Jump }

    public override bool IsNeedCommunicationBefore => Page.GetKey(Key("popup_communication_before"));

    public bool IsNeedCommunicationAfter => Page.GetKey(Key("popup_communication_after"));

    /// <summary>The pictures of the event's window; null for one that hasn't come.</summary>
    public Picture?[] DialogImageArray => [.. DialogImageKeys.Select(mapManager.Pictures.GetTexture)];

    /// <summary>The keys of those pictures, up to the first gap.</summary>
    IEnumerable<string> DialogImageKeys =>
        Enumerable.Range(0, MaxDialogImages).Select(row => $"popup_dialog_image{Index}[{row}]").TakeWhile(CheckImageKey);

    public void Initialize(QuestMapManager manager, Point cell, int index)
    {
        Initialize(manager, cell, MapObjectParams.Popup, index);
        Parse();
        Arrange();
        // Comes after Arrange, since the shadows depend on whether the picture is active.
        SetShadow();
        // A target search marks the event at once; otherwise Show does so when it appears.
        if (Params.IsTargetSearch)
            Piece.SetMiniMap(MapObjectParams.Popup);
        LoadDialogImage();
        // An event without a picture has no use for the card's images. Those of its window are
        // loaded regardless.
        if (obj.IsActive)
            LoadCardImage(ImageKey("popup_img_ms"), ImageKey("popup_dummy_img_ms"));
        ShowIfOpen();
    }

    public override void Show()
    {
        base.Show();
        if (IsShown)
            Piece.SetMiniMap(MapObjectParams.Popup);
    }

    public override void EncountPlayer()
    {
        base.EncountPlayer();
        LeaveCell();
        PlaySounds();
        // None and Raid open no panel and raise no warning, so such an event consists of its
        // sounds and effect. Enemy and Boss share the rival's panel, and other kinds are reported.
        if (UiTypeData == UiType.Popup)
            Hud.EncountPopupEvent(this);
        else if (UiTypeData is UiType.Enemy or UiType.Boss)
            Hud.EncountRival(this);
        else if (UiTypeData is not (UiType.None or UiType.Raid))
            World.Log.Warning($"The popup on {point} can't open a panel of the kind {UiTypeData}.");
        if (Page.GetKey(Key("map_popup_effect")))
            MapItem.Burst(mapManager.Map, point);
    }

    void Parse()
    {
        IsInvisible = Page.Hides($"map_popup_visible{point}");
        // A missing value gives None. The number isn't checked here; EncountPlayer reports a kind
        // that it can't open.
        UiTypeData = (UiType?)Page.Int(Key("map_popup_ui_type")) ?? UiType.None;
        IsDummy = Page.GetKey(Key("popup_dummy"));
        Record = new CardRecord
        {
            SideParams = (Side)(Page.Int(Key("popup_side")) ?? 0),
            Name = Page.Text(Key("popup_name")) ?? "",
            Comment = Page.Text(Key("popup_comment")) ?? "",
            Lvl = Page.Text(Key("popup_lvl")) ?? "",
            Capacity = Page.Text(Key("popup_cost")) ?? "",
            CommandBattle = Page.Text(Key("popup_command_battle")) ?? "",
            IsAvoid = Page.GetKey(Key("popup_avoid")),
        };
    }

    /// <summary>Places the picture. The shadow's keys act on the same object as the popup's own, and win.</summary>
    void Arrange()
    {
        // The shadow's key comes first, then the popup's own, and without either the template's
        // position stays.
        locator.LocalPosition = Page.Vector(Key("map_popup_shadow_position")) ?? Page.Vector(Key("map_popup_position")) ?? locator.LocalPosition;
        locator.LocalScale = Page.Vector(Key("map_popup_shadow_scale")) ?? Page.Vector(Key("map_popup_scale")) ?? locator.LocalScale;
        // A fixed rotation applies only if the page doesn't ask for a billboard. The billboard is
        // switched off, as it would otherwise turn the picture itself.
        if (Page.Vector(Key("map_popup_shadow_rotation")) is { } angles && !Page.GetKey(Key("map_popup_billboard")))
        {
            locator.Get<MapBillboard>()!.enabled = false;
            locator.LocalAngles = angles;
        }

        // SetShadow and the loading of the card's images read this, so it has to be settled before
        // them.
        obj.IsActive = !Page.GetKey(Key("popup_no_image"));
        // The animation runs unless the page chooses None.
        animator.enabled = Choice("map_popup_animation_type", AnimationType.Card) == AnimationType.Card;
    }

    void SetShadow()
    {
        // At most one of the two shadows is on. With None just the glow is left, and without a
        // picture all three are off.
        var shadow = Choice("map_popup_shadow_type", ShadowType.Card);
        animator.Object.Find("Shadow")!.IsActive = obj.IsActive && shadow == ShadowType.Card;
        animator.Object.Find("ShadowItem")!.IsActive = obj.IsActive && shadow == ShadowType.Item;
        animator.Object.Find("Glow")!.IsActive = obj.IsActive;
    }

    void LoadDialogImage()
    {
        foreach (string key in DialogImageKeys)
            LoadImage(key);
    }

    void PlaySounds()
    {
        switch (Choice("map_popup_se_type", SeType.None))
        {
            case SeType.Enemy:
                MapSoundManager.PlayEncounter();
                // The routine runs on this object, so the alarm is started only while that is on.
                if (Object.IsOn)
                    StartRoutine(MapSoundManager.PlayLoop(MapSoundManager.Alarm, 2));
                break;
            case SeType.Ally:
                MapSoundManager.Play("se_gacha_letter_hr", "se_sys_window_opn");
                break;
            case SeType.Item:
                MapSoundManager.PlayPickUp();
                break;
        }

        // Played on top of the sound chosen by type. The first gap ends the list: with numbers 0,
        // 1 and 3 on the page, 3 isn't played.
        for (int i = 0; i < MaxSeNum && Page.Text($"map_popup_se{Index}_{i}") is { } label; i++)
            MapSoundManager.Play(label);
    }

    /// <summary>
    /// T must be an enum based on int, because the number is boxed and then unboxed as T.
    /// </summary>
    T Choice<T>(string name, T usual) where T : struct, Enum
    {
        // A missing value gives the default silently. One that is no member, such as 7 for the
        // shadow type, gives it with a warning.
        if (Page.Int(Key(name)) is not { } number)
            return usual;
        if (Enum.IsDefined(typeof(T), number))
            return (T)(object)number;
        World.Log.Warning($"The map's value '{Key(name)}' names no {typeof(T).Name}.");
        return usual;
    }

    /// <summary>
    /// For index 2, "popup_name" becomes "popup_name2".
    /// </summary>
    string Key(string name) => $"{name}{Index}";
}
