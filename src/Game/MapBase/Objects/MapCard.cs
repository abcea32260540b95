namespace Orvo.MapBase;

/// <summary>An object with a picture and perhaps an icon, which the player can meet.</summary>
abstract class MapCard : MapObj
{
    string _imageKey = "", _dummyKey = "";

    /// <summary>The card's number among those of its kind; the keys of its texts and pictures end with it.</summary>
    public int Index { get; protected set; }

    public UiType UiTypeData { get; protected set; }

    /// <summary>The texts that the encounter panel shows of the card.</summary>
    public CardRecord Record { get; protected set; } = new();

    /// <summary>Whether the board shows another picture than the panel does.</summary>
    public bool IsDummy { get; protected set; }

    /// <summary>Whether searches pass the card over: then they don't paint its cell on the small map.</summary>
    public bool IsDiasableSearch { get; protected set; }

    /// <summary>The card's own picture, once that has come.</summary>
    public Picture? imageTexture { get; private set; }

    /// <summary>Whether the card's own picture has come or failed, or it has none.</summary>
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

    /// <summary>Tells whether the card's face, which always looks at the camera, lies under the pointer.</summary>
    public bool IsUnder(Ray pointer)
    {
        var half = obj.Get<Quad>()!.size / 2;
        var offset = pointer.Start - obj.Position;
        return MathF.Abs(Vector3.Dot(offset, obj.Right)) <= half.X && MathF.Abs(Vector3.Dot(offset, obj.Up)) <= half.Y;
    }

    /// <summary>Shows the card, once the dark has lifted from its cell.</summary>
    public virtual void OnRevealed() => Show();

    /// <summary>Lets the card fade away, once the player has stopped on its cell.</summary>
    public virtual void EncountPlayer() => Hide();

    /// <summary>Shows a hit that leaves the card with so much life. Only cards that fight on the board have anything to show.</summary>
    public virtual IEnumerator<Wait> Damage(int hp) => Nothing();

    /// <summary>Shows a healing that brings the card to so much life.</summary>
    public virtual IEnumerator<Wait> Recover(int hp) => Nothing();

    /// <summary>Shows the card leaving the board unbeaten.</summary>
    public virtual IEnumerator<Wait> Disappear() => Nothing();

    protected void Hide()
    {
        if (animator.enabled && IsShown)
            StartRoutine(MapUtil.WaitAnimation(animator, "Hide", () => Object.IsActive = false));
        else
            Object.IsActive = false;
    }

    /// <summary>Frees the card's cell, also on the small map.</summary>
    protected void LeaveCell()
    {
        MapObjectStatusData = MapObjectStatus.Deleted;
        Piece.MapObject = null;
        Piece.SetMiniMap(MapObjectParams.None);
    }

    /// <param name="dummyKey">The picture that the board shows instead, if the card <see cref="IsDummy"/>.</param>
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

    /// <summary>Colours the frame, which tells the kind of the card.</summary>
    /// <param name="color">The name of a colour of the game's look.</param>
    protected void SetFrame(string color)
    {
        var tint = World.Templates.Data<Look>("Look")!.FindColor(color) ?? Color.White;
        obj.Find<Quad>("Frame")!.color = tint;
        animator.Object.Find<Quad>("Glow")!.color = tint;
    }

    protected void LoadAllyIcon() => LoadIconCommon(World.The<Pictures>()["2DImage/Battle/Other/IconAlly"]);

    protected void LoadBossIcon() => LoadIconCommon(World.The<Pictures>().Find($"2DImage/QuestMap/IconBoss{Record.SideParams}"));

    protected void LoadBountyBossIcon() => mapManager.Pictures.LoadImage("bounty_icom_img", LoadIconCommon, isAwaited: false);

    /// <summary>Shows the icon, which pops up when it is switched on.</summary>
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
