/*
 * Stands in for the HTTP layer, so that the chat runs its usual requests without a network. Begin
 * puts the handler into a world and points the server and asset addresses at a made-up host. Each
 * request then goes through SendAsync to Answer, which picks a reply by path alone. The two
 * switches are read at each request, so a caller can change them after Begin.
 */
namespace Orvo.Gallery;

using System.IO.Compression;
using System.Net;
using System.Text;
using Orvo.AssetBundles;
using Orvo.Network;

/// <summary>Answers the chat's questions in place of a server.</summary>
sealed class SampleChat : HttpMessageHandler
{
    /// <summary>
    /// The lines vary on purpose: long and short, own and others', two types, another script, and
    /// markup characters within a message. Message numbers them in this order.
    /// </summary>
    static readonly (string Name, string Date, string Message, bool IsMine, int Type)[] Talk =
    [
        ("Old Lamp", "06/11 21:40", "Has anybody seen the harbour pilot?", false, 0),
        ("Rin Talvos", "12:04", "Who can charge the shield?", false, 0),
        ("Sable Vantor", "12:05", "On it. Two turns.", true, 0),
        ("Commander Oru", "12:07", "Cannon on turn 9, everyone! Keep ten power for the answer, and don't fire alone.", false, 1),
        ("ギルドの見張り", "12:09", "了解しました。外門で待機します。砲撃の合図をお願いします。", false, 0),
        ("Sable Vantor", "12:10", "<b>3 > 2</b>, so we fire first :)", true, 0),
    ];

    /// <summary>
    /// Becomes List.json in the bundle. "Thanks" has no phrases, which gives the chat an empty
    /// group to deal with.
    /// </summary>
    const string Phrases = """
        {
          "Greetings": { "hello": "Good evening, lamp keepers!", "welcome": "Welcome, new face!", "bye": "Off to bed. Keep the lamps lit." },
          "Battle": { "charge": "Charge the cannon, then fire together!", "shield": "Shield first, please." },
          "Thanks": {}
        }
        """;

    /// <summary>Whether the server is there. Otherwise nothing is answered.</summary>
    public bool IsThere { get; set; } = true;

    /// <summary>Whether the player can write. Otherwise every message fails.</summary>
    public bool TakesMessages { get; set; }

    /// <summary>Lets the world ask this chat, whatever it asks.</summary>
    public static SampleChat Begin(World world)
    {
        // The caller gets the handler back, to set its switches.
        var chat = new SampleChat();
        world.Set(new Http(world.Jobs, chat));
        world.Set(ConstantData.Of("http://sample/"));
        AssetBundleManager.BaseUrl = "http://sample/assets/";
        foreach (string language in Consts.Language.List)
        {
            // A version entry is registered for each language under the name that the asset
            // manager itself derives from the address, so that the two agree.
            string name = AssetBundleManager.GetFilenameByUrl($"Json/Guild/FixedPhrases/{language}/List.json");
            AssetBundleManager.SetAssetBundleVersionList(Json.Read($$"""[{"filename":"{{name}}","crc":"1"}]"""));
        }

        return chat;
    }

    /// <summary>
    /// A missing answer and an absent server look the same to the caller: status 404, with no
    /// exception. The task is already complete, so a reply never has to be waited for.
    /// </summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
        Task.FromResult(IsThere && Answer(request.RequestUri!.AbsolutePath) is { } answer
            ? new HttpResponseMessage { Content = answer }
            : new HttpResponseMessage(HttpStatusCode.NotFound));

    /// <summary>
    /// With TakesMessages off, a write matches no other case and ends as null, and so as a 404. The
    /// "nid" of an update equals the id of the last message, 6 for six lines. Every language gets
    /// the same phrases, since the path is only searched for "fixedphrases", in lower case.
    /// </summary>
    HttpContent? Answer(string path) => path switch
    {
        "/api/guild/check_chat_update" => Text(new() { ["reloadflg"] = false, ["nid"] = (long)Talk.Length }),
        "/unity/chat/reload_do" =>
            Text(new() { ["is_guild_user"] = true, ["load_more"] = false, ["link"] = "", ["chat_list"] = Talk.Select(Message).ToList() }),
        "/api/guild/chat/write_do" when TakesMessages => Text(new() { ["success"] = true, ["err_info"] = "", ["is_member"] = true }),
        _ when path.Contains("fixedphrases", StringComparison.Ordinal) => new ByteArrayContent(Bundle()),
        _ => null,
    };

    static StringContent Text(OrderedDictionary<string, object?> json) => new(Json.Write(json));

    /// <summary>
    /// Packs the phrases as a zip in memory, with an index.json that names List.json as the main
    /// file.
    /// </summary>
    static byte[] Bundle()
    {
        using var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in (ReadOnlySpan<(string, string)>)[("index.json", """{"main": "List.json"}"""), ("List.json", Phrases)])
            {
                // Disposed at the end of each pass, because an archive being created allows only
                // one open entry at a time.
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        }

        // Must come after the inner using has closed the archive, which is when the zip's
        // directory is written; read earlier, the bytes would not form a complete zip.
        return file.ToArray();
    }

    /// <summary>
    /// Ids count from 1, while the index that Select passes starts at 0.
    /// </summary>
    static object? Message((string Name, string Date, string Message, bool IsMine, int Type) line, int index) => new OrderedDictionary<string, object?>
    {
        ["guild_chat_id"] = index + 1L,
        ["message"] = line.Message,
        ["entry_date"] = line.Date,
        ["self_flag"] = line.IsMine,
        ["name"] = line.Name,
        ["chat_type"] = (long)line.Type,
        ["state"] = 0L,
    };
}
