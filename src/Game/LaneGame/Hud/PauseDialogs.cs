/*
 * Leads the player through two questions before the game is given up. Open pauses the game and
 * asks the first; its leave button calls Confirm, which asks the second, and only that one's leave
 * button reaches Retreat. Staying or cancelling at either question goes to Resume, which lifts the
 * pause.
 */
namespace Orvo.Quest;

using Orvo.Apps;
using Orvo.Localizations;
using static Orvo.Localizations.Wording;
using static QuestGameUIManager;

/// <summary>The pause, and the question whether the player really wants to retreat. Every other way out of them resumes the game.</summary>
sealed class PauseDialogs(QuestGameManager manager, QuestGameUIManager hud)
{
    const string RefuseSound = "se_sys_ng";

    AlertDialog? _dialog;
    /// <summary>
    /// True only while the first question is up. Confirm clears it, though the game stays paused
    /// under the second.
    /// </summary>
    bool _isPauseShown;

    QuestGame Game => manager.Game;

    public void Open()
    {
        if (!Game.IsPlayingGame || _isPauseShown)
            return;
        // If Open is called during the second question, that one gives way to the first.
        _dialog.Live?.Dismiss();
        Ask("UNITY_CLIENT_RETREAT_CONFIRMATION_1", Localization.StringConsts.Cancel, Localized("UNITY_CLIENT_RETREAT"), Confirm);
        _isPauseShown = true;
        manager.SetPause(true);
        if (Game.BlackOutOnPause)
            hud.PlayTopLayerEffect(TopLayerEffectType.FadeIn);
    }

    void Confirm()
    {
        _isPauseShown = false;
        Ask("UNITY_CLIENT_RETREAT_CONFIRMATION_2", Localization.StringConsts.No, Localization.StringConsts.Yes, Retreat);
        _dialog!.Recommended = AlertDialog.Answers.None;
    }

    void Ask(string question, string stay, string leave, Action onLeave)
    {
        _dialog = AlertDialog.ShowQuestion(Localized("APP_LANE_PAUSE"), Localized(question), new(enabled: true, stay, Resume, RefuseSound), new(enabled: true, leave, onLeave));
        _dialog.Cancelable = true;
        _dialog.EndsWithScreen = true;
        _dialog.OnCancel += Resume;
    }

    void Resume()
    {
        _isPauseShown = false;
        manager.SetPause(false);
        // May stop time again at once: while the session is being renewed, the time scale is 0
        // even without a pause.
        manager.LoginAuthorize();
        if (Game.BlackOutOnPause)
            hud.PlayTopLayerEffect(TopLayerEffectType.FadeOut);
    }

    /// <summary>Gives the game up. It stays paused under its banner.</summary>
    void Retreat()
    {
        hud.messages.Object.IsActive = false;
        manager.LoginAuthorize();
        Game.Retreat();
    }
}
