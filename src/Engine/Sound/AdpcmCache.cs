namespace Orvo.Engine;
/// <summary>The block that was unpacked last for one listener.</summary>
sealed class AdpcmCache
{
    public AdpcmBlocks? Blocks;
    public int Block;
    public short[] Samples = [];
}
