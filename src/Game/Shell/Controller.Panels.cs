namespace Orvo.Shell;

using System.Numerics;
using Ixtrel;
using Orvo.Controllers.ButtonSetting;
using Orvo.Controllers.Slidable;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Opening;
using Orvo.Utils;

/// <summary>The bars, the menus and the chat window, and the layers that hold them.</summary>
public partial class Controller
{
    public ControllerLayer layerRoot = null!;
    public Template header = null!, headerSlim = null!, footer = null!, footerSlim = null!;
    public Template menuGlobal = null!, menuAlly = null!, menuCard = null!, menuExplore = null!, chatWindow = null!;

    readonly Dictionary<LayerType, SceneObject> _layers = [];
    readonly Dictionary<MenuType, SlidableMenu> _menus = [];
    DeviceType _device;
    MenuType _menu = MenuType.Deactive;
    SlidableHeaderAndFooter _header = null!, _footer = null!;
    SlidableChatWindow _chatWindow = null!;
    ContentHeightFactors _heightFactors;
    float _prevChatWindowHeight, _prevChatLayerHeight;
    bool _openChatWindowWhenLoaded, _isChatWindowDragging;

    public static SlidableHeaderAndFooter? Header => Instance?._header;

    public static SlidableHeaderAndFooter? Footer => Instance?._footer;

    public static bool IsChatWindowVisible => Instance?._chatWindow.State is StateType.Opening or StateType.Opened;

    /// <summary>The bars are away, or going.</summary>
    public static bool IsContentAreaSpread => IsAway(Header) || IsAway(Footer);

    /// <summary>Spread, the content takes the room of the header and footer too.</summary>
    public static void SetContentArea(bool spread, bool withAnimation) => Instance?.Spread(spread, withAnimation);

    /// <summary>Opens a menu. The one that is open closes, also when it is asked for again.</summary>
    public static void SetMenu(MenuType menu) => Instance?.OpenMenu(menu);

    public static SlidableMenu? GetMenu(MenuType menuType) => Instance?._menus.GetValueOrDefault(menuType);

    public static void SetChatWindow(bool visible, bool withAnimation) => Instance?.ShowChatWindow(visible, withAnimation);

    /// <param name="toggledByUser">The window comes back by itself whenever there is room for it again.</param>
    public static void ToggleChatWindow(bool toggledByUser)
    {
        bool opens = !IsChatWindowVisible;
        if (toggledByUser && Instance is { } shell)
        {
            shell._openChatWindowWhenLoaded = opens;
            AudioManager.Play(opens ? "se_sys_menu_opn" : "se_sys_menu_cls", -1);
        }

        SetChatWindow(opens, withAnimation: true);
    }

    IEnumerable<StateType> Panels => [_header.State, _footer.State, _chatWindow.State, .. _menus.Values.Select(static menu => menu.State)];

    static bool IsAway(SlidableHeaderAndFooter? bar) => bar?.State is StateType.Closing or StateType.Closed;

    void FindLayers()
    {
        foreach (var layer in layerRoot.Object.Children)
            _layers[layer.Get<ControllerLayer>()!.Layer] = layer;
    }

    void ChooseDevice()
    {
        var screen = World.The<Display>().Layout.Area;
        float dpi = SysdataPlugin.Instance.GetScreenDpi();
        _device = DeviceOf(screen.Width, screen.Height, dpi, thresholdInchTablet);
        World.The<Input>().DragThreshold = Math.Max(5, (int)(threshodInchDrag * dpi));
    }

    /// <param name="dpi">0 when the screen doesn't tell.</param>
    internal static DeviceType DeviceOf(int width, int height, float dpi, float inches)
    {
        bool isWide = width / (float)height > 0.75f;
        bool isLarge = dpi > 0 && ((float)width * width + (float)height * height) / (dpi * dpi) >= inches * inches;
        return isWide || isLarge ? DeviceType.Tablet : DeviceType.Phone;
    }

    void CreateHeaderAndFooter()
    {
        var layer = _layers[LayerType.HeaderAndFooter];
        _header = (_device == DeviceType.Tablet ? headerSlim : header).Copy(layer).Get<SlidableHeaderAndFooter>()!;
        _footer = (_device == DeviceType.Tablet ? footerSlim : footer).Copy(layer).Get<SlidableHeaderAndFooter>()!;
    }

    void CreateMenus()
    {
        foreach (var (menu, template) in (ReadOnlySpan<(MenuType, Template)>)
            [(MenuType.Global, menuGlobal), (MenuType.Explore, menuExplore), (MenuType.Card, menuCard), (MenuType.Ally, menuAlly)])
            _menus[menu] = template.Copy(_layers[LayerType.Menus]).Get<SlidableMenu>()!;
    }

    void CreateChatWindow()
    {
        _chatWindow = chatWindow.Copy(_layers[LayerType.Chat]).Get<SlidableChatWindow>()!;
        _chatWindow.BottomMargin = _footer.Height;

        // The content makes room before the window grows, and takes it back after the window has shrunk.
        _chatWindow.OnBeginChangeOfWindowHeight += () =>
        {
            if (_chatWindow.DestAnchorMax.Y > _prevChatWindowHeight)
                MeasureChatWindow();
        };
        _chatWindow.OnEndChangeOfWindowHeight += () =>
        {
            if (_chatWindow.DestAnchorMax.Y <= _prevChatWindowHeight)
                MeasureChatWindow();
            _prevChatWindowHeight = _chatWindow.DestAnchorMax.Y;
        };
        _chatWindow.OnBeginDrag += () => _isChatWindowDragging = true;
        _chatWindow.OnEndDrag += () => _isChatWindowDragging = false;
        ShowChatWindow(visible: false, withAnimation: false);
    }

    void MeasureChatWindow() =>
        _heightFactors.Chat = Math.Max(0, _chatWindow.DestAnchorMax.Y * _layers[LayerType.Chat].Box!.Height - _footer.Height);

    void ShowChatWindow(bool visible, bool withAnimation)
    {
        if (!visible)
        {
            ButtonSettingChat.SetDisable();
            if (withAnimation)
                _chatWindow.Close();
            else
                _chatWindow.CloseImmediately();
            return;
        }

        ButtonSettingChat.SetEnable();
        if (withAnimation)
            _chatWindow.Open();
        else
            _chatWindow.OpenImmediately();
        if (!SlidableMenu.IsClosedAll && !IsGlobalMenuOut)
            OpenMenu(MenuType.Deactive);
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
        bool isAlone = Tutorial.Tutorial.IsPrologue || TitleManager.IsTitle;
        if (!spread && isAlone)
            return;
        foreach (var bar in (ReadOnlySpan<SlidableHeaderAndFooter>)[_header, _footer])
        {
            if (spread && withAnimation && !isAlone)
                bar.Close();
            else if (spread)
                bar.CloseImmediately();
            else if (withAnimation)
                bar.Open();
            else
                bar.OpenImmediately();
        }

        // A bar on its way out still has its room; it reports back when it is gone.
        if (spread && withAnimation && !isAlone)
            return;
        _heightFactors.Header = spread ? 0 : _header.Height;
        _heightFactors.Footer = spread ? 0 : _footer.Height;
    }

    /// <summary>After a change of the window's form.</summary>
    void UpdateChatHeight()
    {
        float height = _layers[LayerType.Chat].Box!.Height;
        if (height == _prevChatLayerHeight)
            return;
        _prevChatLayerHeight = height;
        MeasureChatWindow();
        _prevChatWindowHeight = _chatWindow.DestAnchorMax.Y;
    }

    void CloseWhatIsInTheWay()
    {
        bool isBusy = _spinner.State != Apps.Dialog.StateType.Idle;
        if (isBusy && _menu != MenuType.Deactive)
            OpenMenu(MenuType.Deactive);
        if (isBusy || IsContentAreaSpread)
        {
            if (IsChatWindowVisible)
                ShowChatWindow(visible: false, withAnimation: true);
        }
        else if (_openChatWindowWhenLoaded && !IsChatWindowVisible && _menu != MenuType.Global)
        {
            ShowChatWindow(visible: true, withAnimation: true);
        }
    }

    /// <summary>Menus and the chat lie between the bars.</summary>
    void UpdateLayers()
    {
        Box menus = _layers[LayerType.Menus].Box!, chat = _layers[LayerType.Chat].Box!;
        menus.OffsetMax = chat.OffsetMax = new Vector2(0, -_header.Height);
        menus.OffsetMin = new Vector2(0, _footer.Height);
        _heightFactors.FooterMenu = 0;
        foreach (var menu in _menus.Values)
            _heightFactors.FooterMenu = Math.Max(_heightFactors.FooterMenu, menu.DestAnchorPosition.Y);
    }
}
