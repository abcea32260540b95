namespace Orvo.WarshipCombat;

using Orvo.Apps;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Localizations;
using Orvo.Shell;

/// <summary>Fetches the script of a replay and checks it. When that fails, the player may try again or go to the bridge.</summary>
public sealed class WarshipCombatBattleParams : Component
{
    const string DefaultUrl = "api/guild/event/warship_combat/warship_combat_battle?";
    const string Mode = "warship_combat_json";
    const string CommunicationError = "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION", TimeoutError = "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT";

    public WarshipCombatBattleManager manager = null!;

    AlertDialog? _errorDialog;

    /// <summary>The seconds that most steps last. It outlives the replay whose script has set it.</summary>
    public static float WaitForNextTurnTime => World.The<Pace>().Seconds;

    public bool isCommunicationSuccess { get; private set; }

    /// <summary>The path from which the script is fetched; a page may name its own.</summary>
    public static string Url => Controller.PageParams.Variable["callback_api"].Text ?? DefaultUrl;

    /// <summary>The script as it has come. The replay itself reads <see cref="Script"/>.</summary>
    public Json VariableDic { get; private set; }

    public ReplayScript Script { get; private set; } = null!;

    /// <summary>The addresses of the script's pictures, by their keys.</summary>
    public Json ImageDic { get; private set; }

    /// <summary>Pictures that the replay wants besides.</summary>
    public Dictionary<string, string> AddImageDic { get; } = [];

    /// <summary>Where a replay without the bridge leads at its end.</summary>
    public string? JumpUrl => Script.Text("callback_jump");

    public IEnumerator<Wait> Initialize()
    {
        isCommunicationSuccess = false;
        var request = ServerRequest.Get(Mode, NetworkManager.GetUri(Url));
        yield return Wait.Until(request);
        if (!request.TryReadJson(out var reply))
            Error(request.Outcome == RequestOutcome.TimeOut ? TimeoutError : CommunicationError);
        else if (reply["code"].Value is long and > 299)
            Error(reply["message"].Value as string ?? "");
        else if (!reply["variable"].IsObject || !reply["image"].IsObject)
            Error(CommunicationError);
        else
            Parse(reply);
    }

    /// <summary>Whether the script has a value under the key.</summary>
    public bool CheckKey(string key) => VariableDic[key].Value != null;

    protected override void OnDestroyed() => _errorDialog.Live?.Dismiss();

    void Parse(Json reply)
    {
        VariableDic = reply["variable"];
        Script = new ReplayScript(VariableDic);
        ImageDic = reply["image"];
        AddImageDic.Clear();
        if (Script.Pause is { } seconds)
            World.The<Pace>().Seconds = seconds;
        isCommunicationSuccess = true;
    }

    void Error(string errorKey)
    {
        var texts = LocalizationManager.Instance;
        if (!_errorDialog.Exists)
            _errorDialog = createErrorDialog();
        _errorDialog.Detail = texts.GetValue(errorKey, false, texts.GetValue(CommunicationError, false, "Undefined"));
        _errorDialog.Show();
        Controller.EndProcessing();
    }

    AlertDialog createErrorDialog()
    {
        var dialog = AlertDialog.Create();
        dialog.Title = Localization.StringConsts.Error;
        dialog.NegativeButtonSettings = new(true, Localization.StringConsts.OK, static () => Controller.LoadScene("WarshipCombat"));
        dialog.NeutralButtonSettings = new(false);
        dialog.PositiveButtonSettings = new(true, Localization.StringConsts.Retry, () => StartRoutine(manager.Initialize()));
        dialog.Cancelable = false;
        return dialog;
    }

    sealed class Pace
    {
        public float Seconds { get; set; } = 1;
    }
}
