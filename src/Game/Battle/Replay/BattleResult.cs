namespace Orvo.Battle;

using Orvo.Engine;
using Orvo.Shell;

/// <summary>The page that can follow a battle: the opponent, and who has won.</summary>
public sealed class BattleResult : Component
{
    static readonly string[] Banners = ["YouWin", "YouLose", "Draw"];

    static readonly (string Text, string Key)[] Values = [("Lv", "level"), ("Cost", "dmp"), ("Ally", "friend_num"), ("Card", "card_num")];

    public Text HeaderText = null!;

    [At("Opponent")]
    public SceneObject OpponentNameTransform = null!;

    [At("Opponent/Parameter")]
    public SceneObject OpponentParameterTransform = null!;

    [At("WinLose")]
    public SceneObject WinLoseTransform = null!;

    /// <summary>What is missing in the text stays as it is on the page.</summary>
    public void Initialize(string parameter)
    {
        Controller.SetContentArea(true, true);
        if (!Json.TryRead(parameter, out var page))
            World.Log.Warning("The battle's result can't be read");
        if (page["multi_language_config"]["CAPS_BATTLERESULT"].Text is { } header)
            HeaderText.text = header;

        var opponent = page["opponent"];
        if (opponent.Exists)
        {
            OpponentNameTransform.Find<Text>("Name")!.text = opponent["name"].Text ?? "";
            foreach (var (text, key) in Values)
                OpponentParameterTransform.Find<Text>($"{text}/Value")!.text = opponent[key].Text ?? "";
        }

        // The page has codes of its own: 0 is won.
        if (page["win_lose"].Whole is >= 0 and < 3 and var outcome)
            WinLoseTransform.Find(Banners[outcome])!.IsActive = true;
    }
}
