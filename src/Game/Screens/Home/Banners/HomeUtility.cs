namespace Orvo.Home;

using Orvo.Apps;
using Orvo.Network;

/// <summary>Shows an entry of the server's banner lists: <c>thumb</c> is its picture, <c>message</c> its words, <c>uri</c> its page.</summary>
public static class HomeUtility
{
    /// <param name="element">The banner, or the first one of a list.</param>
    /// <param name="parentTransform">The list that gets a copy; without one the banner itself is filled.</param>
    /// <param name="dialogElement">The dialog that closes when the copy is clicked.</param>
    /// <param name="setActivGameobj">The object that is shown once the picture is there.</param>
    /// <param name="langCode">The language of the picture, which has words in it; the game's own when it is missing.</param>
    public static bool SetBanner(
        Json bannerDict,
        SceneObject element,
        Text? text,
        Image image,
        Button? button,
        SceneObject? parentTransform = null,
        Dialog? dialogElement = null,
        SceneObject? setActivGameobj = null,
        string? langCode = null)
    {
        SetMessage(bannerDict, text);
        if (parentTransform == null)
        {
            SetBannerLink(bannerDict, element);
            SetBannerImage(bannerDict, image, setActivGameobj, langCode);
            return true;
        }

        var copy = element.World.Templates.Copy(element);
        if (dialogElement != null)
            (copy.Get<Button>() ?? button)?.onClick.Add(dialogElement.Cancel);
        if (!SetBannerLink(bannerDict, copy))
        {
            copy.Destroy();
            return true;
        }

        var picture = copy.Children.LastOrDefault(static child => child.Name == nameof(HomeBannerManager) && child.Get<Image>() != null);
        SetBannerImage(bannerDict, (picture ?? copy.Children[0]).Get<Image>()!, setActivGameobj, langCode);
        copy.SetParent(parentTransform);
        return true;
    }

    /// <summary>Lets a button open the entry's page, in place of the one that the template names.</summary>
    /// <returns>Whether there are a page and a button.</returns>
    public static bool SetBannerLink(Json dict, SceneObject transformObj)
    {
        if (dict["uri"].Text == null || transformObj.Get<Button>() is not { } button)
            return false;
        SwitchOffOwnPage(button);
        button.onClick.Add(() => Open(dict));
        return true;
    }

    public static void SetBannerImage(Json dict, Image ImageGameObj, SceneObject? setActivGameObj, string? langCode) =>
        ServerPicture.Load(PictureAddress(dict, langCode), picture =>
        {
            if (ImageGameObj.Exists)
                ImageGameObj.sprite = picture;
            if (setActivGameObj.Exists)
                setActivGameObj.IsActive = true;
        });

    internal static void SetMessage(Json bannerDict, Text? text)
    {
        if (text.Exists && bannerDict["message"].Text is { } message)
        {
            text.text = message;
            text.color = Color.White;
        }

        HomeBannerManager.SetBannerDetail(bannerDict, text);
    }

    internal static string PictureAddress(Json dict, string? langCode) =>
        $"{NetworkManager.GetBaseServer(false)}img/unity/banner/{langCode ?? SystemData.GetLanguage()}/{dict["thumb"].Text}";

    internal static void SwitchOffOwnPage(Button button)
    {
        foreach (var call in button.onClick.Bound)
            call.IsOn &= call.Method != nameof(Home.LoadURL);
    }

    internal static void Open(Json dict) => Controller.LoadUrl(NetworkManager.GetUri(dict["uri"].Text));
}
