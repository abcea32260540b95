namespace Orvo.WarshipCombat;

/// <summary>The screen that hands over to a replay, and takes over again at its end.</summary>
public interface IReplayHost
{
    /// <summary>The object of the screen. The host hides its parent while the replay plays; the replay shows it again.</summary>
    SceneObject Object { get; }

    /// <summary>Takes over again: called once, when the replay is over or was skipped.</summary>
    void startUi();
}
