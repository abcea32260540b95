namespace Orvo.Engine;

using System.Reflection;

/// <summary>A method that a template calls when an event is raised: <c>onClick="#deck.SaveDeck(0)"</c>.</summary>
public sealed class BoundCall(Component target, MethodInfo method, object? argument)
{
    readonly bool _takesValue = method.GetParameters().Length > 0;

    public Component Target => target;

    public string Method => method.Name;

    public object? Argument => argument;

    public bool IsOn { get; set; } = true;

    internal MethodInfo Info => method;

    internal void Call(object? value)
    {
        try
        {
            method.Invoke(target, _takesValue ? [argument ?? value] : []);
        }
        catch (TargetInvocationException e)
        {
            target.World.Report(target, e.InnerException ?? e, method.Name);
        }
    }
}
