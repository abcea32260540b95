namespace Orvo.Game.Tests;

using Orvo.Host;

public class OptionsTests
{
    [Theory]
    [InlineData("--serve 99999", "--serve needs a number from 0 to 65535, not '99999'")]
    [InlineData("--serve -1", "--serve needs a number from 0 to 65535, not '-1'")]
    [InlineData("--monkey NaN", "--monkey needs a number from 0 to 10000, not 'NaN'")]
    [InlineData("--seed 1e99", "--seed needs a number from -2147483648 to 2147483647, not '1e99'")]
    [InlineData("--dpi -1", "--dpi needs a number from 0 to 10000, not '-1'")]
    [InlineData("--size 5x5", "a size looks like 540x960, not '5x5'")]
    [InlineData("--data", "--data needs a value")]
    [InlineData("--window", "unknown option --window")]
    public void WhatCannotBeMeantIsNamed(string arguments, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => Options.Parse(arguments.Split(' '))).Message);
}
