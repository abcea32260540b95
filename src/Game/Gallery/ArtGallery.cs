/*
 * Lays out the catalog's groups as lines of up to four pictures and opens a close-up for a chosen
 * one. ShowGroups reads the chosen tab, cuts its groups into lines and has Fill dress each line
 * when the list asks for it. A tap and a typed id both end in Show, and all pictures go through
 * Put, which decides on the frame and the cut.
 */
namespace Orvo.Gallery;

using Orvo.Art;

/// <summary>The page of all pictures, under headings. One that is tapped, or whose id is typed, is shown large, and small on every battle site.</summary>
public sealed class ArtGallery : Component
{
    const int PerLine = 4;

    public List lines = null!;
    public Scroll scroll = null!;
    public SceneObject tabs = null!, closeUp = null!, large = null!, sites = null!;
    public Text title = null!, details = null!;

    protected override void OnStart() => ShowGroups();

    [Callable]
    public void ShowTab(bool isChosen)
    {
        // Only the call for a tab that is turned on counts; a call with false must not close the
        // picture or rebuild the list.
        if (!isChosen)
            return;
        Close();
        ShowGroups();
    }

    [Callable]
    public void ShowId(string id) => Show(PictureCatalog.Find(id.Trim()) ?? new("card/back", "No such picture", "Ids have letters, digits, - and _", 0));

    [Callable]
    public void Close() => closeUp.IsActive = false;

    void ShowGroups()
    {
        // With no tab on, or one of another name, the cards are grouped by family.
        var groups = tabs.Children.FirstOrDefault(tab => tab.Get<Toggle>()!.isOn)?.Name switch
        {
            "Side" => PictureCatalog.CardsBySide,
            "Rarity" => PictureCatalog.CardsByRarity,
            "Other" => PictureCatalog.Others,
            _ => PictureCatalog.CardsByFamily,
        };
        // A group of 10 entries gives lines of 4, 4 and 2; only the first carries the heading,
        // with the count of the whole group.
        var all = groups.SelectMany(group => group.Entries.Chunk(PerLine)
            .Select((entries, i) => (Heading: i == 0 ? $"{group.Heading} · {group.Entries.Count}" : null, Entries: entries))).ToArray();
        lines.Show(all.Length, (number, line) => Fill(line, all[number].Heading, all[number].Entries));
        scroll.Offset = default;
    }

    void Fill(SceneObject line, string? heading, PictureCatalog.Entry[] entries)
    {
        line.Find("Heading")!.IsActive = heading != null;
        line.SetText("Heading/Text", heading ?? "");
        for (int i = 0; i < PerLine; i++)
        {
            var place = line.Find($"Places/Place{i + 1}")!;
            // The last line of a group can be short; its spare places are hidden and otherwise
            // left as they are.
            place.IsActive = i < entries.Length;
            if (i >= entries.Length)
                continue;
            var entry = entries[i];
            Put(entry, place);
            place.SetText("Name", entry.Name);
            var tapped = place.Get<Button>()!.onClick;
            // A line can be filled again with other entries, so the old handler has to go first,
            // or one tap would show both.
            tapped.Clear();
            tapped.Add(() => Show(entry));
        }
    }

    void Show(PictureCatalog.Entry entry)
    {
        closeUp.IsActive = true;
        title.text = entry.Name;
        details.text = entry.Details;
        Put(entry, large);
        sites.IsActive = entry.Rarity > 0;
        // Zip pairs sites and backgrounds by position and stops at the shorter of the two, so
        // their order must agree.
        foreach (var (site, path) in sites.Children.Zip(PictureCatalog.Sites))
        {
            site.Get<Image>()!.sprite = World.The<Pictures>()[path];
            Put(entry, site.Find("Card")!);
        }
    }

    static void Put(PictureCatalog.Entry entry, SceneObject place)
    {
        var pictures = World.The<Pictures>();
        var picture = place.Find<Image>("Picture")!;
        var frame = place.Find<Image>("Frame")!;
        picture.sprite = pictures[entry.Path];
        // A card has a rarity and a picture of exactly 7 to 10: 350 by 500 passes, as both
        // products are 3500. Whole numbers avoid rounding.
        bool isCard = entry.Rarity > 0 && picture.sprite!.Size.Width * 10 == picture.sprite.Size.Height * 7;
        picture.cut = isCard ? 5 : 0;
        frame.Object.IsActive = isCard;
        if (isCard)
            frame.sprite = pictures[$"ui/card-{entry.Rarity}"];
    }
}
