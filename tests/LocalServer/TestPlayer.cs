namespace Orvo.Server.Tests;

using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>Speaks to the server as the game does: signs up, signs in, keeps its session.</summary>
sealed class TestPlayer(TestServer server)
{
    // The tests encipher with the system's own methods, so the server's decoder is checked against something else.
    const string Start = "LampsBurnLowNineNightsAgo";
    const string Device = "device-hash";

    readonly HttpClient _http = new(new HttpClientHandler { AllowAutoRedirect = false, UseCookies = false, UseProxy = false });

    public string Id { get; private set; } = "";

    public string Token { get; set; } = "";

    public string Session { get; set; } = "";

    /// <summary>The account as its file has it now.</summary>
    public Account Stored => StoredJson.Read<Account>(File.ReadAllBytes(AccountFile))!;

    public string AccountFile => Path.Combine(server.DataFolder, "accounts", Id + ".json");

    /// <summary>A number as the home screen shows it: "3,000".</summary>
    public static long Amount(JsonNode? number) => long.Parse((string)number!, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    /// <summary>What a page hands to the scene that it opens.</summary>
    public static JsonNode ParametersOf(string page)
    {
        string link = Regex.Match(page, "vazidav://unity.open/\\?scene=[^&]+&amp;params=([^\"]+)").Groups[1].Value;
        return JsonNode.Parse(Uri.UnescapeDataString(WebUtility.HtmlDecode(link)))!;
    }

    public static async Task<TestPlayer> SignUp(TestServer server)
    {
        var player = new TestPlayer(server);
        var reply = await AskForAccount(player);
        Assert.Equal(200, (int)reply["code"]!);
        player.Id = reply["login_id"]!.ToString();
        player.Token = reply["token"]!.ToString();
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
        return player;
    }

    /// <param name="keysMeanwhile">How many others have begun to sign up before this one goes on.</param>
    public static async Task<JsonNode> AskForAccount(TestPlayer player, int keysMeanwhile = 0)
    {
        string key = (await player.Get("api/login/createKey"))["key"]!.ToString();
        for (int i = 0; i < keysMeanwhile; i++)
            await player.Get("api/login/createKey");
        return await player.Post("api/login/signup", ("key", key), ("h2", Device), ("dh", Encipher(Device + ",1.5", key)), ("ln", "en_US"));
    }

    public async Task<JsonNode> SignIn(string language = "en_US")
    {
        string proof = Encipher($"{Id},1767000000.5,1,2.5", Token);
        var reply = await Post("api/login/authorize", ("token", Token), ("pi", proof), ("ln", language), ("cur", ""));
        Session = reply["session_key"]?.ToString() ?? Session;
        return reply;
    }

    /// <summary>Sets the account up for a test.</summary>
    public void Edit(Action<Account> change)
    {
        var accounts = server.Server.World.Accounts;
        accounts.Transact(() =>
        {
            change(accounts.ById(Id)!);
            return true;
        });
    }

    public Task<JsonNode> Home() => Get("api/unity?act1=/home/home&act2=/unity/home");

    public void TakeOver(string id, string token) => (Id, Token) = (id, token);

    public async Task<JsonNode> Get(string path) => JsonNode.Parse(await Text(path))!;

    public async Task<string> Text(string path) => await (await Fetch(path)).Content.ReadAsStringAsync();

    public async Task<byte[]> Bytes(string path) => await (await Fetch(path)).Content.ReadAsByteArrayAsync();

    public Task<HttpResponseMessage> Fetch(string path) => _http.GetAsync(Address(path));

    public async Task<JsonNode> Post(string path, params (string Key, string Value)[] fields) => JsonNode.Parse(await PostForPage(path, fields))!;

    public async Task<string> PostForPage(string path, params (string Key, string Value)[] fields)
    {
        using var reply = await Submit(path, fields);
        return await reply.Content.ReadAsStringAsync();
    }

    public Task<HttpResponseMessage> Submit(string path, params (string Key, string Value)[] fields) =>
        _http.PostAsync(Address(path), new FormUrlEncodedContent(fields.Select(f => KeyValuePair.Create(f.Key, f.Value))));

    Uri Address(string path) =>
        new(server.Address, Session == "" ? path : $"{path}{(path.Contains('?') ? '&' : '?')}PHPSESSID={Session}&opensocial_viewer_id={Id}");

    public static string Encipher(string text, string keyText)
    {
        byte[] key = Encoding.ASCII.GetBytes(keyText[..16]);
        using var aes = Aes.Create();
        aes.Key = key;
        string inner = Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), Encoding.ASCII.GetBytes(Start[..16]), PaddingMode.Zeros));
        return Convert.ToBase64String(Rc2.EncryptCbc(Encoding.ASCII.GetBytes(inner), key, Encoding.ASCII.GetBytes(Start[..8])));
    }
}
