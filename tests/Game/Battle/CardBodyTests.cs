namespace Orvo.Battle.Tests;

using Orvo.Gallery;
using Orvo.Game.Tests;
using static Orvo.Battle.BattleDefine;
using static Orvo.Battle.BattleDefine.WEAPON_TYPE;

public sealed class CardBodyTests
{
    [Theory]
    [InlineData(VOSSEL_YELLOW, "Vossel1", "Yellow")]
    [InlineData(VOSSEL_THROW_RED, "Vossel1", "Red")]
    [InlineData(VOSSEL_CROSS_GREEN, "VosselCross", "Green Green Green")]
    [InlineData(VOSSEL2_BLUE, "Vossel2", "Green Blue")]
    [InlineData(VOSSEL2_RED, "VosselD", "Red Red")]
    [InlineData(VOSSEL_DOUBLE_BLADE_RED_2, "VosselDoubleBlade2", "Blue Blue Green Green")]
    [InlineData(VOSSEL4_PURPLE, "Vossel4", "Purple Green Green Purple")]
    [InlineData(VOSSEL_DARK, "Obrelle", "")]
    [InlineData(TONFA, "Tonfa", "")]
    public void AWeaponHasItsModelAndColoursAndIsUnseenUntilItIsLit(WEAPON_TYPE weapon, string model, string colors)
    {
        using var player = Build(duel => duel.AddCard(0, 2, weapon), out var card);
        Assert.Equal(model, card.weapon_obj.Name);
        Assert.Equal(colors, string.Join(' ', card.trail_texture.Select(picture => picture.Name.Split("Vossel")[^1].Replace("Effect", ""))));
        Assert.Equal(0, LightOf(card));
    }

    [Theory]
    [InlineData(VOSSEL_GREEN)]
    [InlineData(VOSSEL2_BLUE)]
    [InlineData(TONFA)]
    public void WeaponsAreLitForTheFightOnly(WEAPON_TYPE weapon)
    {
        using var player = Build(duel => duel.AddCard(0, 2, weapon), out var card);
        player.Until(() => player.Battle.Turn == 2);
        Assert.Equal(1, LightOf(card));
        player.PlayToEnd();
        player.World.RunSeconds(1);
        Assert.Equal(0, LightOf(card));
    }

    [Fact]
    public void ALargeVehicleStandsInTheMiddleOfItsCells()
    {
        using var player = Build(duel => duel.AddCard(0, 2, BLASTER_RED, ("type", 2), ("size_x", 2), ("size_y", 2)), out var card);
        Assert.True(Vector3.Distance(CardPlace.OnStage(0, new Vector3(0.04f, 0.2f, -3.7f)), card.obj.LocalPosition) < 0.001f);
        Assert.Equal(4, card.vehicle_effect_anim.Length);
    }

    /// <summary>A vehicle bursts in an explosion for each of its cells. Only one is heard when it is hit, and two more when it falls.</summary>
    [Theory]
    [InlineData(ACTION_RESULT.DAMAGE, 1)]
    [InlineData(ACTION_RESULT.DEFEAT, 3)]
    public void ALargeVehicleIsNoLouderThanASmallOne(ACTION_RESULT result, int explosions)
    {
        Assert.All([(1, 1), (1, 2), (3, 2)], size =>
        {
            var duel = new SampleDuel();
            int target = duel.AddCard(1, 1, BLASTER_RED, ("type", 2), ("size_x", size.Item1), ("size_y", size.Item2));
            duel.AddAction(duel.AddCard(0, 2), target, result, life: result == ACTION_RESULT.DEFEAT ? 0 : 60);
            using var player = new BattlePlayer(duel.ToScript());
            int heard = 0;
            player.World.Log.Written += entry => heard += entry is { Kind: "sound", Message: "se_battle_explosion" } ? 1 : 0;
            player.PlayToEnd();
            Assert.Equal(explosions, heard);
        });
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AGiantFillsItsSideWheneverItComes(int side)
    {
        var duel = new SampleDuel();
        duel.AddCard(1 - side, 0);
        int first = duel.AddCard(side, 4, HUGE_CREATURE), late = duel.AddEntry(side, 1, ENTRY_DISP_MODE.DISP_MODE_ALLY, HUGE_CREATURE);
        using var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Turn >= 2);
        player.World.RunSeconds(2);
        Assert.Equal(BodyOf(first), BodyOf(late));

        (Vector3 Scale, double Across, double Depth) BodyOf(int unit)
        {
            var body = player.Battle.GetCard(unit)!.obj;
            return (body.LocalScale, Math.Round(body.LocalPosition.X, 3), Math.Round(body.LocalPosition.Z, 3));
        }
    }

    [Fact]
    public void AGiantStaysInItsPlaceWhateverItsCellIs()
    {
        var giant = new BattleCard { weaponType = HUGE_CREATURE };
        Assert.Equal(CardPlace.Of(giant, new BattleCell(1, 0, 0)), CardPlace.Of(giant, new BattleCell(1, 2, 4)));
    }

    [Theory]
    [InlineData(0, false, "")]
    [InlineData(0, true, "Helper")]
    [InlineData(3, true, "Epc Pilot Helper")]
    [InlineData(4, true, "")]
    public void MarksFollowTheMode(int mode, bool isHelper, string marks) =>
        Assert.Equal(marks, string.Join(' ', CardMarks.Of((ICON_DISP_MODE)mode, isHelper).Select(mark => mark.State)));

    static float? LightOf(BattleCard card)
    {
        var swung = card.effect_weapon_anim.Object;
        return swung.Get<Group>()?.alpha ?? swung.Get<Quad>()?.color.A;
    }

    static BattlePlayer Build(Func<SampleDuel, int> add, out BattleCard card)
    {
        var duel = new SampleDuel();
        int unit = add(duel);
        duel.AddCard(1, 0);
        var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Object.Get<BattleCardGenerator>() is { CreateDeckFlag: true, LoadCount: 0 });
        card = player.World.All<BattleCard>().First(other => other.unitID == unit);
        return player;
    }
}
