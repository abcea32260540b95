namespace Orvo.Home;

using Orvo.Apps;
using Orvo.Engine;

/// <summary>A dialog with a list of banners.</summary>
public sealed class HomeButtonBannerDialog : AbstractHomeDeserializeObject
{
    public Dialog DialogButtonBanner = null!;
    public BannerSettings ButtonBanner = new();

    /// <summary>Stands below the banners.</summary>
    public SceneObject? attentionArea;

    public override void deserialize(Json dictionary)
    {
        if (dictionary["banner_info"]["button_banner"] is not { Value: List<object?> } banners)
            return;
        var template = ButtonBanner.TemplateObject;
        if (template.Exists)
        {
            foreach (var banner in banners.Items)
            {
                if (banner.Value is OrderedDictionary<string, object?>)
                    HomeUtility.SetBanner(banner, template, ButtonBanner.TextElement, ButtonBanner.ImageElement, ButtonBanner.ButtonElement, template.Parent, DialogButtonBanner);
            }

            template.Destroy();
        }

        if (attentionArea.Exists)
            attentionArea.Index = int.MaxValue;
    }
}
