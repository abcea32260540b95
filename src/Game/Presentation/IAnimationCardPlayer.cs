namespace Orvo.Presentation;

/// <summary>A player of card pictures that move, whatever its kind of renderer.</summary>
public interface IAnimationCardPlayer
{
    AnimationCardData? AnimationCardData { get; set; }
}
