namespace Orvo.AssetBundles;

using Orvo.Network;

/// <summary>A bundle in use: read from its copy on this machine, else downloaded. Other threads read, check and write the files.</summary>
sealed class AssetBundleData
{
    readonly string _name, _crc;

    /// <summary>The number of the request that downloads it; 0 as long as there is none.</summary>
    int _id;
    bool _isClosed;

    public AssetBundleData(string name, string url, int timeOut, string crc)
    {
        _name = name;
        _crc = crc;
        var files = new BundleFiles();
        Run(() => files.Read(name, crc), copy =>
        {
            if (copy != null)
                Finish(copy);
            else if (!_isClosed)
                Download(url, timeOut);
        });
    }

    public AssetBundleManager.Status Status { get; private set; } = AssetBundleManager.Status.Access;

    /// <summary>The bundle. Null until it is finished, and when the server has sent something else.</summary>
    public AssetBundle? Bundle { get; private set; }

    public bool IsDownloading => _id != 0;

    static NetworkManagerSecured Queue => NetworkManagerSecured.Instance;

    public void Close()
    {
        _isClosed = true;
        Queue.Release(_id);
    }

    void Download(string url, int timeOut) => _id = Queue.Request(
        url,
        autoRelease: false,
        onSuccess: Keep,
        onError: _ => Status = AssetBundleManager.Status.Error,
        onTimeOut: _ => Status = AssetBundleManager.Status.TimeOut,
        timeOut: timeOut);

    /// <summary>
    /// Writes a copy of what was downloaded. The bundle counts as finished only when there is one: a start that is cut off must not
    /// take it for kept.
    /// </summary>
    void Keep(int id, HttpExchange download)
    {
        byte[] bytes = download.Reply!.Bytes;
        Queue.Release(id);
        var files = new BundleFiles();
        Run(() => files.Keep(_name, _crc, bytes), Finish);
    }

    /// <summary>Works on another thread. Screens wait for the result, so there is one also when that fails.</summary>
    void Run(Func<AssetBundle?> work, Action<AssetBundle?> done) => World.Current.Jobs.Run(work, done, failure =>
    {
        World.Current.Log.Error($"The bundle {_name} can't be read", failure);
        done(null);
    });

    void Finish(AssetBundle? bundle)
    {
        Bundle = bundle;
        Status = AssetBundleManager.Status.Finished;
    }
}
