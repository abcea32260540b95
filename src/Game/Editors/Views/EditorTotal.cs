namespace Orvo.Editors;

using Orvo.Localizations;

/// <summary>One total: a number that counts up or down, its last change, and perhaps a limit.</summary>
sealed class EditorTotal : Component
{
    const float CountTime = 0.5f, ShakeTime = 0.3f;

    /// <summary>The colour of a change upwards.</summary>
    public Color ParamUpColor;

    /// <summary>The colour of a change downwards.</summary>
    public Color ParamDownColor;

    /// <summary>The colour when nothing has changed.</summary>
    public Color ParamColor;

    /// <summary>The colour of a number that keeps to its limit.</summary>
    public Color within;

    /// <summary>The colour of a number beyond its limit.</summary>
    public Color over;

    [At("Number/Value")]
    public Text number = null!;

    [At("Number/Limit")]
    public Text limit = null!;

    [At("Change")]
    public Text change = null!;

    long _shown;
    bool _isOver;

    /// <summary>The most that is allowed; null for no limit.</summary>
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

    /// <param name="countsFromBefore">Whether the number counts up or down from the total before. Off: it goes on from what it shows.</param>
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

    Color GetColorParams(long newNum, long oldNum) => newNum > oldNum ? ParamUpColor
        : newNum < oldNum ? ParamDownColor
        : ParamColor;

    void Write(long value)
    {
        _shown = value;
        number.text = Wording.Amount(value);
    }
}
