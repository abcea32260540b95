namespace Orvo.Engine;

/// <summary>Finds the clicks that no hand has made: worn mice send one twice.</summary>
public sealed class Debouncer
{
    /// <summary>Between the clicks of the quickest double click there is more time.</summary>
    static readonly TimeSpan ShortestGap = TimeSpan.FromMilliseconds(30);

    TimeSpan _releasedAt = TimeSpan.MinValue;
    int _button;
    bool _isBounce;

    /// <summary>Takes each press and release of the mouse's buttons in turn.</summary>
    /// <returns>Whether it belongs to such a click.</returns>
    public bool IsBounce(int button, bool isDown, TimeSpan time)
    {
        if (isDown)
        {
            _isBounce = button == _button && time < _releasedAt + ShortestGap;
            return _isBounce;
        }

        _button = button;
        _releasedAt = time;
        return _isBounce;
    }
}
