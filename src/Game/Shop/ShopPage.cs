/*
 * Runs a shop page from its start to the sale. OnStart readies the store and starts Load, which
 * fetches the reply, makes the purchase dialogs, lets the derived page lay itself out through
 * Show, and then fills in the pictures. Show makes the panels with AddPack, which ties a click on
 * a panel to the dialogs. Reply, dialogs and panels are kept in fields that stay null or empty
 * until Load has come that far.
 */
namespace Orvo.Shop;

using Ixtrel;
using Orvo.Network;

/// <summary>A page of the shop: it asks for the reply, fetches the packs' pictures, sells, and leads on. The two pages differ in their layout.</summary>
public abstract class ShopPage : Component, IFacts
{
    const string JSON_URL = "api/unity", Mode = "shop_top";
    const int Timeout = 30;

    /// <summary>The server's names for the three age bands.</summary>
    public string AGE_VAL_U15 = "10", AGE_VAL_U18 = "20", AGE_VAL_O18 = "30";

    /// <summary>
    /// Holds the panel of pack i at index i; LoadImage relies on that to put each picture into the
    /// right panel.
    /// </summary>
    readonly List<PackPanel> _panels = [];
    ShopReply? _reply;
    PurchaseDialogs? _dialogs;

    /// <summary>
    /// Can be asked for before the reply is there: all but the currency and the height are null
    /// then. The height needs a Scroll in the scene.
    /// </summary>
    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["crystals"] = _reply?["Crystal_Num"],
        ["yen"] = IsYen,
        ["ageBand"] = _dialogs?.ageLimit,
        ["spent"] = _reply?.Limit.Spent,
        ["packs"] = _reply?.Packs.Select(static object? (pack) => pack.ProductId).ToList(),
        ["height"] = (double)Object.Find<Scroll>()!.content.Box!.Height,
    };

    /// <summary>Whether the player pays in yen. Japanese law then asks for two more notices.</summary>
    private protected static bool IsYen => Currency.IsYen(SystemData.GetInitialCurrency());

    /// <summary>Whether the spinner stays until the pictures are there.</summary>
    private protected abstract bool WaitsForPictures { get; }

    static OrderedDictionary<string, string> JSON_URL_PARAMS => new() { ["act1"] = "/item/shop/list", ["act2"] = "/unity/shop" };

    [Callable]
    public void GoHome() => Open("home/home");

    [Callable]
    public void Open(string path) => Controller.LoadUrl(NetworkManager.GetUri(path));

    [Callable]
    public void OpenTerms() => Controller.LoadUrl(NetworkManager.GetUri("help/termsof_use", new OrderedDictionary<string, string>
    {
        ["skip"] = "true",
        ["cur"] = SystemData.GetInitialCurrency(),
        ["sub_ln"] = SystemData.GetLocale(),
    }));

    [Callable]
    public void OpenPasswordForm() => Controller.LoadUrl(NetworkManager.GetUri("user/password_form", isSecure: true));

    [Callable]
    public void OpenCommercialNotice()
    {
        // OpenAddress is reached only with an address that passes the web check. Both failures end
        // in the same warning, which leaves out the query.
        string address = _reply?["SpecifiedCommercialUrl"] ?? "";
        if (!NetworkUtility.IsWebAddress(address) || !Application.OpenAddress(address))
            World.Log.Warning($"'{NetworkUtility.RemoveQuery(address)}' can't be opened outside of the game");
    }

    protected override void OnStart()
    {
        PurchaseManager.setShopSceneFlg(true);
        Controller.SetContentArea(spread: false, withAnimation: true);
        Controller.OnBackPressed += GoHome;
        Controller.StartProcessing();
        // Setup is skipped when the manager already has it, while the item list is initialized at
        // each start of a page.
        if (!PurchaseManager.getInitializeFlg())
            PurchaseManager.Initialize();
        PurchaseManager.initializeItemList();
        StartRoutine(Load());
    }

    protected override void OnDestroyed() => PurchaseManager.setShopSceneFlg(false);

    /// <summary>
    /// Must call AddPack for every pack, in the reply's order. Load calls it after setting the
    /// reply and the dialogs, on which the panels depend.
    /// </summary>
    private protected abstract void Show(ShopReply reply);

    /// <summary>Makes the panel of the next pack.</summary>
    private protected SceneObject AddPack(string template, SceneObject parent, ShopReply reply, int index)
    {
        var panel = World.Templates.Copy(template, parent).Get<PackPanel>()!;
        // The dialogs are looked up at the click, not here.
        panel.Show(reply, reply.Packs[index], () => _dialogs!.DialogSequenceAD(index));
        _panels.Add(panel);
        return panel.Object;
    }

    IEnumerator<Wait> Load()
    {
        var request = ServerRequest.Get(Mode, NetworkManager.GetUri(JSON_URL, JSON_URL_PARAMS), timeOut: Timeout);
        yield return Wait.Until(request);
        // Null stands for a request that failed as well as for a reply that was refused or can't
        // be used.
        _reply = request.TryReadJson(out var json) ? ShopReply.Read(json) : null;
        if (_reply == null)
        {
            // A canceled request ends the routine without reporting an error.
            if (request.Outcome != RequestOutcome.Canceled)
                Controller.OnError(request.Outcome);
            yield break;
        }

        AudioManager.Play(_reply["yorb_bgm"], -1);
        _dialogs = new PurchaseDialogs(_reply, [AGE_VAL_U15, AGE_VAL_U18, AGE_VAL_O18]);
        Show(_reply);
        if (!WaitsForPictures)
            Controller.EndProcessing();
        yield return Wait.All(LoadImage(_reply.Packs));
        if (WaitsForPictures)
            Controller.EndProcessing();
    }

    /// <summary>Loads the packs' pictures. One that can't be had leaves its place as the template has it.</summary>
    IEnumerator<Wait> LoadImage(IReadOnlyList<Pack> packs)
    {
        // All downloads are started before the first is waited for, two for each pack: 3 packs
        // make 6 entries.
        List<(ServerRequest Request, string Path, Image Image)> open = [];
        for (int i = 0; i < packs.Count; i++)
        {
            Ask($"chara{i}", $"img/{packs[i].Background}", _panels[i].Image_Character);
            Ask($"crystal{i}", $"img/{packs[i].Crystal}", _panels[i].Image_Crystal);
        }

        while (open.Count > 0)
        {
            yield return Wait.Seconds(0.1f);
            // TryTake sets the picture while it tests, so each pass shows what has arrived and
            // keeps the rest for the next, 0.1 seconds later. Without packs the loop never runs.
            open.RemoveAll(static picture => TryTake(picture.Request, picture.Path, picture.Image));
        }

        void Ask(string mode, string path, Image image) =>
            open.Add((ServerRequest.Get(mode, NetworkManager.GetBaseServer(isSecure: false) + path, timeOut: Timeout), path, image));
    }

    /// <summary>
    /// True also when a completed download gave no picture; otherwise LoadImage would go on asking
    /// for it without end.
    /// </summary>
    static bool TryTake(ServerRequest request, string path, Image image)
    {
        if (!request.IsCompleted)
            return false;
        image.sprite = request.ReadPicture(path) ?? image.sprite;
        return true;
    }
}
