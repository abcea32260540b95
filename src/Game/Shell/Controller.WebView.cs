namespace Orvo.Shell;

using Orvo.Apps;
using Orvo.Controllers.ButtonSetting;
using Orvo.Localizations;
using Orvo.Network;
using Orvo.Pages;

/// <summary>Places the page view, shows it when nothing covers it, and gives up on pages that never finish.</summary>
public partial class Controller
{
    const float PageTimeout = 60;
    const int LongestPageQuestion = 500;

    /// <summary>The brightness of a page behind the global menu: as dark as a screen of the game there.</summary>
    const float BehindMenu = 0.28f;

    /// <summary>The seconds since the page has last got on; -1 while none is loading.</summary>
    float _webViewTime = -1;

    AlertDialog? _pageDialog;

    public static bool WebViewVisible => Instance?.WebView.Visible ?? false;

    /// <summary>The address of the page that is shown, without its query. Null when there is none.</summary>
    public static string? Url => Instance is { _content: ContentType.Web } shell ? shell.WebView.Address : null;

    /// <summary>The things that can be seen in the page, with their places in the window.</summary>
    internal static IEnumerable<PageElement> PageElements => Instance?.WebView.Elements ?? [];

    public static void StopWebViewLoading() => Instance?.WebView.StopLoading();

    OrvoWebView WebView => _layers[LayerType.Web].GetCachedComponent<OrvoWebView>()!;

    void InitWebView()
    {
        WebView.Init(CustomSchemeEventHandler.OnReceivedMessage, NetworkManagerSecured.Instance.WebViewUserAgent, SystemData.UseHardwareAccelerated);
        WebView.OnUrlChanged = OnUrlChanged;
        WebView.OnProgressChanged = OnProgressChanged;
        WebView.OnReceivedError = OnPageFailed;
        WebView.OnAsked = OnPageAsked;
    }

    void UpdateWebView()
    {
        var screen = World.The<Display>().Layout.Area;
        float top = ContentHeightFactors.ToRawHeight(_heightFactors.Header);
        float free = screen.Height - top - ContentHeightFactors.ToRawHeight(_heightFactors.Footer + Math.Max(_heightFactors.Chat, _heightFactors.FooterMenu));
        WebView.Position = new Vector2(0, top);
        WebView.Size = new Vector2(screen.Width, Math.Max(1, free));

        bool isThere = _content == ContentType.Web && free > 0 && !_isErrorOccurred;
        bool isCovered = IsBusy || GetTopDialog() is { State: not Dialog.StateType.Idle } || IsGlobalMenuOut || _isChatWindowDragging;
        WebView.Visible = isThere && !isCovered;
        if (!isThere)
            WebView.Afterglow = 0;
        else if (!IsBusy)
            WebView.Afterglow = _menu == MenuType.Global ? BehindMenu : 1; // it stays until the next page is ready
        WatchPageLoad();
    }

    void WatchPageLoad()
    {
        if (_webViewTime < 0 || _content != ContentType.Web)
        {
            _webViewTime = -1;
            return;
        }

        _webViewTime += Clock.RealDelta;
        if (_webViewTime >= PageTimeout)
            OnError(ErrorType.NetworkTimeOut);
    }

    void OnUrlChanged(string url)
    {
        if (_content != ContentType.Web)
            return;
        CustomSchemeEventHandler.Invoke("vazidav://loading.start/");
        ButtonSettingShortcut.OnUrlChanged(url);
        if (SessionIn(url) is { Length: > 0 } session && (NetworkManager.IsOnServer(url) || NetworkManager.IsOnServer(url, isSecure: true)))
            NetworkManager.SessionID = session;
    }

    /// <summary>Ends the page with an error. One that has been left may still go on somewhere: that must not end what is shown now.</summary>
    void OnPageFailed()
    {
        if (_content == ContentType.Web)
            OnError(ErrorType.NetworkCommunication);
    }

    void OnPageAsked(string text, Action? agree)
    {
        if (_content != ContentType.Web || _pageDialog.Exists)
            return;
        _pageDialog = AlertDialog.ShowQuestion(
            title: "",
            text.Shortened(LongestPageQuestion),
            positive: new(enabled: true, agree == null ? Localization.StringConsts.OK : Localization.StringConsts.Yes, agree),
            negative: new(agree != null, Localization.StringConsts.No));
        _pageDialog.CloseButtonEnabled = false;
        _pageDialog.EndsWithScreen = true;
        if (agree != null)
            _pageDialog.Recommended = AlertDialog.Answers.None;
    }

    /// <summary>Finds the session in an address, as it is written there.</summary>
    internal static string? SessionIn(string url) => !Uri.TryCreate(url, UriKind.Absolute, out var address) ? null
        : address.Query.TrimStart('?').Split('&').Select(static item => item.Split('=')).FirstOrDefault(static item => item is ["PHPSESSID", _])?[1];

    void OnProgressChanged(int percent)
    {
        if (_content != ContentType.Web)
            return;
        if (percent == 100)
            EndProcessing();
        else
            StartProcessing();
    }
}
