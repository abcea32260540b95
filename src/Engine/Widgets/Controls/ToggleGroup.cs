namespace Orvo.Engine;

/// <summary>Only one of its toggles is on: tabs, choices.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the one that is on switches it off.</summary>
    public bool mayBeEmpty;

    /// <summary>What belongs to each toggle, in their order: of these only the chosen one's is seen.</summary>
    public SceneObject[] pages = [];

    /// <summary>Gets the number of the one that is on now, from 0 in the order of the template.</summary>
    public readonly Event<int> onChanged = new();

    /// <summary>The one that is on, counted from 0; -1 when there is none.</summary>
    public int Index
    {
        get => Toggles.FindIndex(static toggle => toggle.isOn);
        set
        {
            if (value >= 0)
                Toggles[value].isOn = true;
            else if (Index is >= 0 and var index)
                Toggles[index].isOn = false;
        }
    }

    internal List<Toggle> Toggles { get; } = [];

    protected internal override void OnEnabled() => ShowPage(Index);

    internal void Choose(Toggle chosen)
    {
        for (int i = 0; i < Toggles.Count; i++)
        {
            if (Toggles[i] != chosen)
                Toggles[i].isOn = false;
        }

        int index = Toggles.IndexOf(chosen);
        ShowPage(index);
        onChanged.Raise(index);
    }

    void ShowPage(int index)
    {
        for (int i = 0; i < pages.Length; i++)
            pages[i].IsActive = i == index;
    }
}
