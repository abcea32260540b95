namespace Orvo.Battle;

using static BattleDefine;
using static Orvo.Localizations.Wording;

/// <summary>The strength of the viewer's side, and how each bonus changes it. It is the root of its template.</summary>
public sealed class StrengthPanel : Component
{
    /// <summary>Seconds in which the number counts to the new strength.</summary>
    const float CountTime = 0.5f;

    static readonly Color Gain = Color.Parse("#4ADE80"), Loss = Color.Parse("#FF6B5E");

    [At("Text")]
    public Text BattleStrengthText = null!;

    /// <summary>The amount that comes or goes. It floats beside the strength.</summary>
    [At("Text_Effect1")]
    public Text ChangeText = null!;

    /// <summary>The strength before the change, which grows away.</summary>
    [At("Text_Effect2")]
    public Text EchoText = null!;

    Routine? _floating;

    /// <summary>The strength that the panel shows when it has counted to the end.</summary>
    long _strength;

    /// <param name="title">Null keeps the one that the panel has.</param>
    public void Initialize(string? title)
    {
        if (title != null)
            Object.SetText("Title", title);
        ChangeText.enabled = EchoText.enabled = false;
        Object.IsActive = false;
    }

    public void UpdateBattleStrength(long score)
    {
        _strength = score;
        BattleStrengthText.text = Amount(score);
    }

    /// <summary>Makes the side stronger or weaker.</summary>
    /// <param name="isRising">The side grows stronger. Otherwise it loses the amount.</param>
    public void Change(long amount, bool isRising)
    {
        long before = _strength;
        isRising &= amount >= 0;
        _strength += isRising ? amount : -Math.Abs(amount);
        if (!Object.IsOn)
            return;
        Object.StopTweens();
        Object.Count(before, _strength, CountTime, number => BattleStrengthText.text = Amount((long)Math.Round(number)), Ease.CubicOut);
        _floating?.Stop();
        _floating = StartRoutine(BattleStrengthEffect($"{(isRising ? '+' : '-')}{Amount(Math.Abs(amount))}", Amount(before), isRising));
    }

    /// <summary>A change that is still on its way ends with the panel, which may come again.</summary>
    protected override void OnDisabled() => ChangeText.enabled = EchoText.enabled = false;

    IEnumerator<Wait> BattleStrengthEffect(string popUpText, string scaleText, bool isRising)
    {
        const int frames = EF_BATTLE_STRENGTH_FRAME_NUM;
        float from = isRising ? EF_BATTLE_STRENGTH_POS1_INIT : -EF_BATTLE_STRENGTH_POS1_INIT;
        float way = (isRising ? EF_BATTLE_STRENGTH_POS1 : EF_BATTLE_STRENGTH_POS2) - EF_BATTLE_STRENGTH_POS1_INIT;
        var color = isRising ? Gain : Loss;
        ChangeText.enabled = EchoText.enabled = true;
        ChangeText.text = popUpText;
        EchoText.text = scaleText;
        for (int i = 1; i <= frames; i++)
        {
            float share = i / (float)frames;
            ChangeText.color = color.WithAlpha(share);
            ChangeText.Object.Box!.AnchoredPosition = new Vector2(0, from + way * share);
            EchoText.color = Color.White.WithAlpha(1 - share);
            EchoText.Object.LocalScale = new Vector3(1 + share, 1 + share, 1);
            yield return Wait.Step;
        }

        for (int i = 1; i <= frames / 2; i++)
        {
            ChangeText.color = color.WithAlpha(1 - i / (frames / 2f));
            yield return Wait.Step;
        }

        ChangeText.enabled = EchoText.enabled = false;
    }
}
