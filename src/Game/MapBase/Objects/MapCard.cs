namespace Orvo.MapBase;

/// <summary>An object with a picture and perhaps an icon, which the player can meet.</summary>
abstract class MapCard : MapObj
{
    string _imageKey = "", _dummyKey = "";

    /// <summary>Its number among those of its kind; the keys of its texts and pictures end with it.</summary>
    public int Index { get; protected set; }

    public UiType UiTypeData { get; protected set; }

    /// <summary>What the encounter panel tells of it.</summary>
    public CardRecord Record { get; protected set; } = new();

    /// <summary>The board shows another picture than the panel does.</summary>
    public bool IsDummy { get; protected set; }

    /// <summary>Searches don't paint its cell on the small map.</summary>
    public bool IsDiasableSearch { get; protected set; }

    /// <summary>Its own picture, once that has come.</summary>
    public Picture? imageTexture { get; private set; }

    /// <summary>Its own picture has come or failed, or it has none.</summary>
    public bool IsLoadImage => mapManager.Pictures.HasSettled(_imageKey);

    public bool IsLoadDummyImage => mapManager.Pictures.HasSettled(_dummyKey);

    public virtual Dictionary<string, object?> Facts => new()
    {
        ["cell"] = point.ToString(),
        ["kind"] = MapObjectParamsData.ToString(),
        ["index"] = Index,
        ["shown"] = IsShown,
        ["icon"] = Icon is { IsActive: true },
    };

    SceneObject? Icon => obj.Find("Icon");

    /// <summary>Whether its face, which always looks at the camera, lies under the pointer.</summary>
    public bool IsUnder(Ray pointer)
    {
        var half = obj.Get<Quad>()!.size / 2;
        var offset = pointer.Start - obj.Position;
        return MathF.Abs(Vector3.Dot(offset, obj.Right)) <= half.X && MathF.Abs(Vector3.Dot(offset, obj.Up)) <= half.Y;
    }

    /// <summary>The dark has lifted from its cell.</summary>
    public virtual void OnRevealed() => Show();

    /// <summary>The player has stopped on its cell: it fades away.</summary>
    public virtual void EncountPlayer() => Hide();

    /// <summary>Shows a hit that leaves it with so much life. Only cards that fight on the board have anything to show.</summary>
    public virtual IEnumerator<Wait> Damage(int hp) => Nothing();

    /// <summary>Shows a healing that brings it to so much life.</summary>
    public virtual IEnumerator<Wait> Recover(int hp) => Nothing();

    /// <summary>Shows it leaving the board unbeaten.</summary>
    public virtual IEnumerator<Wait> Disappear() => Nothing();

    protected void Hide()
    {
        if (animator.enabled && IsShown)
            StartRoutine(MapUtil.WaitAnimation(animator, "Hide", () => Object.IsActive = false));
        else
            Object.IsActive = false;
    }

    /// <summary>Frees its cell, also on the small map.</summary>
    protected void LeaveCell()
    {
        MapObjectStatusData = MapObjectStatus.Deleted;
        Piece.MapObject = null;
        Piece.SetMiniMap(MapObjectParams.None);
    }

    /// <param name="dummyKey">What the board shows instead, if it <see cref="IsDummy"/>.</param>
    protected void LoadCardImage(string key, string dummyKey = "")
    {
        _imageKey = key;
        mapManager.Pictures.LoadImage(key, ApplyCardImage);
        if (IsDummy)
            LoadDummyCardImage(dummyKey);
    }

    protected void LoadDummyCardImage(string key)
    {
        _dummyKey = key;
        mapManager.Pictures.LoadImage(key, SetFace);
    }

    /// <summary>Fetches a picture that a panel will want; the start doesn't wait for it.</summary>
    protected void LoadImage(string key) => mapManager.Pictures.LoadImage(key, isAwaited: false);

    protected void SetFace(Picture picture) => obj.Get<Quad>()!.texture = picture;

    /// <summary>The frame's colour tells the kind.</summary>
    /// <param name="color">A name of the game's look.</param>
    protected void SetFrame(string color)
    {
        var tint = World.Templates.Data<Look>("Look")!.FindColor(color) ?? Color.White;
        obj.Find<Quad>("Frame")!.color = tint;
        animator.Object.Find<Quad>("Glow")!.color = tint;
    }

    protected void LoadAllyIcon() => LoadIconCommon(World.The<Pictures>()["2DImage/Battle/Other/IconAlly"]);

    protected void LoadBossIcon() => LoadIconCommon(World.The<Pictures>().Find($"2DImage/QuestMap/IconBoss{Record.SideParams}"));

    protected void LoadBountyBossIcon() => mapManager.Pictures.LoadImage("bounty_icom_img", LoadIconCommon, isAwaited: false);

    /// <summary>It pops up when it is switched on.</summary>
    protected void RaiseIcon() => Icon?.IsActive = true;

    static IEnumerator<Wait> Nothing()
    {
        yield break;
    }

    void ApplyCardImage(Picture picture)
    {
        imageTexture = picture;
        if (!IsDummy)
            SetFace(picture);
    }

    void LoadIconCommon(Picture? picture)
    {
        if (picture != null)
            Icon?.Find<Quad>()?.texture = picture;
    }
}
