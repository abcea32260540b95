namespace Orvo.Engine;

/// <summary>Lets only one of its toggles be on, as with tabs.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether a click on the toggle that is on switches it off.</summary>
    public bool mayBeEmpty;

    /// <summary>The pages that belong to the toggles, in their order. Only that of the chosen one is seen.</summary>
    public SceneObject[] pages = [];

    /// <summary>Raised with the number of the toggle that is on now, from 0 in the order of the template.</summary>
    public readonly Event<int> onChanged = new();

    /// <summary>The number of the toggle that is on, from 0; -1 when there is none.</summary>
    public int Index
    {
        get => Toggles.FindIndex(static toggle => toggle.isOn);
        set
        {
            if (value >= 0)
                Toggles[value].isOn = true;
            else
                Toggles.Find(static toggle => toggle.isOn)?.isOn = false;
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
