namespace Orvo.Host;

using System.Globalization;
using Orvo.Engine;
using SkiaSharp;

enum Mode
{
    Play,
    Gallery,
    Drive,
    Monkey,
    Serve,
    Bench,
    Help,
}
