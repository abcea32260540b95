namespace Orvo.Engine.Tests;

public class JsonTests
{
    [Fact]
    public void KeysKeepTheirOrderAndTheLastOfEqualOnesWins()
    {
        var json = Json.Read("""{"z":1,"a":{"b":[1,2.0,"3",true,null]},"z":2}""");
        Assert.Equal("""{"z":2,"a":{"b":[1,2.0,"3",true,null]}}""", json.ToString());
    }

    [Theory]
    [InlineData("7", 7L, 7.0, "7")]
    [InlineData("7.0", 7L, 7.0, "7")]
    [InlineData("7.5", null, 7.5, "7.5")]
    [InlineData("\"7\"", 7L, 7.0, "7")]
    [InlineData("\"x\"", null, null, "x")]
    [InlineData("true", null, null, "True")]
    [InlineData("null", null, null, null)]
    [InlineData("[7]", null, null, null)]
    [InlineData("9223372036854775808", null, 9223372036854775808.0, "9.223372036854776E+18")]
    public void ValuesAreReadAsWhatIsAskedFor(string text, long? whole, double? number, string? asText)
    {
        var json = Json.Read(text);
        Assert.Equal((whole, number, asText), (json.Int, json.Number, json.Text));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("{} {}")]
    [InlineData("﻿{}")]
    [InlineData("{'a':1}")]
    [InlineData("""{"a":1e999}""")]
    [InlineData("[-1e999]")]
    public void WhatIsNoJsonIsRefused(string text) => Assert.Throws<FormatException>(() => Json.Read(text));

    [Fact]
    public void LookingForWhatIsMissingGivesNothing()
    {
        var json = Json.Read("""{"a":[1]}""");
        Assert.Null(json["a"][5]["b"].Text);
        Assert.Empty(json["a"].Members);
        Assert.False(json["a"]["x"].Exists);
    }
}
