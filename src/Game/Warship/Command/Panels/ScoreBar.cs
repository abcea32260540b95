namespace Orvo.WarshipCombat;

using static Orvo.Localizations.Wording;

/// <summary>The two guilds' scores: the own one's share of the bar lies over the enemy's.</summary>
public sealed class ScoreBar : Component
{
    public Gauge ImageGaugeMyScore = null!;
    public Text TextMyScore = null!, TextEnemyScore = null!;
    public SceneObject Caption = null!;

    public void Show(int mine, int theirs)
    {
        long both = (long)mine + theirs;
        TextMyScore.Set(Amount(mine));
        TextEnemyScore.Set(Amount(theirs));
        float share = both == 0 ? 0.5f : ChargeBars.Share(mine, both);
        ImageGaugeMyScore.value = share;
        PlaceInLargerPart(Caption.Box!, share);
    }

    /// <summary>Keeps the caption off the stroke between the two parts.</summary>
    static void PlaceInLargerPart(Box caption, float share)
    {
        bool isMine = share >= 0.5f;
        caption.AnchorMin = caption.AnchorMin with { X = isMine ? 0 : share };
        caption.AnchorMax = caption.AnchorMax with { X = isMine ? share : 1 };
    }
}
