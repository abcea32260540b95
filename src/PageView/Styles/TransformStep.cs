/*
 * Turns one transform function into a matrix once the size of the box is known; a name that is not
 * listed changes nothing.
 */
namespace Orvo.Pages;

/// <summary>One function of a <c>transform</c>; shares count of the box's own size.</summary>
sealed record TransformStep(string Name, Length[] Values)
{
    public SKMatrix In(SKSize size)
    {
        // First measures shares by the width and Second by the height: for a box of 200 by 100,
        // translate(50%, 50%) moves by 100 and 50. This is why "translatey" reads its only value
        // by the height itself.
        float First(float otherwise = 0) => Values.Length > 0 ? Values[0].In(size.Width) : otherwise;
        float Second(float otherwise) => Values.Length > 1 ? Values[1].In(size.Height) : otherwise;
        // A single scale value serves both axes. The page gives a matrix column by column but
        // SKMatrix takes rows, hence the order 0, 2, 4, 1, 3, 5.
        return Name switch
        {
            "translate" or "translate3d" => SKMatrix.CreateTranslation(First(), Second(0)),
            "translatex" => SKMatrix.CreateTranslation(First(), 0),
            "translatey" => SKMatrix.CreateTranslation(0, Values[0].In(size.Height)),
            "scale" or "scale3d" => SKMatrix.CreateScale(First(1), Second(First(1))),
            "scalex" => SKMatrix.CreateScale(First(1), 1),
            "scaley" => SKMatrix.CreateScale(1, First(1)),
            "rotate" or "rotatez" => SKMatrix.CreateRotationDegrees(First()),
            "skew" => SKMatrix.CreateSkew(Tangent(First()), Tangent(Second(0))),
            "skewx" => SKMatrix.CreateSkew(Tangent(First()), 0),
            "skewy" => SKMatrix.CreateSkew(0, Tangent(First())),
            "matrix" when Values.Length == 6 =>
                new SKMatrix(Values[0].Pixels, Values[2].Pixels, Values[4].Pixels, Values[1].Pixels, Values[3].Pixels, Values[5].Pixels, 0, 0, 1),
            _ => SKMatrix.Identity,
        };
    }

    /// <summary>
    /// CreateSkew takes tangents, not angles: 45 degrees become about 1.
    /// </summary>
    static float Tangent(float degrees) => MathF.Tan(degrees * MathF.PI / 180);
}
