namespace Orvo.Server;

/// <summary>What a battle, a gift, a goal or a purchase brings, or what something costs.</summary>
readonly record struct Reward(int Credits = 0, int Crystals = 0, int Experience = 0, int AllyPoints = 0)
{
    public static Reward operator +(Reward a, Reward b) =>
        new(a.Credits + b.Credits, a.Crystals + b.Crystals, a.Experience + b.Experience, a.AllyPoints + b.AllyPoints);

    public static Reward operator *(Reward reward, int times) =>
        new(reward.Credits * times, reward.Crystals * times, reward.Experience * times, reward.AllyPoints * times);
}
