/*
 * Fills one place of the carousel with a banner's words, link and picture, and is used again for
 * later banners. Show sets words and link at once, while ShowPicture may get its answer after
 * another banner has taken the place.
 */
namespace Orvo.Home;

using Ixtrel;
using Orvo.Network;

/// <summary>One of the carousel's places, which shows one banner after another.</summary>
sealed class CarouselSlot(SceneObject place)
{
    CarouselBanner? _shown;

    public void Show(CarouselBanner banner)
    {
        if (banner == _shown)
            return;
        _shown = banner;
        ShowPicture(banner);
        HomeUtility.SetMessage(banner.Record, place.Children.Select(static child => child.Get<Text>()).LastOrDefault(static text => text != null));
        if (place.Get<Button>() is not { } button)
            return;
        // The button stays while the banners change; without this a click would open the earlier
        // pages too.
        button.onClick.Clear();
        if (banner.Record["uri"].Text == null)
            return;
        button.onClick.Add(() =>
        {
            AudioManager.Play("se_sys_menu_entr", -1);
            HomeUtility.Open(banner.Record);
        });
    }

    void ShowPicture(CarouselBanner banner)
    {
        if (place.Find<Image>("Banner") is not { } image)
            return;
        if (banner.getImage != null)
            image.sprite = banner.getImage;
        else if (banner.Record.Has("thumb"))
            ServerPicture.Load(HomeUtility.PictureAddress(banner.Record, null), picture =>
            {
                // Kept even when the place has moved on, for the banner's next showing.
                banner.getImage ??= picture;
                if (_shown == banner && image.Exists)
                    image.sprite = banner.getImage;
            });
    }
}
