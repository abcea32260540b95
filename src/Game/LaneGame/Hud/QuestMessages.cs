namespace Orvo.Quest;

/// <summary>A column of ribbons. New ones come in at its foot, the oldest leaves at its head, and the others move up.</summary>
public sealed class QuestMessages : Component
{
    /// <summary>The places of ribbons, from foot to head. The first and the last are only where ribbons come from and go to.</summary>
    public SceneObject[] anchors = [];

    public Template panel = null!;

    /// <summary>Seconds of game time for which a ribbon stays at least.</summary>
    public float timePanelViewing = 5;

    /// <summary>The ribbons that are shown, the oldest first.</summary>
    readonly List<QuestGameUIPanel> _activePanels = [];

    readonly Stack<QuestGameUIPanel> _poolPanels = [];

    public void Show(Queue<QuestHud.Content> waiting)
    {
        if (!IsRunning)
            return;
        if (_activePanels is [var oldest, ..] && oldest.Age > timePanelViewing)
            Retire(oldest);
        if (_activePanels.Count < anchors.Length - 2 && _activePanels is [] or [.., { IsShown: true }] && waiting.TryDequeue(out var content))
            Add(content);
    }

    void Retire(QuestGameUIPanel oldest)
    {
        if (oldest.IsShown && !oldest.textMarquee.IsMoving)
            oldest.Hide();
        if (!oldest.IsHidden)
            return;
        _activePanels.RemoveAt(0);
        oldest.Object.IsActive = false;
        _poolPanels.Push(oldest);
        for (int i = 0; i < _activePanels.Count; i++)
            _activePanels[i].Target = anchors[^(i + 2)];
    }

    void Add(QuestHud.Content content)
    {
        if (!_poolPanels.TryPop(out var ribbon))
            ribbon = panel.Copy(Object).Get<QuestGameUIPanel>()!;
        _activePanels.Add(ribbon);
        ribbon.Show(content, from: anchors[^(_activePanels.Count + 2)], to: anchors[^(_activePanels.Count + 1)]);
    }
}
