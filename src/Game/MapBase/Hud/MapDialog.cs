namespace Orvo.MapBase;

using Orvo.Engine;

/// <summary>A sentence with a gold answer and perhaps a second one. Each takes one click; closing is left to the answers.</summary>
sealed class MapDialog : MapPanel
{
    public Text Title = null!, Sentence = null!;
    public Button MainButton = null!, OtherButton = null!;

    public void Ask(string sentence, MapAnswer main, MapAnswer? other = null, string title = "")
    {
        Title.Set(title);
        Sentence.Set(sentence);
        MapAnswer.Bind(MainButton, Once(main));
        MapAnswer.Bind(OtherButton, other == null ? null : Once(other));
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
