namespace Orvo.Battle;

using Orvo.Presentation;
using static BattleDefine;

/// <summary>A support card helps for a moment: its picture, its name and what it does.</summary>
public partial class BattleUIEffect
{
    const float SUPPORT_SKILL_NEXT_SKILL_TIME = 0.5f;

    /// <summary>How often a support card's quiet state plays before the card goes.</summary>
    const int ExtraPlays = 3;

    /// <summary>The view that shows a support card. Null when the scene has none.</summary>
    SupportCardInfo? supportCardInfo;

    public IEnumerator<Wait> SupportCardProc(BattleManager.PanelValue panel)
    {
        using var _ = CoroutineCount.Enter();
        if (supportCardInfo is not { } view || panel.support is not { } support || PictureOf(support) is not { } url)
            yield break;
        bool isOwn = support.IsOwners != bMgr.ChangeView;
        ShowPicture(view.CardFront, url);
        SkillPanel.Paint(view.Side, isOwn ? 0 : 1);
        view.CardBack.color = (isOwn ? Hue.White : Hue.Red).ToColor();
        view.Title.text = panel.title;
        view.Detail.text = panel.text;
        view.Obj.IsActive = true;

        view.Anim.Play(isOwn ? "PlayerFadeIn" : "EnemyFadeIn");
        yield return Wait.All(WaitAnimation(view.Anim, canSkip: false));
        view.Anim.Play("Idle");
        yield return Wait.Step;
        yield return Wait.All(WaitAnimation(view.Anim, ExtraPlays));
        view.Anim.Play("FadeOut");
        beMgr.PlaySupportSkillEffect(support);
        yield return Wait.All(WaitTime(SUPPORT_SKILL_NEXT_SKILL_TIME));
    }

    void InitializeSupportCard()
    {
        supportCardInfo = World.Find(SUPPORT_CARD_OBJ_PATH) is { } view ? new SupportCardInfo(view) : null;
        supportCardInfo?.Obj.IsActive = false;
    }

    /// <returns>The address of the card's picture. Null when the script doesn't name one.</returns>
    string? PictureOf(SupportUse support)
    {
        string? url = bMgr.imageDic.GetValueOrDefault($"support_skill_{support.Card}");
        if (url == null)
            World.Log.Error($"imageDic doesn't contain support_skill_{support.Card}");
        return url;
    }

    /// <summary>The frames of an earlier card must not cover a still picture.</summary>
    void ShowPicture(Image front, string url)
    {
        var pictures = Object.Get<BattleNetworkManager>()!;
        var player = front.Object.Get<AnimationCardPlayerImage>()!;
        var frames = pictures.GetAnimation(url);
        player.enabled = frames != null;
        player.AnimationCardData = frames;
        if (frames == null)
            front.sprite = pictures.GetTexture(url) ?? World.The<Pictures>()[IMAGE_DEFAULT_CARD];
    }
}
