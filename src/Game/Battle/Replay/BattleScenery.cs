namespace Orvo.Battle;

using Orvo.AssetBundles;
using static BattleDefine;

/// <summary>The site behind the battle: fetches its picture, and keeps it as large as the screen needs it. It hangs on the camera.</summary>
public sealed class BattleScenery : Component
{
    /// <summary>Degrees of view for which the picture is made. It grows when the camera sees more.</summary>
    const float View = 60;

    (ScreenLayout Screen, float View) _fitted;
    Picture? _picture;

    /// <summary>The picture is in its place, or nothing better will come.</summary>
    public bool isEndBgLoad { get; private set; }

    /// <summary>Shows the site that the page names, or one of the game's own.</summary>
    public IEnumerator<Wait> SetBackGroundImage(ScriptBase battle)
    {
        string path = battle.SitePicture;
        Picture? picture = null;
        if (path.Length > 0)
        {
            string name = AssetBundleManager.GetFilenameByUrl(path);
            string url = $"{AssetBundleManager.BaseUrl}img/{path[..Math.Max(0, path.LastIndexOf('/'))]}/img@{name}";
            using var bundle = new BattleBundle(url);
            yield return Wait.Until(bundle);
            picture = bundle.Take<Picture>();
            if (picture == null)
                World.Log.Warning($"Load Image Error {bundle.Status} key: {name} url: {url}");
        }

        // Not before, since both sides of a wide window show at once what is here.
        Object.Get<Quad>()!.texture = picture ?? SiteOf(path.Length > 0 ? 1 : battle.Site);
        NetworkManager.ResetRequest("BackGround");
        isEndBgLoad = true;
    }

    protected override void OnLateUpdate()
    {
        var screen = World.The<Display>().Layout;
        var quad = Object.Get<Quad>()!;
        float view = Math.Max(View, Object.Above<Camera>()!.fieldOfView);
        if (quad.texture is not { } picture || (screen, view) == _fitted && picture == _picture)
            return;
        _fitted = (screen, view);
        _picture = picture;
        float height = 2 * Object.LocalPosition.Z * MathF.Tan(view / 2 * MathF.PI / 180);
        var seen = new Vector2(height * ScreenLayout.Width / screen.Height, height);
        var own = new Vector2(picture.Size.Width, picture.Size.Height);
        quad.size = own * Math.Max(seen.X / own.X, seen.Y / own.Y);

        // A flat window loses the picture's foot: what catches the eye is at its top.
        quad.pivot = new Vector2(0.5f, 1 - seen.Y / quad.size.Y / 2);
    }

    static Picture SiteOf(int number)
    {
        var pictures = World.The<Pictures>();
        string folder = $"2DImage/Battle/Background/{IMAGE_BG_PATH}";
        return pictures.Find($"{folder}{number}") ?? pictures[$"{folder}1"];
    }
}
