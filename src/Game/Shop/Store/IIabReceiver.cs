namespace Orvo.Core;

/// <summary>A component that takes the store's answers.</summary>
public interface IIabReceiver
{
    void CallBack(string str);
}
