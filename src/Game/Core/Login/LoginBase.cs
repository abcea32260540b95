namespace Orvo.Login;

using Orvo.Engine;

/// <summary>A call that gets or keeps the player's account. There is one of each kind.</summary>
public abstract class LoginBase
{
    public static T GetInstance<T>() where T : LoginBase => World.The<T>();
}
