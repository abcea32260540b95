namespace Orvo.Engine;

/// <summary>Only one of its toggles is on: tabs, choices.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the one that is on switches it off.</summary>
    public bool mayBeEmpty;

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

    internal void Choose(Toggle chosen)
    {
        for (int i = 0; i < Toggles.Count; i++)
        {
            if (Toggles[i] != chosen)
                Toggles[i].isOn = false;
        }

        onChanged.Raise(Toggles.IndexOf(chosen));
    }
}
