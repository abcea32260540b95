/*
 * Builds the server's shared state once, for Dispatcher and the calls to work with. The
 * constructor copies the options first and then makes parts out of earlier ones, so the order of
 * its lines matters. Content tables are read when Read is first asked for them and then kept in
 * memory. Dispatcher finds the routes, the accounts, the forced replies and the stop signal here.
 */
namespace Orvo.Server;

using System.Collections.Concurrent;

/// <summary>Everything that handlers work with: the tables, the players, the guild, and what is served.</summary>
sealed class GameWorld : IDisposable
{
    readonly string _assets;
    readonly ConcurrentDictionary<string, Table> _tables = new();

    public GameWorld(ServerOptions options)
    {
        // Comes before the rest because Read and the paths below are built on it.
        _assets = options.AssetsFolder;
        Clock = options.Clock;
        HasPrologue = options.HasPrologue;
        ShowsDemo = options.ShowsDemo;
        Log = options.Log;
        Requests = options.Requests;
        Inquiries = new Inquiries(Path.Combine(options.DataFolder, "inquiries.txt"));
        Dice = new Dice(options.Seed);
        Cards = new CardCatalog(_assets);
        Accounts = new Accounts(options.DataFolder, Cards, Log);
        // Dice of its own: its talk must not change what is drawn
        Guild = new Guild(options.DataFolder, Read("guild").Rows, Read("remarks").Rows, Clock, new Dice(options.Seed), Log);
        Pages = new PageTemplates(Path.Combine(_assets, "Pages"), new Icons(Path.Combine(_assets, "Art", "shapes")));
        Words = new Words(Path.Combine(_assets, "Pages", "words"));
        // Areas is already filled, since property initializers run before the constructor's body.
        Routes = Routes.Of(Areas);
        Deeds = new Deeds(Read("goals"), Clock);
        // A key that occurs twice in the table makes the construction throw.
        Phrases = Read("phrases").Rows.ToDictionary(row => row["key"]);
        FindPicture = options.FindPicture;
        // Hands out this world half-built: Bundles and Cipher are still null here, so what
        // ShippedBundles reads at this point has to be assigned above.
        Bundles = new BundleCatalog(new ShippedBundles(this, options).All());
        Cipher = Cipher.Load(Path.Combine(_assets, "Prefab", "Network", "GoosefishConstantData.xml"));
    }

    public IReadOnlyList<Area> Areas { get; } = AllAreas.Create();

    public Routes Routes { get; }

    public Words Words { get; }

    public bool HasPrologue { get; }

    public bool ShowsDemo { get; }

    public TimeProvider Clock { get; }

    public Action<string> Log { get; }

    public Action<string> Requests { get; }

    public Dice Dice { get; }

    public CardCatalog Cards { get; }

    public Accounts Accounts { get; }

    public Guild Guild { get; }

    public Inquiries Inquiries { get; }

    public Deeds Deeds { get; }

    /// <summary>The guild chat's ready-made phrases by their key.</summary>
    public IReadOnlyDictionary<string, Table.Row> Phrases { get; }

    public Switches Switches { get; } = new();

    public Func<string, byte[]?> FindPicture { get; }

    public BundleCatalog Bundles { get; }

    public PageTemplates Pages { get; }

    public Cipher Cipher { get; }

    /// <summary>The client's own screens, by name.</summary>
    public IEnumerable<string> Scenes => Directory.EnumerateFiles(Path.Combine(_assets, "Scene"), "*.xml")
        .Select(static file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    public ForcedReplies Forced { get; } = new();

    /// <summary>
    /// Dispatcher links this with the request's own token, so cancelling it ends answers that are
    /// still held back.
    /// </summary>
    public CancellationTokenSource Stopping { get; } = new();

    /// <summary>A table of the server's own content.</summary>
    public Table Read(string name) => _tables.GetOrAdd(name, _ => Table.Read(Path.Combine(_assets, "Server", name + ".tsv")));

    /// <summary>
    /// Cancels nothing, and reading Stopping.Token afterwards throws, so requests have to be over
    /// by then.
    /// </summary>
    public void Dispose() => Stopping.Dispose();
}
