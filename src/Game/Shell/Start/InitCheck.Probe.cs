namespace Orvo.Core;

using Orvo.Network;

/// <summary>Asks in short whether there are new bundles: the server tells only their version.</summary>
public static partial class InitCheck
{
    /// <summary>The seconds after which the question is given up.</summary>
    const int defaultTimeOut = 30;

    public static InitCheckState SvninfoState { get => State.SvninfoState; private set => State.SvninfoState = value; }

    /// <summary>Whether the last probe has found that a <see cref="Check"/> is due.</summary>
    public static bool NeedCheck { get => State.NeedCheck; private set => State.NeedCheck = value; }

    static string SvninfoUrl => $"{Queue.GetBaseServer(isSecure: true)}api/native/svninfo";

    /// <summary>Asks the server for the version. The player hears of no failure.</summary>
    public static IEnumerator<Wait> CheckSvninfo()
    {
        ResetParam();
        SvninfoState = InitCheckState.DOWNLOADING;
        NeedCheck = false;
        int id = State.RequestSvnInfoID = Queue.Request(SvninfoUrl, autoRelease: false, timeOut: defaultTimeOut);
        while (IsDownloading(id))
            yield return Wait.Step;

        SvninfoState = Queue.GetStatus(id) switch
        {
            NetworkManagerSecured.StatusType.Success => InitCheckState.DOWNLOADED,
            NetworkManagerSecured.StatusType.TimeOut => InitCheckState.TIMEOUT,
            _ => InitCheckState.DOWNLOAD_ERROR,
        };
        if (SvninfoState == InitCheckState.DOWNLOADED)
            TakeVersion(Queue.GetWww(id)!.Reply!.Text);
        else
            Log.Warning($"Failed to download svninfo file. url:{SvninfoUrl}");
        Queue.Release(id);
    }

    static void TakeVersion(string text)
    {
        if (text.ParseInt() is { } version)
            NeedCheck = AssetVer < 1 || AssetVer < version;
        else
            Log.Warning($"Failed to parse svninfo. {text}");
    }
}
