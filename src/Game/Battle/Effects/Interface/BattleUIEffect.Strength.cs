namespace Orvo.Battle;

using static BattleDefine;
using static Orvo.Localizations.Wording;

/// <summary>The strength of the viewer's side, and how it changes.</summary>
public partial class BattleUIEffect
{
    const float CountTime = 0.5f;

    static readonly Color Gain = Color.Parse("#4ADE80"), Loss = Color.Parse("#FF6B5E");

    /// <summary>The number that floats beside the strength, and a copy of the strength that grows away.</summary>
    Text _change = null!, _echo = null!;

    /// <summary>What the panel shows when it has counted to the end.</summary>
    int _strength;

    Routine? _floating;

    public SceneObject BattleStrength { get; private set; } = null!;

    public Text BattleStrengthText { get; set; } = null!;

    public int Strength => _strength;

    public void UpdateBattleStrength(int score)
    {
        _strength = score;
        BattleStrengthText.text = Amount(score);
    }

    void InitializeStrength()
    {
        BattleStrength = Find(IMAGE_BATTLE_STRENGTH);
        BattleStrengthText = BattleStrength.Find<Text>("Text")!;
        _change = BattleStrength.Find<Text>("Text_Effect1")!;
        _echo = BattleStrength.Find<Text>("Text_Effect2")!;
        if (bMgr.variableDic.StrengthTitle is { } title)
            BattleStrength.SetText("Title", title);
        _change.enabled = _echo.enabled = false;
        BattleStrength.IsActive = false;
    }

    /// <param name="isRising">Else the side grows weaker by the amount.</param>
    void CountStrength(int amount, bool isRising)
    {
        int before = _strength;
        isRising &= amount >= 0;
        _strength += isRising ? amount : -Math.Abs(amount);
        BattleStrength.StopTweens();
        BattleStrength.Count(before, _strength, CountTime, number => BattleStrengthText.text = Amount((int)MathF.Round(number)), Ease.CubicOut);
        _floating?.Stop();
        _floating = StartRoutine(BattleStrengthEffect($"{(isRising ? '+' : '-')}{Amount(Math.Abs(amount))}", Amount(before), isRising));
    }

    public IEnumerator<Wait> BattleStrengthEffect(string popUpText, string scaleText, bool isRising)
    {
        const int frames = EF_BATTLE_STRENGTH_FRAME_NUM;
        float from = isRising ? EF_BATTLE_STRENGTH_POS1_INIT : -EF_BATTLE_STRENGTH_POS1_INIT;
        float way = (isRising ? EF_BATTLE_STRENGTH_POS1 : EF_BATTLE_STRENGTH_POS2) - EF_BATTLE_STRENGTH_POS1_INIT;
        var color = isRising ? Gain : Loss;
        _change.enabled = _echo.enabled = true;
        (_change.text, _echo.text) = (popUpText, scaleText);
        for (int i = 1; i <= frames; i++)
        {
            float share = i / (float)frames;
            _change.color = color.WithAlpha(share);
            _change.Object.Box!.AnchoredPosition = new Vector2(0, from + way * share);
            _echo.color = Color.White.WithAlpha(1 - share);
            _echo.Object.LocalScale = new Vector3(1 + share, 1 + share, 1);
            yield return Wait.Step;
        }

        for (int i = 1; i <= frames / 2; i++)
        {
            _change.color = color.WithAlpha(1 - i / (frames / 2f));
            yield return Wait.Step;
        }

        _change.enabled = _echo.enabled = false;
    }
}
