namespace Orvo.Controllers.Slidable;

/// <summary>Where a sliding panel is.</summary>
public enum StateType
{
    Opening,
    Opened,
    Closing,
    Closed,
}
