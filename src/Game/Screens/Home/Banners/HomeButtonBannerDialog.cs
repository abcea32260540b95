/*
 * Fills the dialog's list from the reply's button banners. Fill destroys its template, so a second
 * reply adds no rows.
 */
namespace Orvo.Home;

using Orvo.Apps;

/// <summary>A dialog with a list of banners.</summary>
public sealed class HomeButtonBannerDialog : AbstractHomeDeserializeObject
{
    public Dialog DialogButtonBanner = null!;
    public BannerSettings ButtonBanner = new();

    /// <summary>The notice below the banners.</summary>
    public SceneObject? attentionArea;

    public override void deserialize(Json dictionary)
    {
        if (dictionary["banner_info"]["button_banner"] is not { IsList: true } banners)
            return;
        ButtonBanner.Fill(banners, DialogButtonBanner);
        // The banners have just joined the list; the highest index puts the notice after them.
        if (attentionArea.Exists)
            attentionArea.Index = int.MaxValue;
    }
}
