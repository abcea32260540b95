/*
 * Builds a filled-in quit dialog from two templates, plays its "Show" animation and holds the
 * state back until that animation is through.
 */
namespace Orvo.Gallery;

using System.Numerics;
using Orvo.Engine;

/// <summary>Objects that files animate.</summary>
static class AnimationStates
{
    [State("Animation/Dialog")]
    static IEnumerator<Wait> Dialog(Stage stage)
    {
        var dialog = stage.Copy("Prefab/Common/Dialog/Dialog");
        var content = stage.World.Templates.Copy("Prefab/Common/Dialog/AlertDialogContent", dialog.Find("Frame/ContentRoot"));
        dialog.Find<Text>("Frame/Title")!.text = "Leave the game?";
        content.Find<Text>("Detail")!.text = "Your guild battle starts in 12 minutes.\nDo you really want to quit now?";
        // The content template has three buttons; this question needs only Yes and No.
        content.Find("Buttons/ButtonNeutral")!.IsActive = false;
        content.Find<Text>("Buttons/ButtonPositive/Label")!.text = "Yes";
        content.Find<Text>("Buttons/ButtonNegative/Label")!.text = "No";
        // The height is the sum of three parts, 128 in all.
        content.Box!.Size = new Vector2(250, 20 + 40 + 68);

        var animator = dialog.Get<Animator>()!;
        animator.Play("Show");
        yield return Wait.Until(animator, "Show");
    }
}
