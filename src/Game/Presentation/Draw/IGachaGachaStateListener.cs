namespace Orvo.Gacha.Gacha;

/// <summary>A part of the draw that changes with each card.</summary>
public interface IGachaGachaStateListener
{
    /// <param name="index">The number of the card, counted from 1.</param>
    void OnNext(int index);
}
