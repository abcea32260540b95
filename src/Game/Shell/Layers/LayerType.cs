namespace Orvo.Shell;

/// <summary>The layers of the shell above the content.</summary>
public enum LayerType
{
    Root = -1,
    ContentOverlay = 0,
    Menus = 2000,
    Chat = 2500,
    HeaderAndFooter = 3000,
    DialogBottom = 6000,
    DialogTop = 7000,
    DebugMenu = 7500,
    Express = 8000,
    Web = 10000,
}
