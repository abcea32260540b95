namespace Orvo.WarshipCombat;

using Orvo.AssetBundles;

/// <summary>Gives the image beside it a picture from the server. It is empty until that has come, and stays so when there is none.</summary>
public sealed class BundledImage : Component
{
    /// <summary>Seconds after which a picture is given up.</summary>
    const int Timeout = 300;

    string _address = "";
    AssetLoad<Picture>? _load;

    Image Image => field ??= Object.Get<Image>()!;

    /// <summary>Shows the picture of an address. One that could not be had is asked for again.</summary>
    public void setImage(string address)
    {
        if (address == _address && (_load != null || Image.enabled))
            return;
        _address = address;
        _load = address.Length > 0 ? AssetLoader.Load<Picture>(address, Timeout) : null;
        Image.enabled = false;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (_load is not { IsCompleted: true })
            return;
        Image.sprite = _load.Asset;
        Image.enabled = _load.Asset != null;
        _load = null;
    }
}
