/*
 * Puts the player's values from the reply on the screen, and sets the side in SystemData and the
 * guild in ChatManager. deserialize first starts the routines for the leader card and the
 * background, which wait for their assets, and then runs the other steps in turn through Apply.
 * Show writes a label only when its key is there, and Try keeps a value that can't be converted
 * from stopping those after it.
 */
namespace Orvo.Home;

using System.Globalization;
using Ixtrel;
using Orvo.AssetBundles;
using Orvo.Chats;
using Orvo.Consts;
using Orvo.Localizations;
using Orvo.Network;

/// <summary>The player: names, values and gauges, leader card, side and guild.</summary>
public partial class Home
{
    public Text TextFactionName = null!, TextPlayerCallsign = null!, TextLevel = null!;
    public Text TextAP = null!, credit = null!, crystal = null!, textDeckScore = null!;
    public HomeGauge TextExperience = null!, TextEP = null!, TextBP = null!;
    public Image playerCardImageElement = null!, insignia = null!, background = null!;
    public Image LeaderCardDetailImageElement = null!;
    public Text LeaderCardDetailAtkText = null!, LeaderCardDetailDefText = null!;

    /// <summary>The colour of the player's title on the dark side.</summary>
    public Engine.Color darkTitle;

    /// <summary>The name of the picture that was applied last.</summary>
    string backgroundImg = "";

    /// <summary>
    /// StartRoutine needs something to run, so a card without a thumb gets an empty routine and the
    /// picture stays.
    /// </summary>
    IEnumerator<Wait> deserializeLeaderCard(Json reply) => reply["leader_card"]["thumb"].Text is { } name
        ? ShowFromBundle($"img/{name}_l.png", playerCardImageElement)
        : Enumerable.Empty<Wait>().GetEnumerator();

    IEnumerator<Wait> deserializeBackground(Json reply)
    {
        // A name that was applied before is skipped, so the same background isn't loaded twice in
        // a row.
        if (reply["background_info"]["thumb"].Text is not { } name || name == backgroundImg)
            yield break;
        yield return Wait.All(ShowFromBundle($"img/{name}", background));
        backgroundImg = name;
    }

    static IEnumerator<Wait> ShowFromBundle(string path, Image image)
    {
        var load = AssetLoader.Load<Picture>(path);
        yield return Wait.Until(load);
        // A load that brings no asset leaves the picture that is there.
        if (load.Asset != null)
            image.sprite = load.Asset;
    }

    static string OnServer(string path) => NetworkManager.GetBaseServer(false) + path;

    void deserializePlayer(Json reply)
    {
        var player = reply["player"];
        if (!player.IsObject)
            return;
        Show(player, "name", TextPlayerCallsign);
        Show(player, "level", TextLevel);
        Show(player, "friend_point", TextAP);
        Show(player, "money", credit);
        // A gauge needs both numbers, so one alone changes nothing. The conversions run inside
        // Try: an unusable hp still lets amp, league and title follow.
        if (player.Has("hp") && player.Has("hp_max"))
            Try("hp", () => TextEP.Show(player["hp"].ToReal(), player["hp_max"].ToReal()));
        if (player.Has("amp") && player.Has("amp_max"))
            Try("amp", () => TextBP.Show(player["amp"].ToInt(), player["amp_max"].ToInt()));
        Try("league_battle", () => ShowInsignia(player["league_battle"]));
        Show(player["info"], "degree_name", TextFactionName);
        // Zero counts as light: 0 gives Light, -1 gives Dark.
        if (player["info"].Has("faction_pt"))
            Try("faction_pt", () => TakeSide(isLight: player["info"]["faction_pt"].ToInt() >= 0));
    }

    void TakeSide(bool isLight)
    {
        SystemData.Faction = isLight ? Faction.FactionType.Light : Faction.FactionType.Dark;
        if (!isLight)
            TextFactionName.color = darkTitle;
    }

    /// <summary>Shows a text as the server has written it, and a number as the language does.</summary>
    void Show(Json owner, string key, Text label)
    {
        // A number goes through Wording.Amount, while a string such as "1200" is shown unchanged.
        if (owner.Has(key))
            Try(key, () => label.text = owner[key].Value is long number ? Wording.Amount(number) : owner[key].ToText());
    }

    /// <summary>
    /// Three cases: a league that is no object hides the insignia, an object without class_id
    /// leaves it as it is, and a class below 1 hides it.
    /// </summary>
    void ShowInsignia(Json league)
    {
        if (!league.IsObject)
        {
            insignia.Object.IsActive = false;
            return;
        }

        if (!league.Has("class_id"))
            return;
        int number = league["class_id"].ToInt();
        if (number < 1)
        {
            insignia.Object.IsActive = false;
            return;
        }

        // The file names have at least two digits: class 3 asks for insignia_03_ms.png, class 12
        // for insignia_12_ms.png.
        string name = number.ToString("00", CultureInfo.InvariantCulture);
        ServerPicture.Load(OnServer($"img/league/insignia/insignia_{name}_ms.png"), picture =>
        {
            // The insignia is switched on only once its picture is set, so a hidden one doesn't
            // appear with an old picture.
            insignia.sprite = picture;
            insignia.Object.IsActive = true;
        });
    }

    void deserializeLeaderCardDetail(Json reply)
    {
        var card = reply["leader_card"];
        if (card["attack"].Exists)
            Show(card, "attack", LeaderCardDetailAtkText);
        if (card["defence"].Exists)
            Show(card, "defence", LeaderCardDetailDefText);
        if (card["thumb"].Exists)
            ServerPicture.Load(OnServer($"img/{card["thumb"].ToText()}_ll.png"), picture => LeaderCardDetailImageElement.sprite = picture);
    }

    void deserializeHeaderPlayer(Json reply)
    {
        var player = reply["header_player"];
        if (!player.Has("now_exp") || !player.Has("nextexp"))
            return;
        string name = LocalizationManager.Instance.GetValue("UNITY_CLIENT_EXP");
        // HomeGauge divides the two: 30 of 120 puts the bar at 0.25, and a nextexp of 0 or less
        // leaves it empty.
        TextExperience.Show(player["now_exp"].ToReal(), player["nextexp"].ToReal(), before: name + " : ");
    }

    void deserializeBattleStrength(Json reply)
    {
        if (reply["deck_score"].Exists)
            Show(reply, "deck_score", textDeckScore);
    }

    void deserializeCrystal(Json reply)
    {
        if (reply["crystal"]["total_num"].Exists)
            Show(reply["crystal"], "total_num", crystal);
    }

    void deserializeBgm(Json reply)
    {
        if (reply.Has("yorb_bgm"))
            AudioManager.Play(reply["yorb_bgm"].ToText(), -1);
    }

    /// <summary>Joins the guild's chat, which asks for this guild from now on; without one it rests.</summary>
    void deserializeGuildInfo(Json reply)
    {
        var guild = reply["guild_info"];
        string id = guild["guild_id"].Text ?? "";
        // An id without text counts as no guild, like "" and "0". The group must be there too, or
        // the chat is stopped and both ids go back to "0".
        if (id is not ("" or "0") && guild["guild_group_id"].Text is { } group)
        {
            ChatManager.ShouldStopCheck = false;
            ChatManager.LegionID = id;
            ChatManager.LegionGroupID = group;
            ChatManager.IsExecutiveUser = guild["is_executive_user"].AsFlag() ?? false;
        }
        else
        {
            ChatManager.LegionGroupID = "0";
            ChatManager.LegionID = "0";
            ChatManager.ShouldStopCheck = true;
        }
    }
}
