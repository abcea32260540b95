/*
 * Compares the RC2 cipher with known results, first the bare algorithm on single blocks, then
 * Goosefish, which enciphers texts under a text key into Base64. Besides exact results, the tests
 * settle that unusable keys or input give an empty text and no exception.
 */
namespace Orvo.Game.Tests;

using Orvo.Utils;

public sealed class CipherTests : IDisposable
{
    const string Key = "0123456789abcdef";

    readonly TestGame _game = new();

    /// <summary>The examples of RFC 2268, each of one block.</summary>
    [Theory]
    [InlineData("ffffffffffffffff", "ffffffffffffffff", "278b27e42e2f0d49")]
    [InlineData("3000000000000000", "1000000000000001", "30649edf9be7d2c2")]
    [InlineData("88bca90e90875a7f0f79c384627bafb2", "0000000000000000", "2269552ab0f85ca6")]
    public void Rc2IsAsPublished(string key, string plain, string cipher)
    {
        // CBC mixes this block into the first one; being all zeros it changes nothing, so a single
        // block comes out as the bare algorithm gives it.
        byte[] start = new byte[8];
        Assert.Equal(cipher, Convert.ToHexStringLower(Rc2.EncryptCbc(Convert.FromHexString(plain), Convert.FromHexString(key), start)));
        Assert.Equal(plain, Convert.ToHexStringLower(Rc2.DecryptCbc(Convert.FromHexString(cipher), Convert.FromHexString(key), start)));
    }

    /// <summary>Made with another program: servers must be able to read them.</summary>
    [Theory]
    [InlineData("Hello", Key, "s6+r/sbI9V+QygIgzH2LLf+p0R5mKatw")]
    [InlineData("sixteen bytes ok", Key + "only 16 count", "rg+DFuRY1SPN7RVRtAS+QWFwEpnQvHgI")]
    [InlineData("1,2.5,3,夜明けの艦隊", Key, "jRtT4QQD6LqWJKIbOL8e2/zyDxJEpV+UJfj1Y9H7C7sGDJKuS45783ERQ6iSJT+y")]
    [InlineData("", Key, "")]
    public void TextsAreEncipheredAsServersExpect(string text, string key, string expected)
    {
        var cipher = new Goosefish();
        Assert.Equal(expected, cipher.E(text, key));
        // Deciphers the expected text and not the result of E, so that a mistake made alike in
        // both directions is still found.
        Assert.Equal(text, cipher.D(expected, key));
    }

    /// <summary>
    /// Keys of 7 and 12 characters are both too short; the tests above use 16 and more.
    /// </summary>
    [Theory]
    [InlineData("Hello", "7 chars")]
    [InlineData("Hello", "12 character")]
    public void ShortKeysGiveNothing(string text, string key) => Assert.Equal("", new Goosefish().E(text, key));

    /// <summary>
    /// The second decodes to three bytes, less than a block. The third is a whole block of eight,
    /// but not one that deciphers to a text.
    /// </summary>
    [Theory]
    [InlineData("no Base64!")]
    [InlineData("YWJj")] // no whole block
    [InlineData("AAAAAAAAAAA=")]
    public void WhatWasNeverEncipheredGivesNothing(string text) => Assert.Equal("", new Goosefish().D(text, Key));

    /// <summary>
    /// One side is given null and the other an empty key, and both must count as no key.
    /// </summary>
    [Fact]
    public void WithoutAKeyBothSidesTakeTheSameOne() => Assert.Equal("Hello", new Goosefish().D(new Goosefish().E("Hello", null), ""));

    public void Dispose() => _game.Dispose();
}
