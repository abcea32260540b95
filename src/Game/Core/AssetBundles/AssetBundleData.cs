namespace Orvo.AssetBundles;

using Orvo.Network;

/// <summary>A bundle in use: a copy from this machine, or a download.</summary>
sealed class AssetBundleData
{
    readonly int _id;
    AssetBundle? _bundle;
    bool _isRead;

    public AssetBundleData(AssetBundle copy) => (_bundle, _isRead) = (copy, true);

    /// <param name="id">The request.</param>
    public AssetBundleData(int id) => _id = id;

    public AssetBundleManager.Status Status => _isRead ? AssetBundleManager.Status.Finished : NetworkManagerSecured.Instance.GetStatus(_id) switch
    {
        NetworkManagerSecured.StatusType.Busy => AssetBundleManager.Status.Access,
        NetworkManagerSecured.StatusType.Error => AssetBundleManager.Status.Error,
        NetworkManagerSecured.StatusType.TimeOut => AssetBundleManager.Status.TimeOut,
        NetworkManagerSecured.StatusType.Success => AssetBundleManager.Status.Finished,
        _ => AssetBundleManager.Status.NoAccess,
    };

    /// <summary>Null until it is finished, and when the server has sent something else.</summary>
    public AssetBundle? Bundle
    {
        get
        {
            if (!_isRead && Status == AssetBundleManager.Status.Finished)
            {
                _bundle = AssetBundle.Read(NetworkManagerSecured.Instance.GetWww(_id)!.Reply!.Bytes);
                _isRead = true;
            }

            return _bundle;
        }
    }

    public void Close()
    {
        if (_id != 0)
            NetworkManagerSecured.Instance.Release(_id);
    }
}
