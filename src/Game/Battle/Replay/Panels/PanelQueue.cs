namespace Orvo.Battle;

using static BattleManager;

/// <summary>Panels wait here, and are shown one after another. The battle waits until all are over.</summary>
/// <param name="owner">Runs their routines.</param>
sealed class PanelQueue(Component owner)
{
    readonly Queue<PanelElement> coroutineList = new();

    public int Count => coroutineList.Count;

    /// <summary>The first panel may begin.</summary>
    public bool CoroutineFlag { get; set; }

    public void Add(PanelCoroutine show, IEnumerable<PanelValue> panels)
    {
        foreach (var panel in panels)
            coroutineList.Enqueue(new PanelElement(show, panel));
    }

    public void Clear() => coroutineList.Clear();

    /// <summary>Shows all panels that wait. Even if this runs twice at once, each panel begins only once.</summary>
    public IEnumerator<Wait> ExecuteCoroutine()
    {
        CoroutineFlag = true;
        while (coroutineList.TryPeek(out var panel))
        {
            if (CoroutineFlag)
                owner.StartRoutine(Show(panel));
            yield return Wait.Step;
        }
    }

    /// <summary>The first panel is over: the next one may begin.</summary>
    public void UpdatePanelCoroutineList()
    {
        CoroutineFlag = true;
        coroutineList.TryDequeue(out _);
    }

    /// <summary>Shows a panel. However it ends, even with an error, the next one follows.</summary>
    IEnumerator<Wait> Show(PanelElement panel)
    {
        CoroutineFlag = false;
        yield return Wait.All(panel.pCoroutine(panel.pValue));
        UpdatePanelCoroutineList();
    }
}
