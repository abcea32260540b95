namespace Orvo.Controllers.Slidable;

/// <summary>The states of a sliding panel.</summary>
public enum StateType
{
    Opening,
    Opened,
    Closing,
    Closed,
}
