namespace Orvo.Shell;

using Orvo.Controllers.ButtonSetting;
using Orvo.Controllers.Slidable;
using Orvo.Opening;

/// <summary>Keeps the bars and the menus, and the layers that hold them.</summary>
public partial class Controller
{
    public ControllerLayer layerRoot = null!;
    public Template header = null!, headerSlim = null!, footer = null!, footerSlim = null!;
    public Template menuGlobal = null!, menuAlly = null!, menuCard = null!, menuExplore = null!;

    readonly Dictionary<LayerType, ControllerLayer> _layers = [];
    readonly Dictionary<MenuType, SlidableMenu> _menus = [];
    readonly Dictionary<HeaderAndFooterType, SlidableHeaderAndFooter> _headerAndFooters = [];
    DeviceType _device;
    bool _isPrologue;
    MenuType _menu = MenuType.Deactive;
    ContentHeightFactors _heightFactors;

    /// <summary>The screen that is shown has taken the room of the bars.</summary>
    bool _isWholeScreenTaken;

    public static SlidableHeaderAndFooter? Header => Instance?.HeaderBar;

    public static SlidableHeaderAndFooter? Footer => Instance?.FooterBar;

    /// <summary>Whether the story before the game is shown. Nothing leads away from it, so it has no bars, and the back key can only end the program.</summary>
    public static bool IsPrologue
    {
        get => Instance?._isPrologue ?? false;
        set
        {
            if (Instance is { } shell)
                shell._isPrologue = value;
        }
    }

    /// <summary>Whether the bars are away, or going.</summary>
    public static bool IsContentAreaSpread => IsAway(Header) || IsAway(Footer);

    /// <summary>Shows the bars or not. When it is spread, the content takes the room of the header and footer too.</summary>
    public static void SetContentArea(bool spread, bool withAnimation)
    {
        if (Instance is not { } shell)
            return;
        if (shell._content == ContentType.Web)
            shell._isWholeScreenTaken = false; // from now on the page decides
        shell.Spread(spread, withAnimation);
    }

    /// <summary>Gives the room of the bars to the screen that is shown. When something else is, they come back: without them nobody finds home.</summary>
    public static void TakeWholeScreen(bool withAnimation)
    {
        if (Instance is not { } shell)
            return;
        shell._isWholeScreenTaken = true;
        shell.Spread(spread: true, withAnimation);
    }

    /// <summary>Opens a menu. The one that is open closes, also when it is asked for again.</summary>
    public static void SetMenu(MenuType menu) => Instance?.OpenMenu(menu);

    /// <summary>Puts both bars to rest, when one has arrived.</summary>
    internal static void RestBars(bool spread) => Instance?.Spread(spread, withAnimation: false);

    public static SlidableMenu? GetMenu(MenuType menuType) => Instance?._menus.GetValueOrDefault(menuType);

    SlidableHeaderAndFooter HeaderBar => _headerAndFooters[HeaderAndFooterType.Header];

    SlidableHeaderAndFooter FooterBar => _headerAndFooters[HeaderAndFooterType.Footer];

    IEnumerable<StateType> Panels => [HeaderBar.State, FooterBar.State, _chatWindow.State, .. _menus.Values.Select(static menu => menu.State)];

    static bool IsAway(SlidableHeaderAndFooter? bar) => bar?.State is StateType.Closing or StateType.Closed;

    void FindLayers()
    {
        foreach (var layer in layerRoot.Object.Children.Select(static child => child.Get<ControllerLayer>()!))
            _layers[layer.Layer] = layer;
    }

    void ChooseDevice()
    {
        var screen = World.The<Display>().Layout.Area;
        float dpi = SysdataPlugin.Instance.GetScreenDpi();
        _device = DeviceOf(screen.Width, screen.Height, dpi, thresholdInchTablet);
        World.The<Input>().DragThreshold = Math.Max(5, (int)(threshodInchDrag * dpi));
    }

    /// <param name="dpi">The dots per inch. 0 when the screen doesn't tell.</param>
    internal static DeviceType DeviceOf(int width, int height, float dpi, float inches)
    {
        bool isWide = width / (float)height > 0.75f;
        bool isLarge = dpi > 0 && ((float)width * width + (float)height * height) / (dpi * dpi) >= inches * inches;
        return isWide || isLarge ? DeviceType.Tablet : DeviceType.Phone;
    }

    void CreateHeaderAndFooter()
    {
        bool isSlim = _device == DeviceType.Tablet;
        _headerAndFooters[HeaderAndFooterType.Header] = Place<SlidableHeaderAndFooter>(isSlim ? headerSlim : header, LayerType.HeaderAndFooter);
        _headerAndFooters[HeaderAndFooterType.Footer] = Place<SlidableHeaderAndFooter>(isSlim ? footerSlim : footer, LayerType.HeaderAndFooter);
    }

    void CreateMenus()
    {
        _menus[MenuType.Global] = Place<SlidableMenu>(menuGlobal, LayerType.Menus);
        _menus[MenuType.Ally] = Place<SlidableMenu>(menuAlly, LayerType.Menus);
        _menus[MenuType.Card] = Place<SlidableMenu>(menuCard, LayerType.Menus);
        _menus[MenuType.Explore] = Place<SlidableMenu>(menuExplore, LayerType.Menus);
    }

    /// <summary>
    /// Makes a panel from its template. A broken file gives a placeholder, which then stands in as an empty panel: the rest of the
    /// shell goes on.
    /// </summary>
    T Place<T>(Template template, LayerType layer) where T : Component, new()
    {
        var panel = template.Copy(_layers[layer].Object);
        if (panel.Get<T>() is { } whole)
            return whole;
        panel.Get<Canvas>()?.Destroy(); // it would lie below the layers
        return panel.Add<T>();
    }

    bool IsGlobalMenuOut => _menus[MenuType.Global] is { Object.IsOn: true, State: not StateType.Closed };

    void OpenMenu(MenuType menu)
    {
        _menu = menu == _menu ? MenuType.Deactive : menu;
        ButtonSettingShortcut.OffTemporarily = _menu != MenuType.Deactive;
        if (_menu == MenuType.Deactive)
        {
            ButtonSettingMenu.ResetAll();
            SlidableMenu.CloseAll();
            return;
        }

        // It is as high as the chat window, which would cover it.
        if (_menu == MenuType.Global && IsChatWindowVisible)
            ShowChatWindow(visible: false, withAnimation: true);
        ButtonSettingMenu.OnMenuChanged(_menu);
        _menus[_menu].Open();
    }

    void Spread(bool spread, bool withAnimation)
    {
        bool isAlone = IsPrologue || TitleManager.IsTitle;
        if (!spread && isAlone)
            return;
        bool slides = withAnimation && !isAlone && _content != ContentType.Web; // beside a page there would be black meanwhile
        foreach (var bar in _headerAndFooters.Values)
        {
            if (spread && slides)
                bar.Close();
            else if (spread)
                bar.CloseImmediately();
            else if (slides)
                bar.Open();
            else
                bar.OpenImmediately();
        }

        ReserveRoom(forBars: !spread);
        if (spread)
            HidePanels(withAnimation: slides);
    }

    /// <summary>Closes what hides behind the footer. When that has gone, it would lie over the screen's own buttons.</summary>
    void HidePanels(bool withAnimation)
    {
        if (_menu != MenuType.Deactive)
            OpenMenu(MenuType.Deactive);
        if (IsChatWindowVisible)
            ShowChatWindow(visible: false, withAnimation: true);
        if (withAnimation)
            return;
        foreach (var panel in (SlidablePanel[])[_chatWindow, .. _menus.Values])
        {
            if (panel.State == StateType.Closing)
                panel.CloseImmediately();
        }
    }

    void ReserveRoom(bool forBars)
    {
        _heightFactors.Header = forBars ? HeaderBar.Height : 0;
        _heightFactors.Footer = forBars ? FooterBar.Height : 0;
    }

    /// <summary>
    /// Brings the bars back after a screen that had their room, and after a presentation that follows it. While a page is loading, that
    /// only stays free for them: the page may lead straight on to another such screen.
    /// </summary>
    void ReturnBars()
    {
        if (!_isWholeScreenTaken || _content == ContentType.Tween)
            return;
        if (_content == ContentType.Web && IsBusy)
        {
            ReserveRoom(forBars: true);
            return;
        }

        // An error leads to the title, which has no bars.
        if (!IsErrorOccurred)
            Spread(spread: false, withAnimation: true);
        _isWholeScreenTaken = false;
    }

    void CloseMenuWhileBusy()
    {
        if (IsBusy && _menu != MenuType.Deactive)
            OpenMenu(MenuType.Deactive);
    }

    /// <summary>Puts menus and the chat between the bars.</summary>
    void UpdateLayers()
    {
        Box menus = _layers[LayerType.Menus].Object.Box!, chat = _layers[LayerType.Chat].Object.Box!;
        menus.OffsetMax = chat.OffsetMax = new Vector2(0, -HeaderBar.Height);
        chat.OffsetMin = FooterBar.Object.Box!.AnchoredPosition; // both hide behind the footer, also while that leaves
        menus.OffsetMin = chat.OffsetMin + new Vector2(0, FooterBar.Height);

        // A page lies below them. It makes room only when they stand still, or there would be black beside them.
        _heightFactors.FooterMenu = _menus.GetValueOrDefault(_menu) is { State: StateType.Opened } menu ? menu.DestAnchorPosition.Y : 0;
        float chatTop = _chatWindow.DestAnchorMax.Y * (World.The<Display>().Layout.Height - HeaderBar.Height);
        _heightFactors.Chat = _chatWindow.State == StateType.Opened ? Math.Max(0, chatTop - FooterBar.Height) : 0;
    }
}
