namespace Orvo.Controllers.Slidable;

using Ixtrel;

/// <summary>A menu that rises from behind the footer. One is open at a time.</summary>
public class SlidableMenu : SlidableDrawer, IOverlay
{
    /// <summary>The badges of the entries.</summary>
    public Text[] notifications = [];

    /// <summary>The warning signs of the entries.</summary>
    public Text[] warnings = [];

    public static bool IsClosedAll => ControllerMenus.All(static menu => menu.State == StateType.Closed);

    public IReadOnlyList<Text> Notifications => notifications;

    public IReadOnlyList<Text> Warnings => warnings;

    string IOverlay.Caption => Object.Name;

    bool IOverlay.Cancelable => true;

    /// <summary>The menus that are open or on their way.</summary>
    static IEnumerable<SlidableMenu> ControllerMenus => World.Current.All<SlidableMenu>().Where(static menu => menu.IsRunning);

    public static void CloseAll()
    {
        foreach (var menu in ControllerMenus.ToArray())
            menu.Close();
    }

    public override void Open()
    {
        base.Open();
        Object.Index = int.MaxValue; // above those that still close
        foreach (var menu in ControllerMenus.ToArray())
        {
            if (menu != this)
                menu.Close();
        }
    }

    void IOverlay.GoBack()
    {
        AudioManager.Play("se_sys_menu_cls", -1);
        Controller.SetMenu(Controller.MenuType.Deactive);
    }

    /// <summary>A menu rises by its own height, unless its template says otherwise.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (lastAnchoredPosition == default)
            lastAnchoredPosition = firstAnchoredPosition + new Vector2(0, Object.Box!.Height);
    }

    /// <summary>Hides the badges without a text.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        foreach (var badge in notifications)
            badge.Object.IsActive = badge.text.Length > 0;
    }
}
