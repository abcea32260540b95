namespace Orvo.Editors;

using Ixtrel;

/// <summary>Fills the window in which a kind, a filter or a sort is chosen. A choice closes it.</summary>
/// <param name="chosen">Called after every choice.</param>
sealed class ChoiceWindow(EditorDialog dialog, string sound, Action chosen)
{
    /// <summary>Shows a button for each choice.</summary>
    /// <param name="inPairs">Whether two share a line, so that opposite sorts stand side by side. Of an odd number, the first has a line to itself.</param>
    public void Offer<T>(IReadOnlyList<T> choices, T current, Func<T, string> label, Action<T> choose, bool inPairs = true) where T : struct, Enum
    {
        SceneObject? line = null;
        foreach (var (index, choice) in choices.Index())
        {
            if (line == null || !inPairs || (choices.Count - index) % 2 == 0)
                line = dialog.World.Templates.Copy("Prefab/Editors/ChoiceLine", dialog["Choices"]);
            var toggle = dialog.World.Templates.Copy("Prefab/Editors/Choice", line).Get<Toggle>()!;
            toggle.Object.Name = $"{choice}";
            toggle.Object.SetText("Text", label(choice));
            toggle.isOn = choice.Equals(current);
            toggle.onChanged.Add(_ =>
            {
                if (!dialog.TakesInput)
                    return;
                SortWithToggle(() => choose(choice));
                toggle.isOn = true;
            });
        }
    }

    /// <summary>Adds the races below the filters. They take effect only on Apply.</summary>
    public void OfferRaces(RaceFilter current, Action<RaceFilter> choose)
    {
        var section = dialog.World.Templates.Copy("Prefab/Editors/RaceChoice", dialog.rows.Object).Get<RaceChoice>()!;
        var toggles = Races.Named.RaceToIndexList().ToDictionary(Races.OfIndex, race => AddRace(section.Races, race));
        section.Logic.Index = current.NeedsAll ? 1 : 0;
        Select(current.Selected);
        dialog.buttons.IsActive = true;
        dialog.Bind("AllRaces", () => SelectRaceAll(isSelect: true), "se_sys_tap");
        dialog.Bind("NoRaces", () => SelectRaceAll(isSelect: false), "se_sys_tap");
        dialog.Bind("Apply", () => SortWithToggle(() => choose(new RaceFilter(Selected(), NeedsAll: section.Logic.Index == 1))));

        void SelectRaceAll(bool isSelect) => Select(isSelect ? Races.Named : 0);

        void Select(Race races)
        {
            foreach (var (race, toggle) in toggles)
                toggle.isOn = races.IsContainRace(race);
        }

        Race Selected() => toggles.Where(static pair => pair.Value.isOn).Aggregate((Race)0, static (all, pair) => all | pair.Key);
    }

    static Toggle AddRace(SceneObject parent, int race) => RaceIcons.Copy("Prefab/Editors/RaceToggle", parent, race).Get<Toggle>()!;

    /// <summary>Closes the window, and lets the list follow the choice.</summary>
    void SortWithToggle(Action choose)
    {
        AudioManager.Play(sound, -1);
        dialog.Dismiss();
        choose();
        chosen();
    }
}
