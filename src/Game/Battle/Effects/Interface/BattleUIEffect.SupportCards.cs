namespace Orvo.Battle;

using Orvo.Engine;
using Orvo.Presentation;
using static BattleDefine;

/// <summary>A support card helps for a moment: its picture, its name and what it does.</summary>
public partial class BattleUIEffect
{
    const float SUPPORT_SKILL_NEXT_SKILL_TIME = 0.5f;

    /// <summary>How often its quiet state plays before it goes.</summary>
    const int ExtraPlays = 3;

    public IEnumerator<Wait> SupportCardProc(BattleManager.PanelValue panel)
    {
        using var _ = CoroutineCount.Enter();
        string key = $"support_skill_{panel.scenarioDic["card_id"].Text}";
        if (bMgr.imageDic[key].Text is not { } url)
        {
            World.Log.Error($"imageDic doesn't contain {key}");
            yield break;
        }

        var view = Find(SUPPORT_CARD_OBJ_PATH);
        var animator = view.Get<Animator>()!;
        ShowPicture(view.Find("Card")!, url);
        view.Find<Text>("SupportSkillPanel/Title")!.text = panel.title;
        view.Find<Text>("SupportSkillPanel/Text")!.text = panel.text;
        view.IsActive = true;

        bool isOwn = panel.scenarioDic["is_occur_atk_deck"].Text == "1" != bMgr.ChangeView;
        animator.Play(isOwn ? "PlayerFadeIn" : "EnemyFadeIn");
        yield return Wait.All(WaitAnimation(animator, canSkip: false));
        animator.Play("Idle");
        yield return Wait.All(WaitAnimation(animator, ExtraPlays));
        animator.Play("FadeOut");
        beMgr.PlaySupportSkillEffect(panel.scenarioDic);
        yield return Wait.All(WaitTime(SUPPORT_SKILL_NEXT_SKILL_TIME));
    }

    void ShowPicture(SceneObject card, string url)
    {
        var pictures = Object.Get<BattleNetworkManager>()!;
        var player = card.GetOrAdd<AnimationCardPlayerImage>();
        var frames = pictures.GetAnimation(url);
        player.enabled = frames != null;
        player.AnimationCardData = frames;
        if (frames == null)
            card.Get<Image>()!.sprite = pictures.GetTexture(url) ?? World.The<Pictures>()[IMAGE_DEFAULT_CARD];
    }
}
