namespace Orvo.WarshipCombat;

using Orvo.Apps;

/// <summary>Fetches the script of a replay and checks it. When that fails, the player may try again or go to the bridge.</summary>
public sealed class WarshipCombatBattleParams : Component
{
    const string DefaultUrl = "api/guild/event/warship_combat/warship_combat_battle?";
    const string Mode = "warship_combat_json";

    public WarshipCombatBattleManager manager = null!;

    RetryDialog? _errorDialog;

    /// <summary>The seconds that most steps last. A script may set them for all later replays too.</summary>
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

    /// <summary>The address to which a replay without the bridge leads at its end.</summary>
    public string? JumpUrl => Script.Text("callback_jump");

    public IEnumerator<Wait> Initialize()
    {
        isCommunicationSuccess = false;
        var request = GetJsonFromServer(NetworkManager.GetUri(Url));
        yield return Wait.Until(request);
        Finished(request);
    }

    /// <summary>Tells whether the script has a value under the key.</summary>
    public bool CheckKey(string key) => VariableDic[key].Value != null;

    static ServerRequest GetJsonFromServer(string url) => ServerRequest.Get(Mode, url);

    void Finished(ServerRequest request)
    {
        if (!request.TryReadJson(out var reply))
            Error(RetryDialog.KeyOf(request.Outcome));
        else if (reply.HasErrorCode())
            Error(reply["message"].Value as string ?? "");
        else if (!reply["variable"].IsObject || !reply["image"].IsObject)
            Error(RetryDialog.CommunicationError);
        else
            Parse(reply);
    }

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
        _errorDialog ??= new(static () => Controller.LoadScene("WarshipCombat"), () => StartRoutine(manager.Initialize()));
        _errorDialog.Show(errorKey);
        Controller.EndProcessing();
    }

    /// <summary>Keeps the seconds of a step beyond the replay whose script has set them.</summary>
    sealed class Pace
    {
        public float Seconds { get; set; } = 1;
    }
}
