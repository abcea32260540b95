namespace Orvo.Network;

/// <summary>Loads pictures that the server sends as they are, without a bundle: banners and the like.</summary>
public static class ServerPicture
{
    /// <param name="show">Gets the picture. It is never called when there is none: what is shown until then stays.</param>
    public static void Load(string address, Action<Picture> show) => NetworkManagerSecured.Instance.Request(address, onSuccess: (_, www) =>
    {
        if (StoredPicture.From(NetworkUtility.RemoveQuery(address), www.Reply!.Bytes) is { } picture)
            show(picture);
    });
}
