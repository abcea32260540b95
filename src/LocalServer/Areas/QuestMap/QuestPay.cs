namespace Orvo.Server;

/// <summary>A line of what a goal pays.</summary>
/// <param name="Count">How often it is earned; null for what is earned only once.</param>
/// <param name="Look">The colour of the line's icon, as a class of the page.</param>
sealed record QuestPay(string Name, string Icon, Reward Each, int? Count = null, string Look = "muted")
{
    public const int BountyPoint = 100;

    public Reward Total => Each * (Count ?? 1);

    public static List<QuestPay> AtGoal(QuestRun run, bool isFirstClear, bool isEvent = false)
    {
        List<QuestPay> all =
        [
            new("Bronze container", "boxes", new Reward(Credits: 100), run.Containers(1), "bronze"),
            new("Silver container", "boxes", new Reward(Credits: 300), run.Containers(2), "silver"),
            new("Gold container", "boxes", new Reward(Crystals: 2), run.Containers(3), "gold"),
            new("Bounty points", "target", new Reward(Credits: BountyPoint), run.BountyPoints),
            new("Reward", "goals", new Reward(Credits: isEvent ? 1000 : 500)),
            new("First clear", "star", new Reward(Crystals: 10), isFirstClear ? null : 0),
        ];
        return all.FindAll(pay => pay.Count != 0);
    }

    /// <summary>The values of a line in <c>QuestMap/end.html</c>.</summary>
    public JsonObject Row(Call call) => new()
    {
        ["icon"] = Icon,
        ["look"] = Look,
        ["name"] = Count == null ? call.Say(Name) : $"{call.Say(Name)} ×{Count}",
        ["amount"] = Page.Amount(call, Total.Credits + Total.Crystals),
        ["isCrystals"] = Total.Crystals > 0,
    };
}
