namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>Before the fight two cards slam into a banner of racing stars, flash and speak.</summary>
public partial class BattleUIEffect
{
    /// <summary>How dark the battle becomes behind it.</summary>
    const float CUTIN_BG_ALPHA = 0.8f;

    const float StarWidth = 552, SlideStart = 3200;

    const int StarFadeFrames = 10, SpeechFrames = 5 * EF_CUTIN_FADE_FRAME_NUM, SpeechFadeFrames = EF_CUTIN_FADE_FRAME_NUM / 2;

    /// <summary>The featured cards of both sides. The last thing it does is to set <see cref="BattleManager.CutinEndFlag"/>.</summary>
    public IEnumerator<Wait> Cutin(Json cutin, string music) => Cutin(cutin, music, "Rivals", FeaturedCard(cutin, "owner", 0), FeaturedCard(cutin, "enemy", 0), 20);

    /// <summary>The same with a partner of the owner.</summary>
    public IEnumerator<Wait> CutinAlly(Json cutin, string music) => Cutin(cutin, music, "Partners", FeaturedCard(cutin, "owner", 0), FeaturedCard(cutin, "owner", 1), 30);

    BattleCard? FeaturedCard(Json cutin, string side, int index) =>
        cutin[$"{side}_unit_id_array"][index] is { Exists: true } unit ? bMgr.GetCard(ToInt(unit)) : null;

    /// <param name="layout">The part of the panel that is arranged for it.</param>
    IEnumerator<Wait> Cutin(Json cutin, string music, string layout, BattleCard? first, BattleCard? second, int fadeFrames)
    {
        var panel = Find(IMAGE_CUTIN);
        var banner = panel.Find(layout)!;
        bool isWithAlly = layout == "Partners";
        try
        {
            if (first == null || second == null)
                yield break;
            PlaySound("se_gacha_newmark");
            PlaySound(music);
            beMgr.PlayEffect(first, EFFECT_TYPE.DESTINY);
            beMgr.PlayEffect(second, EFFECT_TYPE.DESTINY);
            for (int i = 0; i < EF_TALK_WAIT_FRAME_NUM; i++)
                yield return Wait.Step;

            var dim = panel.Find<Image>("Dim")!;
            foreach (var other in panel.Children)
                other.IsActive = other == banner || other == dim.Object;
            CutinSide[] sides = [new(banner.Find("Owner")!, first, comesFrom: 1), new(banner.Find("Enemy")!, second, comesFrom: isWithAlly ? 1 : -1)];
            panel.Get<Group>()!.alpha = 1;
            panel.IsActive = true;
            StartRoutine(Fade(dim, true, fadeFrames, true, CUTIN_BG_ALPHA));
            StartRoutine(ScrollStar(sides, EF_STAR_SPEED[bMgr.BattleSpeed]));
            for (int i = 1; i <= StarFadeFrames; i++)
            {
                Array.ForEach(sides, side => side.ShowStars(i / (float)StarFadeFrames));
                yield return Wait.Step;
            }

            yield return Wait.All(CardSlide(sides));
            yield return Wait.All(CutinMessage(sides, cutin, isWithAlly));
            for (float alpha = 0.8f; alpha > 0 && !bMgr.IsTouched; alpha -= 0.2f)
            {
                panel.Get<Group>()!.alpha = alpha;
                yield return Wait.Step;
            }
        }
        finally
        {
            panel.Live?.IsActive = false;
            bMgr.CutinEndFlag = true;
        }
    }

    /// <summary>The bands run past each other.</summary>
    IEnumerator<Wait> ScrollStar(CutinSide[] sides, float speed)
    {
        for (float way = 0; !bMgr.CutinEndFlag; way = (way + speed) % StarWidth)
        {
            sides[0].MoveStars(-way);
            sides[1].MoveStars(way - StarWidth);
            yield return Wait.Step;
        }
    }

    /// <summary>Both cards come in at once and flash.</summary>
    IEnumerator<Wait> CardSlide(CutinSide[] sides)
    {
        int frames = EF_CARD_SLIDE_FRAME_NUM[bMgr.BattleSpeed];
        for (int i = 1; i <= frames; i++)
        {
            Array.ForEach(sides, side => side.Slide(SlideStart * (frames - i) / frames));
            yield return Wait.Step;
        }

        for (int i = 1; i <= EF_CARD_BLINK_FRAME_NUM; i++)
        {
            Array.ForEach(sides, side => side.Flash(i / EF_CARD_BLINK_FRAME_NUM));
            yield return Wait.Step;
        }
    }

    /// <summary>One speaks after the other. Partners share one place for their words.</summary>
    IEnumerator<Wait> CutinMessage(CutinSide[] sides, Json cutin, bool isWithAlly)
    {
        int order = ToInt(cutin["serif_order"]), first = order == 2 ? 1 : 0, second = order switch { 1 or 3 => 1, 2 => 0, _ => first };
        string[] words = [cutin["owner_serif_en"].Text ?? "", cutin["enemy_serif_en"].Text ?? ""];
        yield return Wait.All(Speak(sides[first].Speech, words[first]));
        for (int i = SpeechFadeFrames - 1; i >= 0 && isWithAlly; i--)
        {
            sides[first].Speech.color = Color.White.WithAlpha(bMgr.IsTouched ? 0 : i / (float)SpeechFadeFrames);
            yield return Wait.Step;
        }

        yield return Wait.All(Speak(sides[second].Speech, words[second]));
    }

    IEnumerator<Wait> Speak(Text speech, string words)
    {
        speech.text = words;
        for (int i = 1; i <= SpeechFadeFrames; i++)
        {
            speech.color = Color.White.WithAlpha(bMgr.IsTouched ? 1 : i / (float)SpeechFadeFrames);
            yield return Wait.Step;
        }

        for (int i = 0; i < SpeechFrames && !bMgr.IsTouched; i++)
            yield return Wait.Step;
    }
}
