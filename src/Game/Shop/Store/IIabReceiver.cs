namespace Orvo.Core;

/// <summary>Gets the store's answers.</summary>
public interface IIabReceiver
{
    void CallBack(string str);
}
