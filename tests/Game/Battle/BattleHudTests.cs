namespace Orvo.Battle.Tests;

using Orvo.Gallery;

public sealed class BattleHudTests
{
    /// <summary>How often the strength of the own side is seen, and goes again.</summary>
    [Theory]
    [InlineData("fight", 1)]
    [InlineData("crowd", 0)]
    public void TheStrengthStaysWhileBonusesAreTold(string battle, int times)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show(battle), speed: 0);
        player.Until(() => player.Battle.Turn == (int)BattleManager.BattleState.Prepare_Start);
        var panel = player.World.Find(BattleDefine.IMAGE_BATTLE_STRENGTH)!;
        var moments = new List<bool> { false };
        player.Until(() =>
        {
            bool isSeen = panel.IsOn && panel.Get<Group>()!.alpha > 0.5f;
            if (moments[^1] != isSeen)
                moments.Add(isSeen);
            return player.Battle.Turn == 3;
        });
        Assert.Equal(times, moments.Count / 2);
    }

    [Fact]
    public void TheBarsOfThoseWhoBeginHurtComeWithTheirCards()
    {
        var duel = new SampleDuel();
        int hurt = duel.AddCard(1, 2, more: ("init_hp", 40));
        duel.AddCard(0, 2);
        using var player = new BattlePlayer(duel.ToScript(), speed: 0);
        bool hasBar = false;
        player.Until(() =>
        {
            if (player.Battle.GetCard(hurt) is { } card)
            {
                hasBar = card.hp_bar.Parent!.IsOn;
                Assert.False(hasBar && card.obj_card_anim.Is("Invisible"), "There is a bar without a card");
            }

            return player.Battle.Turn == 1;
        });
        Assert.True(hasBar);
    }
}
