namespace Orvo.Art;

/// <summary>A person, machine or squad that a card shows. Made once a picture, drawn once.</summary>
interface ICardSubject
{
    Setting Setting { get; }

    /// <summary>Draws into the layers. The usual card is (0, 0) to (600, 800); wide and tall cards have more room around it.</summary>
    void Draw(Stage stage, SKRect room);
}
