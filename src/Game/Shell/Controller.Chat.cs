namespace Orvo.Shell;

using Ixtrel;
using Orvo.Controllers.ButtonSetting;
using Orvo.Controllers.Slidable;

/// <summary>Decides when the chat window is there.</summary>
public partial class Controller
{
    public Template chatWindow = null!;

    SlidableChatWindow _chatWindow = null!;
    bool _openChatWindowWhenLoaded, _isChatWindowDragging;

    public static bool IsChatWindowVisible => Instance?._chatWindow.State is StateType.Opening or StateType.Opened;

    public static void SetChatWindow(bool visible, bool withAnimation) => Instance?.ShowChatWindow(visible, withAnimation);

    /// <param name="toggledByUser">Whether the player wants it. Then the window comes back by itself whenever there is room for it again.</param>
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

    void CreateChatWindow()
    {
        _chatWindow = Place<SlidableChatWindow>(chatWindow, LayerType.Chat);
        if (_chatWindow.body.Exists)
            _chatWindow.BottomMargin = FooterBar.Height;

        _chatWindow.OnBeginDrag += () => _isChatWindowDragging = true;
        _chatWindow.OnEndDrag += () => _isChatWindowDragging = false;
        ShowChatWindow(visible: false, withAnimation: false);
    }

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
        if (_menu is not (MenuType.Deactive or MenuType.Global))
            OpenMenu(MenuType.Deactive);
    }

    /// <summary>Lets the window step aside while it is in the way, and come back if the player had opened it.</summary>
    void UpdateChatWindow()
    {
        bool isInTheWay = IsBusy || IsContentAreaSpread;
        if (isInTheWay && IsChatWindowVisible)
            ShowChatWindow(visible: false, withAnimation: true);
        else if (!isInTheWay && !IsChatWindowVisible && _openChatWindowWhenLoaded && _menu == MenuType.Deactive)
            ShowChatWindow(visible: true, withAnimation: true);
    }
}
