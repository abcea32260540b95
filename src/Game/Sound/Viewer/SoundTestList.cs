namespace Ixtrel;

/// <summary>The labels of the sound test, five to a page. Pages go round.</summary>
sealed class SoundTestList(string[] labels)
{
    public const int PLAYER_MAX = 5;

    public int PageNum => (labels.Length + PLAYER_MAX - 1) / PLAYER_MAX;
    public int CurrentPage { get; private set; }

    /// <summary>Finds the label of a slot. Null for an empty one.</summary>
    public string? LabelAt(int slot) => labels.ElementAtOrDefault(IndexAt(slot));

    public string CaptionOf(int slot) => $" {IndexAt(slot) + 1}: {LabelAt(slot) ?? "empty"}";

    public string PageInfo => $"({CurrentPage + 1}/{PageNum})";

    public void Previous(int pages) => CurrentPage = CurrentPage >= pages ? CurrentPage - pages : Math.Max(0, PageNum - 1);

    public void Next(int pages) => CurrentPage = CurrentPage + pages < PageNum ? CurrentPage + pages : 0;

    int IndexAt(int slot)
    {
        int index = CurrentPage * PLAYER_MAX + slot;
        return index < labels.Length ? index : -1;
    }
}
