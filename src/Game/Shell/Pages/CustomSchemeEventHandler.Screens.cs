namespace Orvo.Apps;

using System.Globalization;
using Orvo.Maintenance;
using Orvo.Network;

/// <summary>Handles what is shown: screens, pages, bars.</summary>
public partial class CustomSchemeEventHandler
{
    public static partial class ORVOMessage
    {
        /// <summary>Opens a native screen, either a template or a scene, with the page's JSON for it.</summary>
        public static void UnityOpen(CustomScheme.Arguments arguments)
        {
            string template = arguments.Get("object") ?? "", scene = arguments.Get("scene") ?? "";
            var parameters = new Dictionary<string, object?> { ["json"] = arguments.Get("params") };
            if (template != "" && scene == "")
                Controller.Load(template, parameters);
            else if (template == "" && scene != "")
                Controller.LoadScene(scene, parameters);
        }

        public static void AppQuit(CustomScheme.Arguments arguments) => World.The<Application>().Quit();

        public static void AppHome(CustomScheme.Arguments arguments) => Controller.LoadUrl(NetworkManager.GetUri("home/home"));

        public static void AppQuitDialog(CustomScheme.Arguments arguments) => Controller.ConfirmToQuit();

        /// <summary>Leads to the title, which offers the new version.</summary>
        public static void AppCheck(CustomScheme.Arguments arguments)
        {
            SystemData.NeedUpdate = true;
            Controller.LoadScene("Opening");
        }

        public static void MenuShow(CustomScheme.Arguments arguments) => Controller.SetContentArea(spread: false, withAnimation: true);

        public static void MenuHide(CustomScheme.Arguments arguments) => Controller.SetContentArea(spread: true, withAnimation: true);

        public static void LoadingTips(CustomScheme.Arguments arguments) => Controller.SetLoadingTips(enabled: true, arguments.Get("tips"));

        /// <summary>Opens a page. Those of the game stay in it; all others open in the player's own browser.</summary>
        public static void GameOpenUrl(CustomScheme.Arguments arguments)
        {
            string url = arguments.Need("url");
            if (NetworkManager.IsOnServer(url))
                Controller.LoadUrl(url);
            else if (!NetworkUtility.IsWebAddress(url) || !Application.OpenAddress(url))
                throw new FormatException("such addresses don't leave the game");
        }

        public static void PageTitle(CustomScheme.Arguments arguments) => Controller.LoadScene("Opening");

        public static void PageMaintenance(CustomScheme.Arguments arguments)
        {
            int limit = arguments.Get("limit").ParseInt() ?? 0;
            var parameters = limit > 0 ? new Dictionary<string, object?> { ["limit"] = limit } : null;
            Controller.Load(MaintenanceManager.RESOURCE_MAINTENANCE_MANAGER, parameters);
        }

        public static void PageError(CustomScheme.Arguments arguments) => Controller.LoadUrl(
            NetworkManager.GetUri(arguments.Get("error"), new Dictionary<string, string> { ["sub_ln"] = SystemData.GetLocale() }));

        public static void ClearWebViewCache(CustomScheme.Arguments arguments) => Controller.ClearCache(onlyWebView: false);

        public static void ProxyTween(CustomScheme.Arguments arguments)
        {
            if (arguments.Get("params") is { } text && Json.TryRead(text, out var json) && json.IsObject)
                Controller.LoadTween(text);
        }

        /// <summary>Goes on with the tutorial where the page of the prologue stands.</summary>
        public static void LocalOpen(CustomScheme.Arguments arguments)
        {
            if (PrologueStep(arguments.Get("path")) is not var (page, step))
            {
                Note("localopen page not found!!");
                return;
            }

            Note($"localopen page web {page}");
            Note($"localopen page unity {step}");
            Controller.LoadScene("Tutorial", new Dictionary<string, object?> { ["json"] = step });
        }

        /// <summary>
        /// Finds the step of the tutorial that a page of the prologue stands for. The server counts in pages how far the player has come, and
        /// the story goes on behind the step that got him there, so that he doesn't draw the same card again.
        /// </summary>
        /// <param name="path">An address such as <c>prologue.html?p=12&amp;name=</c>, and once more escaped.</param>
        internal static (string Page, string Step)? PrologueStep(string? path)
        {
            const string before = ".html?p=", after = "&name=";
            path = Uri.UnescapeDataString(path ?? "");
            int start = path.IndexOf(before, StringComparison.Ordinal) + before.Length;
            int end = start < before.Length ? -1 : path.IndexOf(after, start, StringComparison.Ordinal);
            if (end < 0 || !int.TryParse(path.AsSpan(start, end - start), NumberStyles.Integer, CultureInfo.InvariantCulture, out int page))
                return null;
            string text = path[start..end];
            return (text, page switch
            {
                <= 0 => "0",
                <= 10 => "6", // the first card is drawn
                <= 13 => "15", // the first battle is won
                <= 16 => "28", // and the second
                <= 21 => "30", // the player has a name
                <= 23 => "37", // and a guild
                <= 100 => "40",
                _ => text,
            });
        }
    }
}
