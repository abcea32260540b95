/*
 * Walks into a meeting and checks by the names of the sounds played that the alarm repeats until
 * the avoid succeeds, and that the map's music then returns.
 */
namespace Orvo.Game.Tests;

using Orvo.Gallery;
using Orvo.Host;
using Orvo.MapBase;

/// <summary>Has a game of its own, since no other test brings up the sound library.</summary>
public sealed class QuestSoundTests(SignedInGame game) : MapGame(game)
{
    [Fact]
    public void TheAlarmRepeatsUntilAStayedAvoidBringsTheMapsMusicBack()
    {
        Assert.SkipUnless(Directory.Exists(ProgramFolders.Sound), "./test and ./play make the sounds");
        Open("map=karrow&at=2_3");
        SoundStates.LoadSounds();
        Walk("R", pause: 30);
        int first = Sounds.Count(MapSoundManager.Alarm.Equals);
        // A higher count after the rest proves a repeat, not just one alarm at the start.
        Rest(150);
        Assert.True(Sounds.Count(MapSoundManager.Alarm.Equals) > first);
        Assert.Contains("bg_tarrowind", Sounds);

        Press("ButtonJump");
        Assert.Equal("bg_woldamere", Sounds.Last());
        Rest(150);
        Assert.Equal("bg_woldamere", Sounds.Last());
    }
}
