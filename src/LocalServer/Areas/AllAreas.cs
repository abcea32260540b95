namespace Orvo.Server;

/// <summary>The whole protocol, in the order in which pages list the areas' rows and demo buttons.</summary>
static class AllAreas
{
    public static IReadOnlyList<Area> Create() =>
    [
        new StartArea(),
        new LoginArea(),
        new HelpArea(),
        new HomeArea(),
        new NewsArea(),
        new SettingsArea(),
        new GuildArea(),
        new GiftsArea(),
        new CardsArea(),
        new BattleArea(),
        new DeckEditArea(),
        new FormationArea(),
        new MapBaseArea(),
        new QuestMapArea(),
        new GalacticOpsArea(),
        new WarshipArea(),
        new WarshipReplayArea(),
        new LaneGameArea(),
        new ShopArea(),
        new PresentationArea(),
        new TutorialArea(),
        new DemoArea(),
    ];
}
