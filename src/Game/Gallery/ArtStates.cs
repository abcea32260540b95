/*
 * Shows lists of catalog pictures as gallery states, which differ only in the list that they hand
 * to Show. Show copies the page, fills its list and lets the input field put one more picture in
 * front. The pictures are made as places are filled and kept by path for as long as the page
 * lives.
 */
namespace Orvo.Gallery;

using Orvo.Art;
using Orvo.Engine;
using Orvo.Host;
using SkiaSharp;

/// <summary>Every picture that the game draws. The field shows any other card first.</summary>
static class ArtStates
{
    [State("Art/Cards by family")]
    static IEnumerator<Wait> ByFamily(Stage stage) => Show(stage, PictureCatalog.CardsByFamily);

    [State("Art/Cards by rarity")]
    static IEnumerator<Wait> ByRarity(Stage stage) => Show(stage, PictureCatalog.CardsByRarity);

    [State("Art/Cards by side")]
    static IEnumerator<Wait> BySide(Stage stage) => Show(stage, PictureCatalog.CardsBySide);

    [State("Art/Everything else")]
    static IEnumerator<Wait> Others(Stage stage) => Show(stage, PictureCatalog.Others);

    static IEnumerator<Wait> Show(Stage stage, IReadOnlyList<string> paths)
    {
        var store = new PictureStore(ProgramFolders.Art, kept: ProgramFolders.Art);
        var pictures = new Dictionary<string, Picture>();
        var page = stage.Copy("Prefab/Gallery/Art");

        // Filling a place again, or submitting another id, reuses the picture already made for
        // that path.
        void List(IReadOnlyList<string> shown) => page.Find<List>()!.Show(shown.Count, (index, place) =>
        {
            if (!pictures.TryGetValue(shown[index], out var picture))
                pictures.Add(shown[index], picture = Load(store, shown[index]));
            place.Get<Image>()!.sprite = picture;
        });

        List(paths);
        // The submitted picture comes before the whole list, not in place of it; an empty id
        // brings back the plain list.
        page.Find<InputField>()!.onSubmit.Add(id => List(id == "" ? paths : [PictureCatalog.PathOf(id), .. paths]));
        yield return Wait.Step;
    }

    /// <summary>Drawn when it comes into view.</summary>
    static StoredPicture Load(PictureStore store, string path) =>
        new(path, PictureCatalog.SizeOf(path), () => SKBitmap.Decode(store.Find(path)));
}
