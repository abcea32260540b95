/*
 * Takes the banner entries out of a server reply and hands them to the carousel, the square
 * banners, the shell's menu and the notice for unseen banners. Each deserialize method reads its
 * own key and leaves its part alone when that has no usable value. Pictures come through
 * callbacks, so a banner can have its words before its picture.
 */
namespace Orvo.Home;

using System.Globalization;
using Orvo.Apps;
using Orvo.Network;

/// <summary>Banners on the screen and in the shell's menu.</summary>
public partial class Home
{
    public SceneObject carousel = null!;
    public SquareBanner[] squareBanners = [];
    public ButtonBannerNotice ButtonBannerNotice = null!;

    static void deserializeCarouselBanner(Json reply)
    {
        if (reply["banner_info"]["carousel_banner"] is { IsList: true } list)
            Carousel.SetCarouselBannerInfoList(list);
    }

    void deserializeSquareBanner(Json reply)
    {
        // Pairs by position and stops at the shorter side: with three banners and two entries the
        // third stays untouched. An entry that is no object still uses up its place.
        foreach (var (banner, entry) in squareBanners.Zip(reply["banner_info"]["square_banner"].Items))
        {
            if (entry.IsObject && banner.Valid)
                Try("square_banner", () => Fill(banner, entry));
        }
    }

    void Fill(SquareBanner banner, Json entry)
    {
        var image = banner.Image!;
        // Without a parent the banner itself is filled, not a copy, and the image's object is
        // activated only when the picture has come.
        HomeUtility.SetBanner(entry, banner.Object, banner.Texts[0], image, banner.Button, setActivGameobj: image.Object, langCode: langCode);
        if (!entry["type"].Exists)
            return;
        switch (entry["type"].AsInt() ?? 0)
        {
            case 1: ShowDate(SquareBanner.DateType.Start, "label_start"); break;
            case 2: ShowDate(SquareBanner.DateType.End, "label_end"); break;
            case 3: ShowDate(SquareBanner.DateType.Next, "label_next"); break;
            // Type 4 needs both dates. With one missing no case matches, since the last one
            // excludes 4, and neither date is filled in.
            case 4 when entry["label_start"].Exists && entry["label_end"].Exists:
                ShowDate(SquareBanner.DateType.Start, "label_start");
                ShowDate(SquareBanner.DateType.End, "label_end");
                break;
            // Reached by types such as 0 or 5, as 1 to 3 are taken above.
            case not 4 when entry["message"].Exists:
                banner.Texts[0]!.Object.IsActive = true;
                break;
        }

        banner.Object.IsActive = true;

        void ShowDate(SquareBanner.DateType date, string key)
        {
            if (!entry[key].Exists)
                return;
            Try(key, () =>
            {
                // The enum's value is the index, so dates must hold its elements in the order
                // Start 0, End 1, Next 2.
                var element = banner.Dates[(int)date]!;
                element.Texts[0]!.text = entry[key].ToText();
                element.Object.IsActive = true;
            });
        }
    }

    void deserializeMenuBanner(Json reply)
    {
        var banner = reply["banner_info"]["menu_banner"].Items.FirstOrDefault(static entry => entry.IsObject);
        if (!banner.Has("thumb") || !banner.Has("uri"))
            return;
        string page = NetworkManager.GetUri(banner["uri"].ToText()), caption = banner["message"].Text ?? "";
        ServerPicture.Load(HomeUtility.PictureAddress(banner, langCode), picture => Banner.SetBannersByTags(picture, page, ["global"], caption));
    }

    void deserializeButtonBannerNotice(Json reply)
    {
        if (reply.Has("banner_last_begin_date"))
            ButtonBannerNotice.SetNoticeDateTime(convertDateTime(reply["banner_last_begin_date"].Value as string));
    }

    /// <returns>The date; the earliest of all dates when there is none.</returns>
    DateTime convertDateTime(string? dateTimeString)
    {
        // SetNoticeDateTime passes over the earliest date, since no stored one lies before it.
        if (string.IsNullOrEmpty(dateTimeString))
            return DateTime.MinValue;
        if (DateTime.TryParse(dateTimeString, CultureInfo.InvariantCulture, out var date))
            return date;
        World.Log.Warning($"'{dateTimeString}' is no date");
        return DateTime.MinValue;
    }
}
