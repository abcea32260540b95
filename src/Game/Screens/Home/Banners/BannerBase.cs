namespace Orvo.Home;

using Orvo.Utils;

/// <summary>A banner at a place of its own.</summary>
public class BannerBase : ElementBase
{
    public Image? image;
    public Button? button;

    public override bool Valid => image.Exists && button.Exists && base.Valid;

    public virtual Image? Image => image;

    public virtual Button? Button => button;
}
