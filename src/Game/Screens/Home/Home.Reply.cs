namespace Orvo.Home;

/// <summary>The order in which the reply is applied. Every step reads its own keys and leaves alone what the server hasn't sent.</summary>
public partial class Home
{
    /// <summary>Parts outside of the screen that read the reply, too.</summary>
    public AbstractHomeDeserializeObject[] deserializeObjects = [];

    void deserialize(Json reply)
    {
        StartRoutine(deserializeLeaderCard(reply));
        StartRoutine(deserializeBackground(reply));
        Apply(
            reply,
            deserializePlayer,
            deserializeLeaderCardDetail,
            deserializeHeaderPlayer,
            deserializeBattleStrength,
            deserializeCrystal,
            deserializeBgm,
            deserializeGuildInfo,
            deserializeGoalsButton,
            deserializeNoticeDialog,
            deserializeLocalNotification);
        if (!reply.Has("is_tutorial"))
            return;

        bool isTutorial = false;
        Try("is_tutorial", () => isTutorial = reply["is_tutorial"].ToFlag());
        if (isTutorial)
        {
            buttonQuest.Object.IsActive = false;
            buttonBattle.Object.IsActive = false;
            Apply(reply, deserializeTutorialOverlay);
            setHeaderAndFooterLockState(unlock: false);
            return;
        }

        Apply(
            reply,
            deserializeNews,
            deserializeAnnouncement,
            deserializeCarouselBanner,
            deserializeSquareBanner,
            deserializeMenuBanner,
            deserializePopup,
            deserializeGoalsPopup,
            deserializeBadgeInformation,
            deserializeFooterNotification,
            deserializeFooterWarning,
            deserializeButtonBannerNotice);
        Apply(reply, [.. deserializeObjects.Select(static part => (Action<Json>)part.deserialize)]);
        setHeaderAndFooterLockState(unlock: true);
    }

    void Apply(Json reply, params ReadOnlySpan<Action<Json>> steps)
    {
        foreach (var step in steps)
            Try(step.Method.Name, () => step(reply));
    }

    /// <summary>Applies a part of the reply. A value that can't be used costs only what it stands for.</summary>
    void Try(string what, Action use)
    {
        try
        {
            use();
        }
        catch (Exception e)
        {
            World.Log.Warning($"The home screen can't use {what}: {e.Message}");
        }
    }

    /// <summary>Locks or frees header and footer. The second button of the header stays as it is: its menu leads out of the tutorial, too.</summary>
    static void setHeaderAndFooterLockState(bool unlock)
    {
        Controller.Header?.SetButtonsInteractive(unlock, ignoreIdx: 1);
        Controller.Footer?.SetButtonsInteractive(unlock);
    }
}
