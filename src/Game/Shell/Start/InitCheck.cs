namespace Orvo.Core;

using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Localizations;
using Orvo.Network;

/// <summary>
/// Asks the server at the start for its check file: where everything is, and which bundles there are. The copy that is kept
/// tells what this machine has fetched in full. This file: the two checks.
/// </summary>
public static partial class InitCheck
{
    // Checks are lists of some thousand bundles at most.
    const int LongestCheckFile = 8 << 20;

    static string InitUrl =>
        $"{Queue.GetBaseServer(isSecure: true)}api/init/check_unity?d={AssetBundleManager.Platform}&ln={SystemData.GetLanguage()}&v={SystemData.Version}";

    /// <summary>The address for the loader, whom the server can tell from the others.</summary>
    static string CheckUrl => $"{InitUrl}&l=1";

    /// <summary>Asks where the servers are, and finds out whether the bundles for the title have ever been fetched.</summary>
    public static IEnumerator<Wait> Init()
    {
        ResetParam();
        InitState = InitCheckState.DOWNLOADING;
        AssetBundleManager.SetAssetBundleVersionList(LocalCheckFile["asset_data"]); // screens need their bundles before the server answers
        int id = GetCheckFile(InitUrl);
        try
        {
            while (IsDownloading(id))
                yield return Wait.Step;
            if (id != State.RequestCheckID || TakeCheckFile(id, out string _) is not { } file)
                yield break;

            InitState = InitCheckState.DOWNLOADED;
            SetNetworkManager(file);
            int kept = GetAssetVerFromDict(LocalCheckFile); // an older one than was fetched last, if that could not be saved
            if (kept == 0 || kept != AssetVer || FindMissingSounds(LocalCheckFile).Count > 0)
                AssetVer = GetAssetVerFromDict(file) == MaintenanceVersion ? MaintenanceVersion : 0;
            InitState = InitCheckState.FINISHED;
        }
        finally
        {
            // Also when it ends with the screen that has started it: the next title must not wait for it.
            if (id == State.RequestCheckID && InitState != InitCheckState.FINISHED)
                InitState = InitCheckState.DOWNLOAD_ERROR;
        }
    }

    /// <summary>Fetches the bundles that the title needs and that are new. Only when all of them are there, the check file is kept.</summary>
    public static IEnumerator<Wait> Check()
    {
        ResetParam();
        CheckState = InitCheckState.DOWNLOADING;
        int id = GetCheckFile(CheckUrl);
        while (IsDownloading(id))
            yield return Wait.Step;
        if (TakeCheckFile(id, out string text) is not { } file)
        {
            CheckState = InitCheckState.DOWNLOAD_ERROR;
            Controller.OnError(Controller.ErrorType.NetworkCommunication);
            yield break;
        }

        CheckState = InitCheckState.DOWNLOADED;
        yield return Wait.All(CacheAllAssetBundle(LocalCheckFile, file));
        if (CheckState != InitCheckState.CACHED)
        {
            Controller.OnError(Controller.ErrorType.NetworkCommunication);
            yield break;
        }

        string? lockedFolder = !SetLocalFile(LocalCheckFilePath, text) ? StoragePath
            : FindMissingSounds(file).Count > 0 ? AssetBundleManager.CachePath // the next start will fetch them again
            : null;
        if (lockedFolder != null)
            AlertDialog.ShowError(LocalizationManager.Instance.GetValue("START_READ_ONLY_FOLDER").Fill(lockedFolder));

        // Last: whoever is stopped before this comes here again.
        AssetVer = GetAssetVerFromDict(file);
        AssetBundleManager.SetAssetBundleVersionList(file["asset_data"]);
        SetNetworkManager(file);
        CheckState = InitCheckState.FINISHED;
    }

    /// <summary>Gives up what is under way.</summary>
    public static void ResetParam()
    {
        State.AbTotalNum = 0;
        State.AbDownloadedNum = 0;
        State.AbDownloadFileName = "";
        if (InitState == InitCheckState.DOWNLOADING)
            InitState = InitCheckState.DOWNLOAD_ERROR; // whoever waits for it must not wait for ever
        Queue.Release(State.RequestCheckID);
        Queue.Release(State.RequestSvnInfoID);
        State.RequestCheckID = State.RequestSvnInfoID = 0;
        NetworkManager.ResetAllRequest();
        AssetBundleManager.ReleaseAll();
    }

    /// <summary>Begins anew, for developers who open a screen without the title.</summary>
    public static void InitDebug() => ResetParam();

    static bool IsDownloading(int id) => Queue.GetStatus(id) == NetworkManagerSecured.StatusType.Busy;

    /// <returns>The number of the request.</returns>
    static int GetCheckFile(string url)
    {
        if (SystemData.GetUserId() is { Length: > 0 } user)
            url = NetworkUtility.AddQuery(url, new Dictionary<string, string> { ["id"] = user });
        State.AbDownloadFileName = Path.GetFileName(NetworkUtility.RemoveQuery(url));
        return State.RequestCheckID = Queue.Request(url, autoRelease: false);
    }

    /// <returns>Null when the server has sent no check file.</returns>
    static Json? TakeCheckFile(int id, out string text)
    {
        var reply = Queue.GetStatus(id) == NetworkManagerSecured.StatusType.Success ? Queue.GetWww(id)!.Reply : null;
        Queue.Release(id);
        var file = reply?.ReadObject(LongestCheckFile);
        text = file == null ? "" : reply!.Text;
        if (file == null)
            Log.Warning(reply == null ? "Failed to download asset bundle file list." : "failed to deserialize dlJson.");
        return file;
    }
}
