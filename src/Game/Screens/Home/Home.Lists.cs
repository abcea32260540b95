namespace Orvo.Home;

using System.Globalization;
using Orvo.Controllers.Slidable;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Shell;
using Orvo.Utils;

/// <summary>What's new for the player, what the game announces, and the badges.</summary>
public partial class Home
{
    /// <summary>Rows of a list.</summary>
    const int newsMax = 4;

    public ElementBase playerUpdate = null!, admin = null!;

    /// <summary>Seen instead of an empty list.</summary>
    public SceneObject noUpdates = null!;

    public Text badgeGoals = null!, badgeInbox = null!, adminBadge = null!, uplayerUpdateBadge = null!;

    /// <summary>All of them, and each leads on from there.</summary>
    [Callable]
    public void OpenNews() => Menu?.OpenNews();

    [Callable]
    public void OpenAnnouncements() => Menu?.OpenAdmin();

    static GlobalMenu? Menu => Controller.GetMenu(Controller.MenuType.Global) as GlobalMenu;

    void deserializeNews(Json reply)
    {
        if (!reply["whats_new_list"].Exists)
            return;
        playerUpdate.Object.IsActive = true;
        int count = 0;
        foreach (var (key, entry) in reply["whats_new_list"].Members)
        {
            if (entry["detail"].Exists && entry["link"].Exists && count < newsMax)
                Try(key, () => AddRow(playerUpdate, entry["detail"], ref count));
            else if (key == "count")
                Try(key, () => ShowNumber(uplayerUpdateBadge, entry));
        }

        playerUpdate.Object.Destroy();
        noUpdates.IsActive = count == 0;
    }

    void deserializeAnnouncement(Json reply)
    {
        if (reply.Has("mds_list"))
        {
            if (reply["mds_list"].Value is not List<object?>)
                return;
            admin.Object.IsActive = true;
            int count = 0;
            foreach (var entry in reply["mds_list"].Items)
            {
                if (entry["title"].Exists && count < newsMax)
                    Try("title", () => AddRow(admin, entry["title"], ref count));
            }

            admin.Object.Destroy();
        }

        if (reply.Has("mds_list_num"))
            ShowNumber(adminBadge, reply["mds_list_num"]);
    }

    void deserializeBadgeInformation(Json reply)
    {
        if (reply["gift_num"].Exists)
            Try("gift_num", () => ShowNumber(badgeInbox, reply["gift_num"]));
        if (reply["normal_comp"].Exists && reply["daily_comp"].Exists)
            Show(badgeGoals, reply["normal_comp"].ToFlag() && reply["daily_comp"].ToFlag() ? "！" : "");
    }

    static void AddRow(ElementBase template, Json text, ref int count)
    {
        string words = text.ToText();
        var row = template.World.Templates.Copy(template.Object, template.Object.Parent);
        row.Get<ElementBase>()!.Texts[0]!.text = words;
        count++;
    }

    static void ShowNumber(Text badge, Json number)
    {
        int value = number.ToWhole();
        Show(badge, value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "");
    }

    static void Show(Text badge, string text)
    {
        badge.text = text;
        badge.Object.IsActive = text.Length > 0;
    }
}
