namespace Orvo.Engine;

/// <summary>
/// Shows a film on black, over all that its parent holds, until it ends or is clicked. Films are animated templates, not video
/// files: "Movie/OP1.mp4" is the template "Movie/OP1", and lasts as long as its animator moves.
/// </summary>
public sealed class MoviePlayer : Component, IClickable, IEnding
{
    Animator? _film;

    public bool IsCompleted => !this.Exists;

    /// <param name="screen">An object on a canvas, which the film fills.</param>
    /// <returns>Something to wait for; a film that is missing is over at once.</returns>
    public static MoviePlayer Play(string file, SceneObject screen)
    {
        var item = new SceneObject("Movie", screen);
        item.EnsureBox().Fill(0, 0, 0, 0);
        item.Add<Image>().color = Color.Black;
        var player = item.Add<MoviePlayer>();
        string path = Path.ChangeExtension(file, null);
        if (screen.World.Templates.Has(path))
        {
            player._film = screen.World.Templates.Copy(path, item).Get<Animator>();
        }
        else
        {
            screen.World.Log.Warning($"There is no film '{file}'");
            item.Destroy();
        }
        return player;
    }

    void IClickable.OnClick(Pointer pointer) => Object.Destroy();

    protected internal override void OnLateUpdate()
    {
        if (_film is not { IsOnTheMove: true })
            Object.Destroy();
    }
}
