namespace Orvo.Controllers.Slidable;

using Orvo.Engine;

/// <summary>A menu that rises from behind the footer. One is open at a time.</summary>
public class SlidableMenu : SlidableDrawer
{
    /// <summary>The badge and the warning sign of each entry.</summary>
    public Text[] notifications = [], warnings = [];

    public static bool IsClosedAll => Active.All(static menu => menu.State == StateType.Closed);

    public IReadOnlyList<Text> Notifications => notifications;

    public IReadOnlyList<Text> Warnings => warnings;

    static IEnumerable<SlidableMenu> Active => World.Current.All<SlidableMenu>().Where(static menu => menu.IsRunning);

    public static void CloseAll()
    {
        foreach (var menu in Active.ToArray())
            menu.Close();
    }

    public override void Open()
    {
        base.Open();
        Object.Index = int.MaxValue; // above those that still close
        foreach (var menu in Active.ToArray())
        {
            if (menu != this)
                menu.Close();
        }
    }

    /// <summary>A badge without a text is none.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        foreach (var badge in notifications)
            badge.Object.IsActive = badge.text.Length > 0;
    }
}
