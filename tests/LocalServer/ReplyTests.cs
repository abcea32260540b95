/*
 * Asks the server as the game would and checks the shape and content of its JSON replies. The
 * large theory lists calls with the fields that each reply must have; `Find` follows a field's
 * path and returns the nodes at its end, whose kinds are then compared. The other tests cover the
 * language of chat lines, callers without a session, and replies that a test has forced on the
 * server. All of them reach the server through a `TestPlayer`.
 */
namespace Orvo.Server.Tests;

using System.Text.Json;

/// <summary>What the game reads from each reply must be there, in the kind that it reads.</summary>
public sealed class ReplyTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <param name="fields">path:kind, with s text, n number, b true or false, * each element</param>
    [Theory]
    [InlineData("GET api/init/check_unity",
        "fqdn:s ssl_base_url:s asset_base_url:s apk_info.assetver:n apk_info.ad_enable.app:b apk_info.apkver:s apk_info.need_versionup:b"
        + " apk_info.chat_read_max:n apk_info.chat_interval_time_close:n apk_info.chat_interval_time_open:n"
        + " asset_data.*.filename:s asset_data.*.crc:s asset_data.*.is_cache_on_title:b")]
    [InlineData("GET api/unity?act1=/home/home&act2=/unity/home",
        "code:n player.name:s player.level:n player.hp:n player.hp_max:n player.amp:n player.amp_max:n player.friend_point:s player.money:s"
        + " player.league_battle.class_id:n player.info.degree_name:s player.info.faction_pt:n leader_card.thumb:s leader_card.attack:n"
        + " leader_card.defence:n background_info.thumb:s header_player.now_exp:n"
        + " header_player.nextexp:n deck_score:s crystal.total_num:n yorb_bgm:s guild_info.guild_id:s guild_info.guild_group_id:s"
        + " guild_info.is_executive_user:b goals_link:s local_notification:s is_tutorial:b"
        + " whats_new_list.count:n mds_list.*.title:s mds_list_num:n banner_info.carousel_banner.*.thumb:s banner_info.carousel_banner.*.uri:s"
        + " banner_info.square_banner.*.type:n banner_info.menu_banner.*.uri:s"
        + " banner_info.button_banner.*.message:s is_popup_dialog:b is_event_popup:b is_announcement_popup:b popup_info.event_popup.*.date_text:s"
        + " information_text:s gift_num:n normal_comp:b daily_comp:b"
        + " footer_notification.*.*:s footer_warning.*.*:b banner_last_begin_date:s")]
    [InlineData("GET api/unity?act1=/item/shop/list&act2=/unity/shop",
        "code:n Age_Limit:s Age_Limit_Amount.10:s Monthly_Amount:s charalist.*.iab_product_id:s charalist.*.amounts:s charalist.*.free_amounts:s"
        + " charalist.*.bg_class:s yorb_bgm:s Language:s Crystal_Num:n Has_Password:s Shop_Label:s Confirm_Pay_Label:s OK_Button_Label:s")]
    [InlineData("GET api/news/getNewsJson?isApp=true&limit=10&ln=en", "code:n result.*.id:n result.*.title:s result.*.update:s")]
    [InlineData("GET api/news/getNewsJson?isApp=true&limit=10&ln=en&id=2", "code:n result.title:s result.message:s result.update:s")]
    [InlineData("GET api/news/getPlayerUpdateJson", "code:n whats_new_list.updates_text:s")]
    [InlineData("GET api/setting/push_notification/info", "enablable:b enable:b is_DST:b timestamp_h:n timestamp_m:n time_start:n time_end:n")]
    [InlineData("GET setting/update?ajax=1&enable=1&start_time=8&end_time=21&is_dst=0", "result:b")]
    [InlineData("POST api/guild/check_chat_update", "reloadflg:b nid:n")]
    [InlineData("POST unity/chat/reload_do", "is_guild_user:b load_more:b link:s chat_list.*.guild_chat_id:n chat_list.*.message:s"
        + " chat_list.*.entry_date:s chat_list.*.self_flag:b chat_list.*.name:s"
        + " chat_list.*.chat_type:n chat_list.*.state:n")]
    [InlineData("POST api/guild/chat/write_do", "success:b err_info.err_message:s is_member:b")]
    [InlineData("GET shop/get_iab_item_info_usd", "code:n items.*.iab_product_id:s items.*.price:s")]
    public async Task RepliesHoldWhatTheGameReads(string call, string fields)
    {
        var player = await TestPlayer.SignUp(_server);
        // A call is a method, a blank and a path: "GET api/init/check_unity" asks for
        // "api/init/check_unity". What does not start with GET is posted, without any form fields.
        string path = call[(call.IndexOf(' ') + 1)..];
        var reply = call.StartsWith("GET", StringComparison.Ordinal) ? await player.Get(path) : await player.Post(path);
        Assert.All(fields.Split(' '), field =>
        {
            // The last two characters are the colon and the kind, so "apk_info.assetver:n" splits
            // into the path "apk_info.assetver" and 'n'. A kind must therefore be a single letter.
            string name = field[..^2];
            char kind = field[^1];
            var found = Find(reply, name.Split('.')).ToArray();
            // `Assert.All` passes on an empty sequence, so without this line an empty list would
            // hide that nothing was checked. Each list with a `*` needs at least one element.
            Assert.NotEmpty(found);
            // Missing and null values both arrive as null and become '?', which matches no kind,
            // so they fail like a value of the wrong kind.
            Assert.All(found, value => Assert.Equal(kind, value?.GetValueKind() switch
            {
                JsonValueKind.String => 's',
                JsonValueKind.Number => 'n',
                JsonValueKind.True or JsonValueKind.False => 'b',
                _ => '?',
            }));
        });
    }

    [Fact]
    public async Task MembersOfTheGuildSpeakTheReadersLanguageAndPlayersTheirOwn()
    {
        var player = await TestPlayer.SignUp(_server);
        // Signing in again with another language changes the reader's language for the rest of the
        // test.
        await player.SignIn("de_DE");
        await player.Post("api/guild/chat/write_do", ("message", "Beep."), ("chat_type", "0"), ("state", "0"));

        string[] said = Find(await player.Post("unity/chat/reload_do"), ["chat_list", "*", "message"]).Select(text => $"{text}").ToArray();

        // The player typed the very word that a guild member says as "Piep." in German. The
        // member's line is translated, while the player's own, the last in the list, stays as
        // typed.
        Assert.Contains("Piep.", said);
        Assert.Equal("Beep.", said[^1]);
    }

    [Fact]
    public async Task NothingIsAnsweredWithoutASession()
    {
        // A `TestPlayer` that has not signed up has no session. The API tells this by the code in
        // its JSON, and a page by an address that leads to the title.
        var stranger = new TestPlayer(_server);
        Assert.Equal(503, (int)(await stranger.Get("api/unity?act1=/home/home"))["code"]!);
        Assert.Contains("vazidav://page.title/", await stranger.Text("home/home"));
    }

    [Fact]
    public async Task ForcedRepliesServeOnceAndInOrder()
    {
        // Forced replies for one path queue up, and each request takes the next. The fourth
        // request finds none left and gets the ordinary reply, which news gives even without a
        // session.
        _server.Server.Force("api/news/getNewsJson", new ForcedReply { Code = 900 });
        _server.Server.Force("api/news/getNewsJson", new ForcedReply { Status = 404 });
        _server.Server.Force("api/news/getNewsJson", new ForcedReply { Broken = true });
        var client = new TestPlayer(_server);

        // `Code` stands in the JSON body, `Status` is the HTTP status, and `Broken` makes the
        // request itself fail, so each is seen by a different means.
        Assert.Equal(900, (int)(await client.Get("api/news/getNewsJson"))["code"]!);
        Assert.Equal(404, (int)(await client.Fetch("api/news/getNewsJson")).StatusCode);
        await Assert.ThrowsAsync<HttpRequestException>(() => client.Text("api/news/getNewsJson"));
        Assert.Equal(200, (int)(await client.Get("api/news/getNewsJson"))["code"]!);
    }

    /// <summary>
    /// Follows the path one step at a time: "items.*.price" gives one node for each item. A missing
    /// name yields null and is carried to the end, so that the caller sees it; a `*` on something
    /// that is missing or no array throws.
    /// </summary>
    static IEnumerable<JsonNode?> Find(JsonNode? node, string[] path) => path switch
    {
        [] => [node],
        ["*", .. var rest] => node!.AsArray().SelectMany(element => Find(element, rest)),
        [var name, .. var rest] => Find(node?[name], rest),
    };
}
