namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The cut-in before the fight: two cards slam into a banner of racing stars, flash and speak. All of it counts frames.</summary>
public sealed class BattleCutin : Component
{
    /// <summary>How dark the battle becomes behind the banner.</summary>
    const float CUTIN_BG_ALPHA = 0.8f;

    /// <summary>The width of the picture of stars, which is repeated.</summary>
    const float StarWidth = 552;

    /// <summary>How far from the middle a card begins to slide.</summary>
    const float SlideStart = 3200;

    /// <summary>Frames for which a card's words stay.</summary>
    const int QuoteFrames = 5 * EF_CUTIN_FADE_FRAME_NUM;

    /// <summary>Frames in which they appear.</summary>
    const int QuoteFadeFrames = EF_CUTIN_FADE_FRAME_NUM / 2;

    /// <summary>The place of the one window that partners share.</summary>
    static readonly Vector2 CUTIN_ALLY_MSG_POS = new(0, 60);

    /// <summary>The size of that window.</summary>
    static readonly Vector2 CUTIN_ALLY_MSG_SCALE = new(300, 86);

    BattleControls _controls = null!;
    BattleEffectManager beMgr = null!;
    BattleUIEffect _interface = null!;
    Func<int, BattleCard?> _cardOf = null!;

    /// <summary>The panel on which it is shown.</summary>
    public SceneObject CutinRt { get; private set; } = null!;

    /// <summary>The cut-in is over, or the battle has none.</summary>
    public bool CutinEndFlag { get; set; }

    /// <param name="cardOf">Finds a unit on the board.</param>
    public void Initialize(BattleControls controls, BattleEffectManager effects, BattleUIEffect face, Func<int, BattleCard?> cardOf)
    {
        _controls = controls;
        beMgr = effects;
        _interface = face;
        _cardOf = cardOf;
        CutinRt = World.Find(IMAGE_CUTIN)!;
        CutinRt.IsActive = false;
    }

    /// <summary>Prepares a replay. A cut-in moves and fades the parts of its panel, so the next one needs a new panel.</summary>
    public void Reset()
    {
        CutinEndFlag = false;
        var used = CutinRt;
        CutinRt = World.Templates.Copy("Prefab/Battle/Hud/Cutin", used.Parent);
        CutinRt.Index = used.Index;
        CutinRt.IsActive = false;
        used.Destroy();
    }

    /// <summary>Shows the cut-in that the script has, if any.</summary>
    public void CutinProc(CutinInfo cutin)
    {
        string music = (Enum.IsDefined(cutin.Music) ? cutin.Music : CutinBgm.bg_cutin_opp_01).ToString();
        if (cutin.Id != 0 && !cutin.HasPartner)
            StartRoutine(Cutin(cutin, music));
        else if (cutin.Id > CUTIN_ID_THRESHOLD)
            StartRoutine(CutinAlly(cutin, music));
        else
            CutinEndFlag = true;
    }

    /// <summary>Lets a card of each side speak.</summary>
    IEnumerator<Wait> Cutin(CutinInfo cutin, string music) => ShowCutin(cutin, music, FeaturedCard(cutin.EnemyUnits, 0), isWithAlly: false);

    /// <summary>Lets a card of the owner and one of his partner speak.</summary>
    IEnumerator<Wait> CutinAlly(CutinInfo cutin, string music) => ShowCutin(cutin, music, FeaturedCard(cutin.OwnUnits, 1), isWithAlly: true);

    BattleCard? FeaturedCard(int[] units, int index) => index < units.Length ? _cardOf(units[index]) : null;

    IEnumerator<Wait> ShowCutin(CutinInfo cutin, string music, BattleCard? second, bool isWithAlly)
    {
        try
        {
            if (FeaturedCard(cutin.OwnUnits, 0) is not { } first || second == null)
                yield break;
            BattleUtil.PlaySound("se_gacha_newmark", BattleUtil.SOUND_TYPE.OTHER);
            BattleUtil.PlaySound(music, BattleUtil.SOUND_TYPE.OTHER);
            beMgr.PlayEffect(first, EFFECT_TYPE.DESTINY);
            beMgr.PlayEffect(second, EFFECT_TYPE.DESTINY);
            for (int i = 0; i < EF_TALK_WAIT_FRAME_NUM; i++)
                yield return Wait.Step;

            CutinSide[] sides = [CutinRt.Find<CutinSide>("Owner")!, CutinRt.Find<CutinSide>("Enemy")!];
            sides[0].Show(first);
            sides[1].Show(second);
            if (isWithAlly)
                ArrangePartners(sides[0], sides[1]);
            yield return Wait.All(OpenBanner(sides, isWithAlly));
            StartRoutine(CardSlide(sides[1], isWithAlly ? SlideStart : -SlideStart));
            yield return Wait.All(CardSlide(sides[0], SlideStart));
            string[] quotes = [cutin.OwnQuote, cutin.OtherQuote];
            yield return Wait.All(CutinMessage(isWithAlly, cutin.Order, [sides[0].Quote, sides[1].Quote], quotes));
        }
        finally
        {
            CutinRt.Live?.IsActive = false;
            CutinEndFlag = true;
        }
    }

    /// <summary>Puts both cards into the owner's half, with one window above it for their words.</summary>
    static void ArrangePartners(CutinSide owner, CutinSide partner)
    {
        const float quoteWidth = 250;
        foreach (var (side, across) in (ReadOnlySpan<(CutinSide, float)>)[(owner, -35), (partner, 35)])
        {
            side.Holder.SetParent(owner.Object);
            side.Holder.Box!.AnchoredPosition = new Vector2(across, -20);
            side.Quote.Object.SetParent(owner.Object);
            side.Quote.Object.Box!.Width = quoteWidth;
            side.Quote.Object.Box.AnchoredPosition = new Vector2(-quoteWidth / 2, 80);
        }

        partner.Object.IsActive = false;
        var window = owner.Window.Object.Box!;
        window.Size = CUTIN_ALLY_MSG_SCALE;
        window.AnchoredPosition = CUTIN_ALLY_MSG_POS;
        owner.Blink.Object.Box!.AnchoredPosition = new Vector2(0, 25);
    }

    IEnumerator<Wait> OpenBanner(CutinSide[] sides, bool isWithAlly)
    {
        CutinRt.IsActive = true;
        float speed = EF_STAR_SPEED[_controls.Speed.Index];
        StartRoutine(ScrollStar(sides[0].Stars, -speed));
        StartRoutine(ScrollStar(sides[1].Stars, speed));
        StartRoutine(_interface.Fade(_interface.Black, fadeFlag: true, isWithAlly ? 30 : 20, activeFlag: true, CUTIN_BG_ALPHA));
        for (int i = 1; i <= EF_CUTIN_FADE_FRAME_NUM - (isWithAlly ? 0 : 1); i++)
        {
            foreach (var star in sides.SelectMany(static side => side.Stars))
                BattleUIEffect.SetAlpha(star, i / (float)EF_CUTIN_FADE_FRAME_NUM);
            yield return Wait.Step;
        }
    }

    /// <summary>Lets two pictures of stars follow each other until the cut-in is over.</summary>
    IEnumerator<Wait> ScrollStar(Image[] tiles, float speed)
    {
        for (float way = 0; !CutinEndFlag; way = (way + speed) % StarWidth)
        {
            tiles[0].Object.Box!.AnchoredPosition = new Vector2(way, 0);
            tiles[1].Object.Box!.AnchoredPosition = new Vector2(way - MathF.CopySign(StarWidth, speed), 0);
            yield return Wait.Step;
        }
    }

    IEnumerator<Wait> CardSlide(CutinSide side, float from)
    {
        var card = side.Picture.Object;
        float to = card.Box!.AnchoredPosition.X;
        int frames = EF_CARD_SLIDE_FRAME_NUM[_controls.Speed.Index];
        card.IsActive = true;
        for (int i = 1; i <= frames; i++)
        {
            card.Box.AnchoredPosition = new Vector2(float.Lerp(from, to, i / (float)frames), 0);
            yield return Wait.Step;
        }

        for (int i = 1; i <= EF_CARD_BLINK_FRAME_NUM; i++)
        {
            side.ShowFlash(i / EF_CARD_BLINK_FRAME_NUM);
            yield return Wait.Step;
        }
    }

    /// <summary>Shows the words of one card after the other, and closes the banner. A touch cuts each step short.</summary>
    IEnumerator<Wait> CutinMessage(bool isWithAlly, int order, Text[] texts, string[] quotes)
    {
        int first = order == 2 ? 1 : 0, second = order is 1 or 3 ? 1 : 0;
        texts[first].text = quotes[first];
        if (!isWithAlly && second != first)
        {
            texts[second].text = "…"; // an empty window looks broken
            BattleUIEffect.SetAlpha(texts[second], 0.6f);
        }

        yield return Wait.All(Hurried(QuoteFadeFrames - 1, share => BattleUIEffect.SetAlpha(texts[first], share)));
        yield return Wait.All(Hurried(QuoteFrames));
        yield return Wait.Step;
        if (isWithAlly)
            yield return Wait.All(Hurried(QuoteFadeFrames, share => BattleUIEffect.SetAlpha(texts[first], 1 - share)));
        yield return Wait.Step;

        texts[second].text = quotes[second];
        yield return Wait.All(Hurried(QuoteFadeFrames, share => BattleUIEffect.SetAlpha(texts[second], share)));
        yield return Wait.Step;
        yield return Wait.All(Hurried(QuoteFrames));

        // The banner is gone in half the time that the darkness takes.
        StartRoutine(_interface.Fade(_interface.Black, fadeFlag: false, EF_CUTIN_FADE_FRAME_NUM, activeFlag: false, CUTIN_BG_ALPHA));
        var banner = CutinRt.Get<Group>()!;
        yield return Wait.All(Hurried(EF_CUTIN_FADE_FRAME_NUM, share => banner.alpha = Math.Max(0, 1 - 2 * share)));
    }

    /// <summary>Waits for some frames, or until the player touches the screen. A pause holds what only waits: somebody is reading.</summary>
    /// <param name="show">Gets the share of the time that has passed; the last is always 1.</param>
    IEnumerator<Wait> Hurried(int frames, Action<float>? show = null)
    {
        for (int i = 1; i <= frames && !_controls.IsTouched; i += _controls.PauseFlag && show == null ? 0 : 1)
        {
            show?.Invoke(i / (float)frames);
            yield return Wait.Step;
        }

        show?.Invoke(1);
    }
}
