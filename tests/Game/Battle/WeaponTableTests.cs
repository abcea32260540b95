/*
 * Holds the shipped weapons table against the game it is used in. One test starts a small battle
 * and looks up the pictures, animations and sounds that each weapon names; the other spoils a copy
 * of the table in one place and expects reading to stop with a message that tells the mistake.
 * Both lean on the row's own error text, so that a failure reads like advice to whoever edits the
 * table.
 */
namespace Orvo.Battle.Tests;

using Orvo.Gallery;
using Orvo.Host;

/// <summary>Whoever writes a row of <c>assets/cards/weapons.tsv</c> reads here what is wrong in it, and in which line.</summary>
public sealed class WeaponTableTests
{
    [Fact]
    public void AllThatTheTableNamesIsThere()
    {
        // The battle is needed only for its animators: a card's own for hits, and that of a
        // "Strike" flourish for blows.
        var duel = new SampleDuel();
        duel.AddCard(0, 2);
        using var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Turn >= 0);
        var card = player.Battle.GetCard(0)!;
        var flourish = Flourish.Show(card, "Strike", Color.White).animator;
        string[] sounds = [.. File.ReadLines(Path.Combine(ProgramFolders.Assets, "Art", "sounds.tsv")).Select(line => line.Split('\t')[0])];
        // The messages of all wrong cells are gathered before the test fails, so one run shows
        // every mistake. An empty cell is passed over, as a weapon need not have each of these. A
        // hit may also stand for a numbered animation: "X" is right if the card has either "X" or
        // "X0".
        Assert.Empty(
            from weapon in Weapon.All.Values
            from cell in new (string Column, bool IsWrong)[]
            {
                ("bolt", weapon.Bolt.Length > 0 && World.The<Pictures>().Find(weapon.Bolt) == null),
                ("hit", weapon.Hit.Length > 0 && !card.effect_anim.Has(weapon.Hit) && !card.effect_anim.Has($"{weapon.Hit}0")),
                ("hit_sound", weapon.HitSound.Length > 0 && !sounds.Contains(weapon.HitSound)),
                ("blow", weapon.Blow.Length > 0 && !flourish.Has(weapon.Blow)),
            }
            where cell.IsWrong
            select weapon.Row.Wrong(cell.Column).Message);
    }

    [Theory]
    [InlineData("VOSSEL_RED\t2", "VOSSEL_RED\t3", "line 3: the number of VOSSEL_RED is 2.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL", "VOSSEL_RED\t2\tSWORD", "line 3: 'SWORD' can't stand under 'family'.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-\tRed", "VOSSEL_RED\t2\tVOSSEL\t-\tPink", "line 3: 'Pink' can't stand under 'blades'.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-\tRed", "VOSSEL_RED\t2\tVOSSEL\t-\t-", "line 3: it has no colour.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-", "VOSSEL_RED\t2\tVOSSEL\t", "line 3: nothing stands under 'holds'")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-", "VOSSEL_RED\t2\tVOSSEL", "line 3: there are 14 cells in place of 15.")]
    [InlineData("VOSSEL_RED\t2", "VOSSEL_BLUE\t1", "line 3: VOSSEL_BLUE has a row already.")]
    [InlineData("TONFA\t400", "TONFU\t400", "'TONFU' can't stand under 'name'.")]
    public void AMistakeIsToldWithItsLine(string right, string wrong, string message)
    {
        using var folder = new TempFolder();
        string file = Path.Combine(folder.Path, "weapons.tsv"), table = File.ReadAllText(Path.Combine(ProgramFolders.Assets, "cards", "weapons.tsv"));
        // Should the table change so that the text to spoil is gone, this says so; otherwise the
        // copy would stay whole and the failure would look like a fault of the reader.
        Assert.Contains(right, table);
        File.WriteAllText(file, table.Replace(right, wrong));
        Assert.Contains(message, Assert.Throws<FormatException>(() => Weapon.Read(Table.Read(file))).Message);
    }
}
