namespace Orvo.Core;

using Orvo.Engine;

/// <summary>Asks the server at the start where everything is, and which files are new.</summary>
public static class InitCheck
{
    public static IEnumerator<Wait> Init()
    {
        yield break;
    }
}
