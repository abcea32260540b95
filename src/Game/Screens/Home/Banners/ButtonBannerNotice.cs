namespace Orvo.Home;

/// <summary>Tells that there are banners which the player hasn't looked at.</summary>
public sealed class ButtonBannerNotice : Component
{
    public SceneObject noticeObject = null!;
    public Animator frameAnimator = null!;

    DateTime noticeDateTime;

    /// <param name="checkDateTime">The time at which the newest banner has begun.</param>
    public void SetNoticeDateTime(DateTime checkDateTime)
    {
        if (checkDateTime <= SystemData.GetHomeButtonBannerNoticeDate())
            return;
        noticeDateTime = checkDateTime;
        Show(true);
    }

    /// <summary>Remembers that the player looks at the banners now.</summary>
    [Callable]
    public void CheckUpdateNoticeDateTime()
    {
        Show(false);
        SystemData.SetHomeButtonBannerNoticeDate(noticeDateTime);
    }

    protected override void OnCreated() => Show(false);

    void Show(bool isNew)
    {
        noticeObject.IsActive = isNew;
        frameAnimator.enabled = isNew;
    }
}
