namespace Orvo.Apps;

/// <summary>Tells the game when panels of the kind <see cref="Dialog2"/> open and have closed.</summary>
public sealed class DialogManager
{
    readonly Action _register, _willOpen, _didClose;

    DialogManager(Action? register, Action? willOpen, Action? didClose)
    {
        _register = register ?? Nothing;
        _willOpen = willOpen ?? Nothing;
        _didClose = didClose ?? Nothing;
    }

    static DialogManager Instance => World.Current.Find<DialogManager>()
        ?? throw new InvalidOperationException("Fatal Error. Called DialogManager without initialization.");

    /// <summary>Whether touches beside panels reach what is there. They do.</summary>
    public static bool TouchOutside => true;

    /// <summary>Sets what is called. Only the first call counts.</summary>
    public static void Initialize(Action? register, Action? willOpen, Action? didClose)
    {
        if (World.Current.Find<DialogManager>() == null)
            World.Current.Set(new DialogManager(register, willOpen, didClose));
    }

    public static void Register(Dialog2 dialog) => Instance._register();

    public static void WillOpen(Dialog2 dialog) => Instance._willOpen();

    public static void DidClose(Dialog2 dialog) => Instance._didClose();

    static void Nothing()
    {
    }
}
