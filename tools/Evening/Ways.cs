namespace Orvo.Evening;

/// <summary>What a player does again and again.</summary>
static class Ways
{
    public const string HomeMusic = "bg_aurentide";

    extension(DrivenGame game)
    {
        /// <summary>Goes home by the header. Whatever home wants to tell first is put away.</summary>
        public void GoHome()
        {
            game.Click("Header/Home");
            game.SettleAtHome();
        }

        public void SettleAtHome()
        {
            game.Await("Home");
            game.ExpectMusic(HomeMusic);
            while (game.Try("click Frame/CloseButton"))
                game.Do("until idle");
        }

        /// <summary>Drags the screen upwards until a text is in reach, and clicks it.</summary>
        public void ScrollAndClick(string text)
        {
            game.Do("until idle");
            for (int drags = 0; !game.Find(text).Exists(thing => thing.Y is > 100 and < 840); drags++)
            {
                game.Expect(drags < 8, $"'{text}' is further down");
                game.Do("drag 270 700 270 400 500", "wait 1");
            }

            game.Do($"click {text}");
        }

        /// <summary>Watches a few blows and skips the rest.</summary>
        public void SkipBattle() => game.Do("until scene Battle", "wait 8", "click SkipButton/Frame", "until idle");

        /// <summary>The numbers at the top of the home screen, without those that time changes.</summary>
        public string Standing() => string.Join(" | ", game.Find("Status/")
            .Where(thing => thing.Type == "Text" && !thing.Path.Contains("TextEP") && !thing.Path.Contains("TextBP"))
            .Select(thing => thing.Text));
    }
}
