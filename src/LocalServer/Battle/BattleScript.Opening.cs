namespace Orvo.Server;

using System.Globalization;

/// <summary>What is told before the fight. Each panel takes six seconds, so an everyday battle has one; all the rest works untold.</summary>
sealed partial record BattleScript
{
    const int BonusPercent = 5, SkillPercent = 4;

    /// <summary>The numbers by which clients know what a bonus does.</summary>
    const int NoBonus = -1, Raises = 1, Lowers = 2;

    enum Topic
    {
        SupportCard,
        SideBonus,
        Skill,
        LeaderBonus,
        Ability,
    }

    /// <summary>A number that chooses the one panel, another with each number; null has everything told.</summary>
    public int? Headline { get; init; }

    /// <summary>Whether there is no panel at all: a new player wants to see blows first.</summary>
    public bool IsBrief { get; init; }

    IEnumerable<SupportAbility> LastingAbilities => battle.Teams.SelectMany(team => team.Abilities).Where(ability => !ability.IsSupportCard);

    bool Has(Topic topic) => topic switch
    {
        Topic.SupportCard => battle.Opening.Supports.Count > 0,
        Topic.SideBonus => battle.Teams.Any(team => team.HasSideBonus),
        Topic.Skill => battle.Opening.Skills.Count > 0,
        Topic.LeaderBonus => battle.Teams.Any(team => team.HasLeaderBonus),
        _ => LastingAbilities.Any(),
    };

    bool Tells(Topic topic)
    {
        if (Headline is not { } number)
            return true;
        var topics = Enum.GetValues<Topic>().Where(Has).ToArray();
        return !IsBrief && topics.Length > 0 && topics[number % topics.Length] == topic;
    }

    IEnumerable<T> Told<T>(Topic topic, IEnumerable<T> all) => Headline == null ? all : all.Take(Tells(topic) ? 1 : 0);

    BattleTurn Opening()
    {
        var opening = new BattleTurn();
        opening.Supports.AddRange(Told(Topic.SupportCard, battle.Opening.Supports));
        opening.Skills.AddRange(Told(Topic.Skill, battle.Opening.Skills));
        return opening;
    }

    /// <summary>The abilities that a script lists. Support cards are always among them: they are shown only when a turn names them.</summary>
    IEnumerable<SupportAbility> Abilities(BattleTeam team) =>
        team.Abilities.Where(ability => ability.IsSupportCard || Told(Topic.Ability, LastingAbilities).Contains(ability));

    JsonObject Strength(BattleTeam team)
    {
        int strength = battle.Strengths[Array.IndexOf(battle.Teams, team)];
        var skills = Opening().Skills.Where(use => battle.Teams[battle.Units[use.Unit].Team] == team);
        return new JsonObject
        {
            ["org"] = strength,
            ["max_attack"] = Bonus(NoBonus, 0),
            ["attribute"] = Bonus(team.HasSideBonus && Tells(Topic.SideBonus) ? Raises : NoBonus, BonusPercent),
            ["leader"] = Bonus(team.HasLeaderBonus && Tells(Topic.LeaderBonus) ? Raises : NoBonus, BonusPercent),
            ["skill"] = new JsonArray([.. skills.Select(use => Bonus(use.Targets.Contains(use.Unit) ? Raises : Lowers, SkillPercent))]),
        };

        JsonObject Bonus(int type, int percent) => new() { ["type"] = type, ["value"] = type == NoBonus ? 0 : strength * percent / 100 };
    }

    JsonObject AbilityRecord(SupportAbility ability) => new()
    {
        ["ability_id"] = ability.Number,
        ["is_support_card"] = ability.IsSupportCard ? "1" : "0",
        ["card_id"] = $"{ability.Card.Id}",
        ["description"] = string.Format(Say("Support deck: {0}"), Say(ability.Card.Row["ability"])),
        ["comment"] = string.Format(CultureInfo.InvariantCulture, Say(ability.Card.Row["ability_text"]), ability.Numbers),
    };
}
