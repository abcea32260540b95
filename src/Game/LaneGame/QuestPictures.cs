namespace Orvo.Quest;

using Orvo.AssetBundles;
using Orvo.Network;

/// <summary>Fetches the pictures of a game, all at once. A card without its picture gets a silhouette, and the scenery stays the template's.</summary>
static class QuestPictures
{
    public static IEnumerator<Wait> ApplyTextures(List<QuestCardView> cards, QuestBackground background, Image scenery)
    {
        var silhouette = World.The<Pictures>()["editor/no-picture"];
        foreach (var view in cards)
            view.Image = silhouette;
        var loads = cards.Where(static view => view.Card.TexturePath.Length > 0)
            .Select(static view => (View: view, Load: AssetLoader.Load<Picture>(view.Card.TexturePath))).ToList();
        yield return Wait.All(ApplyBackgroundTexture(background, scenery));
        foreach (var (view, load) in loads)
        {
            if (!load.IsCompleted)
                yield return Wait.Until(load);
            view.Image = load.Asset ?? silhouette;
        }
    }

    static IEnumerator<Wait> ApplyBackgroundTexture(QuestBackground background, Image scenery)
    {
        if (background.BuiltIn is { } name)
        {
            if (name.Length > 0)
                scenery.sprite = World.The<Pictures>()[name];
        }
        else if (background.Path is { Length: > 0 } address)
        {
            var request = ServerRequest.Get(address, address);
            if (!request.IsCompleted)
                yield return Wait.Until(request);
            scenery.sprite = request.ReadPicture(NetworkUtility.RemoveQuery(address)) ?? scenery.sprite;
        }

        scenery.enabled = true; // not before, since both sides of a wide window show at once what is here
    }
}
