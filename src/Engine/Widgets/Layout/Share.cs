namespace Orvo.Engine;

/// <summary>Divides the room of a row or column among the things in it.</summary>
struct Share(float room, float gap)
{
    float _left = room + gap, _canShrink;
    int _growing;

    /// <param name="least">The size below which it is never shrunk.</param>
    /// <param name="grows">Whether it takes some of the room that nobody wants.</param>
    public void Add(float wanted, float least, bool grows)
    {
        _left -= wanted + gap;
        _canShrink += wanted - least;
        if (grows)
            _growing++;
    }

    /// <summary>The room that stays free.</summary>
    public readonly float Rest => _growing > 0 ? 0 : Math.Max(0, _left);

    public readonly float Of(float wanted, float least, bool grows) =>
        _left < 0 && _canShrink > 0 ? wanted - (wanted - least) * Math.Min(1, -_left / _canShrink)
        : _left > 0 && grows ? wanted + _left / _growing
        : wanted;
}
