namespace Orvo.Evening;

/// <summary>What the player does after the prologue, and what he remembers of it. Each chapter begins and ends at home.</summary>
sealed class Chapters
{
    const string Greeting = "Good evening, wardens!";

    string _drawnCard = "", _deck = "", _formation = "", _standing = "";

    public void LookAround(DrivenGame game)
    {
        game.Click("Header/Menu", "Entries/Admin", "Maintenance");
        game.Do("until \"gates stay open\"", "key Escape");
        game.Click("Entries/Settings", "Sound", "Off");
        game.Do("key Escape", "until idle", "key Escape");
        game.Click("Footer/Chat", "Write/Input");
        game.Do($"type {Greeting}", "key Return", "wait 2", "key Escape");
        game.Expect(game.Find(Greeting).Count > 0, "the greeting stands in the chat");
        game.Picture("chat");
        game.Click("Footer/Chat");
        game.GoHome();
    }

    public void Draw(DrivenGame game)
    {
        game.Click("Menus/Card", "Card draw", "Free draw");
        game.Do("until Next", "wait 4");
        game.Picture("draw");
        game.Click("Next");
        game.Do("until \"Light cards\"", "until idle");
        _drawnCard = game.Find("/h1").Last(thing => thing.Text != "Card draw").Text;
        game.GoHome();
    }

    public void Arrange(DrivenGame game)
    {
        game.Click("Menus/Card", "Entries/Deck");
        game.Await("DeckEdit");
        _deck = PlaceDrawnCard(game);
        game.Picture("deck");
        game.Click("Footer/Save", "ButtonPositive");
        game.Do("until saved");
        game.Click("OK", "Footer/Cancel", "OK");

        game.Click("Menus/Card", "Entries/Formation");
        game.Await("Formation");
        _formation = PlaceDrawnCard(game);
        game.Picture("formation");
        game.Click("Footer/Save", "SaveButton");
        game.Do("until Karrow Mines");
        game.GoHome();
    }

    public void BeatRival(DrivenGame game)
    {
        game.Click("buttonBattle");
        game.ScrollAndClick("Fight");
        game.Do("until scene Battle", "wait 7.5");
        game.Picture("battle");
        game.Do("until Next 600", "click Next", "until Victory", "until idle");
        game.ExpectMusic("bg_solmaren_2");
        game.Do("key Escape", "until Rivals", "until idle");
        game.ExpectMusic(Ways.HomeMusic);
        game.GoHome();
    }

    public void Quest(DrivenGame game)
    {
        game.Click("buttonQuest", "Enter");
        new Explorer(game, "karrow", "quest-map").Play(after: "Again");
        game.GoHome();
        game.Do("until Goal reached: Clear a quest map");
    }

    public void Operations(DrivenGame game)
    {
        game.Click("buttonQuest", "Enter · 10 EP");
        new Explorer(game, "archive", "operations").Play(after: "Sector 2");
        game.Do("wait 4", "click Footer/UiLeftButton", "until Paused in sector", "until idle");
        game.ExpectMusic(Ways.HomeMusic);
        game.GoHome();
        game.Do("until Goal reached: Clear a sector");
    }

    public void LaneGame(DrivenGame game)
    {
        game.ScrollAndClick("Cheap cards");
        game.Click("Play ·");
        game.Await("Quest");
        game.Do("wait 6", "drag 270 870 330 560 300", "click Over/Auto", "wait 22");
        game.Picture("lane-game");
        game.ExpectMusic("bg_korrindel");
        game.Do("until Choose an opponent 300");
        game.GoHome();
    }

    public void War(DrivenGame game)
    {
        game.Click("Menus/Ally", "Entries/Guild", "To the war", "Begin a war");
        game.Do("until Enemy hull 60", "wait 1");
        string[] gainAndCharge = ["PowerInfo/ButtonElement", "Make all", "OK", "MyShipChargeInfo/MainCannonChargeInfo/ButtonElement", "ButtonChargeInfo"];
        foreach (string control in gainAndCharge)
            game.Do($"click {control}", "wait 1");
        game.Picture("bridge");
        game.Do("until Click to watch the battle. 190", "wait 1", "click Click to watch the battle.", "until Skip", "wait 5");
        game.Picture("replay");
        game.ExpectMusic("bg_korrindel");
        game.Do("until Enemy hull 180", "wait 1");
        game.Expect((int)game.Facts["turn"]! == 2, "the second turn has begun");
        game.ExpectMusic("bg_omit_falmory");
        game.GoHome();
    }

    public void Race(DrivenGame game)
    {
        game.ScrollAndClick("Salt Road Race");
        game.Click("Watch the show", "Kingfisher");
        game.Do("until scene Racing", "wait 9");
        game.Picture("race");
        game.ExpectMusic("bg_korrindel");
        game.Do("until Your favourite Kingfisher won 60");
        game.GoHome();
    }

    public void BuyCrystals(DrivenGame game)
    {
        game.Click("Header/Menu", "Shop", "Get crystals");
        game.Await("Shop");
        game.Picture("shop");
        int before = Crystals(game);
        game.Click("chare1/Buy", "OK");
        game.Do("until Practice store", "click StoreSheet/Buttons/Pay", "until Thank you");
        game.Click("Header/Menu", "Shop", "Get crystals");
        game.Await("Shop");
        game.Expect(Crystals(game) == before + 60, "the pack has brought 60 crystals");
        game.GoHome();

        static int Crystals(DrivenGame game) => int.Parse(game.Facts["crystals"]!.ToString(), null);
    }

    public void GoodNight(DrivenGame game)
    {
        game.Do("wait 5");
        _standing = game.Standing();
        game.Picture("good-night");
    }

    public void NextDay(DrivenGame game)
    {
        game.Click("Start");
        if (!game.Try("until scene Home 10"))
            game.Click("Next");
        game.SettleAtHome();
        game.Do("wait 2");
        game.Expect(game.Standing() == _standing, $"home shows {_standing}");

        game.Click("Footer/Chat");
        game.Do("wait 2");
        for (int drags = 0; game.Find(Greeting).Count == 0; drags++)
        {
            game.Expect(drags < 8, "the greeting is further up in the chat");
            game.Do("drag 270 620 270 780 500", "wait 1");
        }

        game.Click("Footer/Chat", "Header/Menu", "Entries/Settings", "Sound");
        game.Expect(game.Find("Slider").TrueForAll(thing => thing.Type != "Slider" || !thing.IsEnabled), "the sound is still off");
        game.Do("key Escape", "until idle", "key Escape");

        game.Click("Menus/Card", "Entries/Deck");
        game.Await("DeckEdit");
        game.Expect(GridOf(game) == _deck, "the deck is as it was saved");
        game.Click("Footer/Cancel", "OK", "Menus/Card", "Entries/Formation");
        game.Await("Formation");
        game.Expect(GridOf(game) == _formation, "the formation is as it was saved");
        game.Click("Footer/Cancel", "OK");
        game.Do("until Clears: 1", "until Sector 2");

        game.Click("Menus/Ally", "Entries/Guild", "To the war", "To the bridge");
        game.Do("until Enemy hull 60", "wait 1");
        game.Expect((int)game.Facts["turn"]! == 2, "the war goes on in its second turn");
    }

    /// <returns>The grid with it.</returns>
    string PlaceDrawnCard(DrivenGame game)
    {
        string serial = (string)game.Facts["list"]![0]!;
        game.Click($"Cards/{_drawnCard}", "Block11");
        game.Do("wait 1");
        game.Expect(GridOf(game).Contains(serial, StringComparison.Ordinal), $"{_drawnCard} stands on the grid");
        return GridOf(game);
    }

    static string GridOf(DrivenGame game) => game.Facts["grid"]!.ToJsonString();
}
