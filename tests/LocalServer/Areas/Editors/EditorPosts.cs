namespace Orvo.Server.Tests;

/// <summary>Speaks to the server as the two editors do.</summary>
static class EditorPosts
{
    extension(TestPlayer player)
    {
        /// <param name="form">Such as "deck_no=100&amp;deck1_card=70001"; nothing is escaped.</param>
        public Task<string> Send(string path, string form) => player.PostForPage(
            path, [.. form.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=', 2)).Select(pair => (pair[0], pair[1]))]);

        public async Task<JsonObject> Variables(string page) => TestPlayer.ParametersOf(await player.Text(page))["variable"]!.AsObject();

        /// <summary>The ids of the cards that fight for the player.</summary>
        public async Task<string[]> Fight(string kind)
        {
            var data = TestPlayer.ParametersOf(await player.Send("battle/start", $"kind={kind}&number=0"))["variable"]!["data"]!;
            var units = data["deck"]![0]!.AsArray().SelectMany(row => row!.AsArray()).Select(unit => (int)unit!).Where(unit => unit >= 0).Distinct();
            return [.. units.Select(unit => $"{data["card"]![(int)data["unit"]![unit]!["card_id"]!]!["card_id"]}").Order()];
        }
    }
}
