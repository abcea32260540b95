/*
 * Lays a single hint over the home screen during the tutorial. deserialize has hidden both buttons
 * before this step, and locks header and footer after it.
 */
namespace Orvo.Home;

using Orvo.Utils;

/// <summary>The screen for beginners, who see one thing to do next, and nothing else.</summary>
public partial class Home
{
    public Button buttonQuest = null!, buttonBattle = null!;
    public Template questOverlay = null!, battleOverlay = null!;

    void deserializeTutorialOverlay(Json reply)
    {
        var tutorial = reply["tutorial_data"];
        if (!tutorial.Exists)
            return;
        carousel.IsActive = false;
        // Only "battle" picks the battle overlay; a missing or other type gets the quest one.
        var overlay = (tutorial["type"].Text == "battle" ? battleOverlay : questOverlay).Copy(Object).Get<ElementBase>()!;
        if (!overlay.Valid)
            return;
        string message = tutorial["text"].Text ?? "";
        // Only the first label carries the message, and it is hidden when there is none.
        foreach (var label in overlay.Texts.Take(1))
        {
            label!.text = message;
            label.Object.IsActive = message.Length > 0;
        }

        overlay.Object.Box!.Fill(0, 0, 0, 0);
    }
}
