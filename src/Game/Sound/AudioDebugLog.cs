namespace Ixtrel;

using System.Diagnostics;

partial class AudioManager
{
    /// <summary>Tells sound designers why something was not heard. Off unless somebody switches it on in a debug build.</summary>
    internal sealed class AudioDebugLog(Log log)
    {
        public bool isActive { get; set; }

        public bool IsEnable() =>
#if DEBUG
            isActive;
#else
            false;
#endif

        // The parts are only joined when somebody reads them: plays must not leave garbage.
        public void Log(params ReadOnlySpan<string?> message)
        {
            if (IsEnable())
                log.Note("audio", string.Concat(message));
        }

        public void LogWarning(params ReadOnlySpan<string?> message)
        {
            if (IsEnable())
                log.Warning(string.Concat(message));
        }

        public void LogError(params ReadOnlySpan<string?> message)
        {
            if (IsEnable())
                log.Error(string.Concat(message));
        }

        public void Break()
        {
            if (IsEnable())
                Debugger.Break();
        }
    }
}
