namespace Orvo.Server;

/// <summary>Something in the inbox that the player has not taken yet.</summary>
/// <param name="Text">What the gift is for, in English; {0} stands for the subject.</param>
sealed record Gift(int Id, string Text, int Credits = 0, int Crystals = 0, string Subject = "")
{
    public Reward Reward => new(Credits, Crystals);
}
