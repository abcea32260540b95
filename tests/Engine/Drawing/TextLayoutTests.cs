namespace Orvo.Engine.Tests;

public class TextLayoutTests
{
    readonly Fonts _fonts = new();

    [Theory]
    [InlineData("Your guild won the night battle", 95, "Your guild won|the night battle")]
    [InlineData("Donaudampfschifffahrt", 60, "Donauda|mpfschifff|ahrt")]
    [InlineData("攻撃力が上がりました。次の敵", 120, "攻撃力が|上がりました。次の敵")]
    [InlineData("「勝利」「勝利」", 37, "「勝|利」|「勝|利」")]
    [InlineData("one\n\ntwo", 200, "one||two")]
    [InlineData("Vraiment continuer ?", 110, "Vraiment|continuer ?")]
    [InlineData("a  b", 0, "a  b")]
    public void LinesEndWhereTheLanguageAllows(string text, float width, string expected) =>
        Assert.Equal(expected, string.Join('|', Lines(text, new TextFormat(12, 16) { Width = width, Wraps = true })));

    [Theory]
    [InlineData("The game is paused. Go on?", 150, "The game is paused.|Go on?")]
    [InlineData("The game is paused. Go on?\nYes", 150, "The game is paused.|Go on?|Yes")]
    [InlineData("Der Server hat nicht rechtzeitig geantwortet.", 180, "Der Server hat nicht|rechtzeitig geantwortet.")]
    [InlineData("A deck with a role needs at least one card.", 215, "A deck with a role needs|at least one card.")] // the next step would need a third line
    [InlineData("最後にいた場所から開きます。", 150, "最後にいた場所から|開きます。")]
    [InlineData("Schifffahrtsgesellschaft so", 135, "Schifffahrtsgesellschaft|so")] // nothing can be left to it
    public void NoWordStandsAloneOnTheLastLine(string text, float width, string expected) =>
        Assert.Equal(expected, string.Join('|', Lines(text, new TextFormat(12, 16) { Width = width, Wraps = true })));

    [Theory]
    [InlineData("The gate has chosen well. So let us greet our guests.", 180, "The gate has chosen well.|So let us greet our guests.")]
    [InlineData("J'ai touché quelque chose. À vous les honneurs.", 165, "J'ai touché quelque chose.|À vous les honneurs.")]
    [InlineData("He came in the 3. round and then he won", 136, "He came in the 3. round|and then he won")] // a number ends no sentence
    [InlineData("門が開いた。さあ、客を迎えよう。", 100, "門が開いた。|さあ、客を|迎えよう。")]
    [InlineData("So soon? Call into the gate. Someone will come.", 190, "So soon? Call into the gate.|Someone will come.")]
    [InlineData("Formation strength 3,690 vs. 3,249: hard", 190, "Formation strength|3,690 vs. 3,249: hard")]
    [InlineData("Missiles, lasers, etc. à volonté", 140, "Missiles, lasers,|etc. à volonté")]
    [InlineData("Direct hit! 300 damage to the hull.", 170, "Direct hit!|300 damage to the hull.")]
    [InlineData("The game is paused. “Cancel” resumes it.", 170, "The game is paused.|“Cancel” resumes it.")]
    [InlineData("一時停止中。「続ける」で再開します。", 150, "一時停止中。|「続ける」で再開します。")]
    [InlineData("敵の船と、この船。", 88, "敵の船と、|この船。")]
    [InlineData("持ち帰ると失うもの：増えた最大HP", 180, "持ち帰ると失うもの：|増えた最大HP")]
    [InlineData("出口で1つにつき100枚のカード。", 120, "出口で1つにつき|100枚のカード。")]
    [InlineData("It is over. I misunderstood you", 111, "It is over. I|misunderstood you")] // else it needs a third line
    [InlineData("The trader takes 300 credits for all your wounds.", 126, "The trader takes|300 credits for all|your wounds.")]
    [InlineData("さすがですね。案内役の仕事がなくなります。", 150, "さすがですね。案内役の|仕事がなくなります。")]
    [InlineData("門は正しく選びました。お客を迎えましょう。", 150, "門は正しく選びました。|お客を迎えましょう。")]
    [InlineData("アカウントはすでに使われています。", 130, "アカウントはすでに|使われています。")]
    [InlineData("一番強い組み合わせです。", 100, "一番強い|組み合わせです。")]
    public void WhatBelongsTogetherStaysOnOneLine(string text, float width, string expected) =>
        Assert.Equal(expected, string.Join('|', Lines(text, new TextFormat(12, 16) { Width = width, Wraps = true })));

    [Theory]
    [InlineData(0, "敵船が、|味方船を、|攻撃中。")]
    [InlineData(48, "敵船が、|味方船を、|攻撃中。")]
    [InlineData(40, "敵船が、味方船|を、攻撃中。")]
    public void JapanesePhrasesTakeAnotherLineIfThereIsRoom(float height, string expected) => Assert.Equal(
        expected, string.Join('|', Lines("敵船が、味方船を、攻撃中。", new TextFormat(12, 16) { Width = 88, Height = height, Wraps = true })));

    [Theory]
    [InlineData("<color=lime>Go</color>", "Go")]
    [InlineData("<size=5><color=\"yellow\">a</color></size>b", "ab")]
    [InlineData("1 < 2 > 0 <unknown> <b>x</b>", "1 < 2 > 0 <unknown> x")]
    [InlineData("<color=nocolour>a", "<color=nocolour>a")]
    public void TagsAreNoText(string text, string expected) => Assert.Equal(expected, Lines(text, new TextFormat(12, 16)).Single());

    [Fact]
    public void TagsHoldUntilTheirEnd()
    {
        var layout = new TextLayout(_fonts);
        layout.Set("a<color=#00e0ff>b<size=6>c</size></color>d", new TextFormat(12, 16));

        var characters = layout.Characters.ToArray();
        Assert.Equal([null, Color.Parse("#00E0FF"), Color.Parse("#00E0FF"), null], characters.Select(character => character.Color));
        Assert.Equal([1, 1, 0.5f, 1], characters.Select(character => character.Size));
    }

    [Fact]
    public void ShrinksOnlyAsFarAsNeeded()
    {
        var format = new TextFormat(20, 26) { Width = 100, Height = 26, SmallestSize = 8 };
        var layout = new TextLayout(_fonts);
        layout.Set("Short", format);
        Assert.Equal(20, layout.Size);

        layout.Set("A rather long title", format);
        Assert.InRange(layout.Size, 8, 19);
        Assert.InRange(layout.Extent.X, 80, 100.1f);

        layout.Set("A title that is much too long for so small a box, whatever one tries", format);
        Assert.Equal(8, layout.Size);
    }

    [Theory]
    [InlineData("Guild news", 12, 1)] // fits as it is
    [InlineData("Guild battle", 11.3f, 1)] // rather a little smaller than on two lines
    [InlineData("Guild new plans", 12, 2)]
    [InlineData("Guild Schlachtplanung", 7.5f, 2)] // no word is cut
    [InlineData("サポートデッキ", 8.9f, 1)] // nor in Japanese
    [InlineData("2000 Sekunden", 12, 2)]
    public void ButtonsPreferOneLineThenTwo(string text, float size, int lines)
    {
        var layout = new TextLayout(_fonts);
        layout.Set(text, new TextFormat(12, 16) { Width = 62, Height = 34, Wraps = true, SmallestSize = 10 });
        Assert.Equal((size, lines), (MathF.Round(layout.Size, 1), layout.Lines));
    }

    [Theory]
    [InlineData(TextOverflow.cut, "Your guild won")]
    [InlineData(TextOverflow.dots, "Your guild wo...")]
    public void LinesWithoutRoomAreLeftOut(TextOverflow overflow, string expected) =>
        Assert.Equal(
            expected, Lines("Your guild won the night battle", new TextFormat(12, 16) { Width = 90, Height = 20, Wraps = true, Overflow = overflow }).Single());

    [Fact]
    public void CapitalsStandInTheMiddleOfTheBox()
    {
        var layout = new TextLayout(_fonts);
        layout.Set("H", new TextFormat(20, 30) { Width = 100, Height = 50, Align = Alignment.Center });

        var letter = layout.Characters[0];
        Assert.Equal(25, letter.Y - _fonts.CapitalHeight * 20 / 2, 0.01);
        Assert.Equal(50, letter.X + letter.Advance * 20 / 2, 0.01);
    }

    [Fact]
    public void CaretsAndTapsMeetAtTheSameLetter()
    {
        const string text = "ab cd ef\n勝利";
        var layout = new TextLayout(_fonts);
        layout.Set(text, new TextFormat(12, 16) { Width = 25, Height = 80, Wraps = true });

        Assert.Equal(4, layout.Lines);
        for (int i = 0; i < text.Length; i++)
        {
            var caret = layout.CaretAt(i);
            Assert.Equal(i, layout.IndexAt(caret + new Vector2(0.1f, 0)));
        }

        Assert.Equal(text.Length, layout.IndexAt(new Vector2(300, 300)));
    }

    /// <summary>What stands on each line, found by the places of the letters.</summary>
    IEnumerable<string> Lines(string text, TextFormat format)
    {
        var layout = new TextLayout(_fonts);
        layout.Set(text, format);
        string[] lines = Enumerable.Range(0, layout.Lines).Select(_ => "").ToArray();
        foreach (var character in layout.Characters)
        {
            if (character.Character != '\n')
                lines[(int)((character.Y - layout.Characters[0].Y) / format.Line + 0.5f)] += char.ConvertFromUtf32(character.Character);
        }

        return lines.Select(line => line.TrimEnd());
    }
}
