namespace Orvo.Apps;

using Ixtrel;
using Orvo.Chats;
using Orvo.Login;

/// <summary>Handles the account and its session, money, sounds, the guild.</summary>
public partial class CustomSchemeEventHandler
{
    public static partial class ORVOMessage
    {
        public static void Nothing(CustomScheme.Arguments arguments)
        {
        }

        public static void SessionStart(CustomScheme.Arguments arguments) => NetworkManager.SessionID = arguments.Get("id") ?? "";

        public static void SetCurrency(CustomScheme.Arguments arguments)
        {
            if (arguments.Get("cur") is { } currency)
                SystemData.SetInitialCurrency(currency);
        }

        public static void ClearCurrency(CustomScheme.Arguments arguments)
        {
            SystemData.SetInitialCurrency("");
            SystemData.SetCurrency("");
        }

        public static void MusicPlay(CustomScheme.Arguments arguments) => Play("Play Music :", arguments.Get("file"));

        public static void SEPlay(CustomScheme.Arguments arguments) => Play("Play SE :", arguments.Get("file"));

        public static void StopSounds(CustomScheme.Arguments arguments) => AudioManager.StopAll(-1);

        public static void LoginAuthorize(CustomScheme.Arguments arguments) =>
            LoginBase.GetInstance<LoginAuthorize>().Execute(Login.LoginAuthorize.DoDefaultDoneAction);

        public static void LoginSignUp(CustomScheme.Arguments arguments) => LoginBase.GetInstance<LoginSignup>().Execute(null);

        public static void TransTransitionData(CustomScheme.Arguments arguments) =>
            LoginBase.GetInstance<TransTransitionData>().Execute(arguments.Get("target_unique_cd") ?? "", arguments.Get("password") ?? "");

        /// <summary>Stores an account that has moved to this device. Half an account would be worse than the old one.</summary>
        public static void TransSuccess(CustomScheme.Arguments arguments)
        {
            string? id = arguments.Get("target_unique_cd"), token = arguments.Get("new_token");
            if (!SystemData.IsAccountPart(id) || !SystemData.IsAccountPart(token))
                throw new FormatException("it names no account");
            SystemData.SetAccount(id, token);
            LoginAuthorize(arguments);
        }

        public static void ClipboardCopy(CustomScheme.Arguments arguments) => SystemData.Clipboard = arguments.Get("value") ?? "";

        public static void SetLegionInfo(CustomScheme.Arguments arguments)
        {
            ChatManager.LegionID = arguments.Get("gid") ?? "";
            ChatManager.ShouldStopCheck = !ChatManager.IsLegionMember;
            ChatManager.LegionGroupID = arguments.Get("ggid") ?? "";
            ChatManager.IsExecutiveUser = arguments.Get("is_executive_user").ParseFlag() == true;
        }

        static void Play(string what, string? label)
        {
            int id = AudioManager.Play(label ?? "", -1);
            Note($"{what}{(id == 0 ? "失敗" : id)}");
        }
    }
}
