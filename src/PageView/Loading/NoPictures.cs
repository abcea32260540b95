namespace Orvo.Pages;

/// <summary>For pages that are measured before they are shown.</summary>
sealed class NoPictures : IPagePictures
{
    static readonly PagePicture Waiting = new(null, null, IsBroken: false);

    public PagePicture Find(string address) => Waiting;
}
