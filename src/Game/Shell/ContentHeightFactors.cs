namespace Orvo.Shell;

using Orvo.Utils;

/// <summary>The heights that the shell's panels take from the content, in layout units.</summary>
record struct ContentHeightFactors(float Header, float Footer, float FooterMenu, float Chat)
{
    public static float ToRawHeight(float height) => height * CanvasUtil.DefaultScaleFactor;
}
