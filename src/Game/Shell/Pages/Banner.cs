namespace Orvo.Apps;

using Ixtrel;

/// <summary>A picture that leads to a page. The home screen fills those that have a certain tag.</summary>
public sealed class Banner : Component
{
    public string[] tags = [];

    /// <summary>The address to which a click leads. Empty for nowhere.</summary>
    public string? url;

    /// <summary>The words on it. The server's pictures have none, and serve all languages.</summary>
    public Text? caption;

    Picture? _ownSprite;

    public string? Url
    {
        get => url;
        set => url = value;
    }

    /// <summary>The picture that is shown instead of the template's.</summary>
    public Picture? Sprite
    {
        get;
        set
        {
            if (Object.Get<Image>() is not { } image)
                return;
            if (field == null)
                _ownSprite = image.sprite;
            field = value;
            image.sprite = value ?? _ownSprite;
        }
    }

    public static void SetBannersByTags(Picture? sprite, string? url, IReadOnlyCollection<string> tags, string caption = "")
    {
        foreach (var banner in World.Current.All<Banner>())
        {
            if (!banner.tags.Any(tags.Contains))
                continue;
            banner.Sprite = sprite;
            banner.Url = url;
            banner.caption?.text = caption;
        }
    }

    protected override void OnCreated() => Object.Get<Button>()?.onClick.Add(OnClick);

    protected override void OnDestroyed() => Object.Get<Button>()?.onClick.Remove(OnClick);

    void OnClick()
    {
        if (string.IsNullOrEmpty(url))
            return;
        Controller.LoadUrl(url);
        AudioManager.Play("se_sys_menu_entr", -1);
    }
}
