namespace Orvo.Game.Tests;

public class ReplyValuesTests
{
    /// <summary>Servers may send reminders without quotation marks.</summary>
    [Theory]
    [InlineData("[{message:Hello,sec:[3600,86400]}]", """[{"message":"Hello","sec":["3600","86400"]}]""")]
    [InlineData("[{message:A,sec:[10,20]},{message:B,sec:[30]}]", """[{"message":"A","sec":["10","20"]},{"message":"B","sec":["30"]}]""")]
    [InlineData("""[{"message":"a: b, c","sec":[5]}]""", """[{"message":"a: b, c","sec":[5]}]""")]
    public void RemindersMayBeShort(string text, string json)
    {
        Assert.True(Reminders.TryRead(text, out var list));
        Assert.Equal(json, list.ToString());
    }

    [Theory]
    [InlineData("12", 12)]
    [InlineData("\"-3\"", -3)]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("true", 1)]
    [InlineData("null", 0)]
    [InlineData("\"2.5\"", null)]
    [InlineData("\"x\"", null)]
    [InlineData("3000000000", null)]
    [InlineData("{}", null)]
    public void WholeNumbersAreReadGenerously(string json, int? expected) => Check(json, expected, static value => value.ToInt());

    [Theory]
    [InlineData("0", false)]
    [InlineData("0.5", true)]
    [InlineData("\"TRUE\"", true)]
    [InlineData("null", false)]
    [InlineData("\"yes\"", null)]
    [InlineData("[]", null)]
    public void FlagsAreReadGenerously(string json, bool? expected) => Check(json, expected, static value => value.ToFlag());

    /// <param name="expected">Null when it can't be read.</param>
    static void Check<T>(string json, T? expected, Func<Json, T> read) where T : struct
    {
        Json.TryRead(json, out var value);
        if (expected == null)
            Assert.Throws<FormatException>(() => read(value));
        else
            Assert.Equal(expected, read(value));
    }
}
