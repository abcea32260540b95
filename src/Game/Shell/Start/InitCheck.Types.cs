/*
 * Keeps the progress of the two start checks in one Memory object taken from the current World, so
 * the static members here hold no values of their own. Init reports through InitState and Check
 * through CheckState; other classes can read both but set neither.
 */
namespace Orvo.Core;

using Orvo.Network;

/// <summary>Knows how far the checks are, and what they remember.</summary>
public static partial class InitCheck
{
    public enum InitCheckState
    {
        TIMEOUT = -9,
        FILE_ERROR = -2,
        DOWNLOAD_ERROR = -1,
        NO_ACCESS = 0,
        DOWNLOADING = 1,
        DOWNLOADED = 2,
        CACHEING = 3,
        CACHED = 4,
        FILE_SAVED = 5,
        FINISHED = 6,
    }

    public static InitCheckState InitState { get => State.InitState; private set => State.InitState = value; }

    /// <summary>
    /// Check goes on to save the check file only if CacheAllAssetBundle leaves CACHED here.
    /// </summary>
    public static InitCheckState CheckState { get => State.CheckState; private set => State.CheckState = value; }

    /// <summary>The number of bundles to fetch.</summary>
    public static int AbTotalNum => State.AbTotalNum;

    public static int AbDownloadedNum => State.AbDownloadedNum;

    /// <summary>The name of the file that is being fetched now.</summary>
    public static string AbDownloadFileName => State.AbDownloadFileName;

    static Memory State => World.The<Memory>();

    static NetworkManagerSecured Queue => NetworkManagerSecured.Instance;

    static Log Log => World.Current.Log;

    sealed class Memory
    {
        /// <summary>
        /// Init compares its own number with this one, and leaves InitState alone once ResetParam
        /// or a newer request has changed it.
        /// </summary>
        public int RequestCheckID { get; set; }
        public int RequestSvnInfoID { get; set; }
        public InitCheckState InitState { get; set; }
        public InitCheckState CheckState { get; set; }
        public InitCheckState SvninfoState { get; set; }
        public bool NeedCheck { get; set; }
        public int AbTotalNum { get; set; }
        public int AbDownloadedNum { get; set; }
        public string AbDownloadFileName { get; set; } = "";
    }
}
