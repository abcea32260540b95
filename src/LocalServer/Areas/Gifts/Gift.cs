namespace Orvo.Server;

/// <summary>Something in the inbox that the player has not taken yet.</summary>
sealed record Gift(int Id, string Text, int Credits = 0, int Crystals = 0);
