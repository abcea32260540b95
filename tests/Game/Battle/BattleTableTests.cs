namespace Orvo.Battle.Tests;

using Orvo.Gallery;
using Orvo.Host;
using Orvo.Quest.Weapon;

/// <summary>Whoever writes a row of <c>weapons.tsv</c> or <c>skills.tsv</c> reads here what is wrong in it, and in which line.</summary>
public sealed class BattleTableTests
{
    [Fact]
    public void AllThatTheTablesNameIsThere()
    {
        var duel = new SampleDuel();
        duel.AddCard(0, 2);
        using var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Turn >= 0);
        var effects = player.Battle.GetCard(0)!.effect_anim;
        var lights = Flourish.Show(player.Battle.GetCard(0)!, "Strike", Color.White).animator;
        string[] sounds = [.. File.ReadLines(Path.Combine(ProgramFolders.Assets, "Art", "sounds.tsv")).Select(line => line.Split('\t')[0])];
        string[] played = [.. CardEffects.Places.Select(effect => effect.Name)];

        List<string> mistakes = [];
        foreach (var weapon in Weapon.All.Values)
        {
            Check(weapon.Row, "bolt", weapon.Bolt, HasPicture);
            Check(weapon.Row, "hit", weapon.Hit ?? "", hit => effects.Has(hit) || effects.Has($"{hit}0"));
            Check(weapon.Row, "hit_sound", weapon.HitSound, sounds.Contains);
            Check(weapon.Row, "blow", weapon.Blow, lights.Has);
            Check(weapon.Row, "lane", weapon.Row["lane"], _ => WeaponManager.Knows(weapon.Lane));
        }

        foreach (var skill in SkillLook.All.Values)
        {
            Check(skill.Row, "emblem", skill.Emblem, emblem => HasPicture($"battle/emblem/{emblem}"));
            Check(skill.Row, "aura", skill.Aura, lights.Has);
            Check(skill.Row, "effect", skill.Effect, played.Contains);
            Check(skill.Row, "sound", skill.Sound, sounds.Contains);
        }

        Assert.Empty(mistakes);

        void Check(Table.Row row, string column, string name, Func<string, bool> isThere)
        {
            if (name.Length > 0 && !isThere(name))
                mistakes.Add(row.Wrong(column).Message);
        }

        static bool HasPicture(string name) => World.The<Pictures>().Find(name) != null;
    }

    /// <summary>The colour of a blade that flies is that of the weapon whose attack is borrowed. A picture may stand in a later row.</summary>
    [Theory]
    [InlineData(2, 232, 10009, "Blue", "", "alt")]
    [InlineData(3, 232, 10009, "Red", "throw", "alt")]
    [InlineData(3, 121, 10009, "Blue", "heal", "alt")]
    [InlineData(3, 7777, 10009, "Blue", "", "alt")]
    [InlineData(4, 232, 232, "Red", "throw", "")]
    [InlineData(4, 41, 41, "Blue", "bolt", "2DImage/Battle/Effect/BlasterBlue01")]
    [InlineData(4, -1, 10009, "Blue", "swing", "alt")]
    public void ASentWeaponIsWhatItsRowsSay(int pattern, int other, int type, string blade, string attack, string bolt)
    {
        var rows = Json.Read($$"""
            [
                {"weapon_type": 10009, "weapon_category": 7, "pattern": {{pattern}}, "alt_type": {{other}}},
                {"weapon_type": 10009, "weapon_category": 1, "pattern": 0, "alt_image": "alt"}
            ]
            """);
        var weapon = Assert.Single(BattleDefine.AdditionalWeapon.AllIn(rows)).ToWeapon();
        Assert.Equal((type, BattleDefine.WEAPON_CATEGORY.VOSSEL_THROW, blade, attack, bolt),
            ((int)weapon.Type, weapon.Family, string.Join(" and ", weapon.Blades), weapon.Attack, weapon.Bolt));
    }

    [Theory]
    [InlineData("VOSSEL_RED\t2", "VOSSEL_RED\t3", "line 3: the number of VOSSEL_RED is 2.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL", "VOSSEL_RED\t2\tSWORD", "line 3: 'SWORD' can't stand under 'family'.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-\tRed", "VOSSEL_RED\t2\tVOSSEL\t-\tPink", "line 3: 'Pink' can't stand under 'blades'.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-\tRed", "VOSSEL_RED\t2\tVOSSEL\t-\t-", "line 3: it has no colour.")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-", "VOSSEL_RED\t2\tVOSSEL\t", "line 3: nothing stands under 'holds'")]
    [InlineData("VOSSEL_RED\t2\tVOSSEL\t-", "VOSSEL_RED\t2\tVOSSEL", "line 3: there are 14 cells in place of 15.")]
    [InlineData("\tTonfa\t", "\tTonfu\t", "line 100: 'Tonfu' can't stand under 'holds'.")]
    [InlineData("VOSSEL_RED\t2", "VOSSEL_BLUE\t1", "line 3: VOSSEL_BLUE has a row already.")]
    [InlineData("TONFA\t400", "TONFU\t400", "'TONFU' can't stand under 'name'.")]
    public void AMistakeIsToldWithItsLine(string right, string wrong, string message)
    {
        using var folder = new TempFolder();
        string file = Path.Combine(folder.Path, "weapons.tsv"), table = File.ReadAllText(Path.Combine(ProgramFolders.Assets, "cards", "weapons.tsv"));
        Assert.Contains(right, table);
        File.WriteAllText(file, table.Replace(right, wrong));
        Assert.Contains(message, Assert.Throws<InvalidDataException>(() => Weapon.Read(Table.Read(file))).Message);
    }
}
