namespace Orvo.Pages;

interface IWebFonts
{
    /// <returns>Null until it is there. Asking for a font starts its download.</returns>
    SKTypeface? Find(FontRule rule);
}
