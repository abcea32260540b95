namespace Orvo.Editors;

using Orvo.Network;

static class EditorExit
{
    /// <summary>Leaves for the page that a callback names. Without a usable one the way leads home, so that nobody is shut in.</summary>
    public static void To(string callback)
    {
        Controller.SetContentArea(spread: false, withAnimation: true);
        if (NetworkUtility.IsWebAddress(callback) || callback.StartsWith("vazidav://", StringComparison.Ordinal))
            Controller.LoadUrl(callback);
        else
            Controller.LoadScene("Home");
    }
}
