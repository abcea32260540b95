namespace Orvo.Editors;

using Orvo.Localizations;

/// <summary>One total: a number that counts up or down, its last change, and perhaps a limit.</summary>
sealed class EditorTotal : Component
{
    const float CountTime = 0.5f, ShakeTime = 0.3f;

    /// <summary>For a change that went up, one that went down, and none.</summary>
    public Color ParamUpColor, ParamDownColor, ParamColor;

    /// <summary>For the number, on either side of its limit.</summary>
    public Color within, over;

    [At("Number/Value")]
    public Text number = null!;

    [At("Number/Limit")]
    public Text limit = null!;

    [At("Change")]
    public Text change = null!;

    long _shown;
    bool _isOver;

    /// <summary>Null is none.</summary>
    public long? Limit
    {
        get;
        set
        {
            field = value;
            limit.text = value == null ? "" : $"/ {value}";
        }
    }

    public static string AddSign(long number) => (number > 0 ? "+" : "") + Wording.Amount(number);

    /// <param name="countsFromBefore">Off: it counts on from the number that it shows.</param>
    public void Show(long now, long before, bool countsFromBefore = true)
    {
        SetDeckParams(now, before);
        bool wasOver = _isOver;
        _isOver = now > Limit;
        number.color = _isOver ? over : within;
        if (_isOver && !wasOver)
            number.Object.Parent!.Shake(new Vector3(4, 0, 0), ShakeTime);

        long from = countsFromBefore ? before : _shown;
        Write(from);
        Object.StopTweens();
        Object.Count(from, now, CountTime, number => Write((long)Math.Round(number)), Ease.CubicOut);
    }

    void SetDeckParams(long newNum, long oldNum)
    {
        change.text = AddSign(newNum - oldNum);
        change.color = GetColorParams(newNum, oldNum);
    }

    Color GetColorParams(long newNum, long oldNum) => newNum > oldNum ? ParamUpColor : newNum < oldNum ? ParamDownColor : ParamColor;

    void Write(long value)
    {
        _shown = value;
        number.text = Wording.Amount(value);
    }
}
