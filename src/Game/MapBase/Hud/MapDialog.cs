namespace Orvo.MapBase;

/// <summary>A sentence with a gold answer and perhaps a second one. Each takes one click; closing is left to the answers.</summary>
sealed class MapDialog : MapPanel
{
    public Text TitleText = null!, SentenceText = null!;
    public Button PositiveButton = null!, NegativeButton = null!;

    public void Ask(string sentence, MapAnswer main, MapAnswer? other = null, string title = "")
    {
        TitleText.Set(title);
        SentenceText.Set(sentence);
        Bind(PositiveButton, Once(main));
        Bind(NegativeButton, other == null ? null : Once(other));
        Open();
    }

    MapAnswer Once(MapAnswer answer) => answer with
    {
        Choose = () =>
        {
            Interactable = false;
            MapSoundManager.Play("se_sys_menu_entr");
            answer.Choose();
        },
    };
}
