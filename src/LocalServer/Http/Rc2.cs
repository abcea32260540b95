/*
 * Decrypts RC2 in CBC mode for Cipher. DecryptCbc expands the key once into 64 words, runs
 * DecryptBlock on 8 bytes at a time and XORs each result with the cipher block before it. Padding
 * stays in the result, for the caller to remove.
 */
namespace Orvo.Server;

using System.Buffers.Binary;
using System.Numerics;

/// <summary>RC2 as in RFC 2268, decryption only. Many systems no longer bring it.</summary>
static class Rc2
{
    const int BlockSize = 8;

    // The permutation of the RFC, made from the digits of pi.
    static readonly byte[] PiTable = Convert.FromHexString(
        "D978F9C419DDB5ED28E9FD794AA0D89DC67E37832B76538E624C6488448BFBA2" +
        "179A59F587B34F1361456D8D09817D32BD8F40EB86B77B0BF09521225C6B4E82" +
        "54D66593CE60B21C7356C014A78CF1DC1275CA1F3BBEE4D1423DD430A33CB626" +
        "6FBF0EDA4669075727F21D9BBC944303F811C7F690EF3EE706C3D52FC8661ED7" +
        "08E8EADE8052EEF784AA72AC354D6A2A961AD2715A1549744B9FD05E0418A4EC" +
        "C2E0416E0F51CBCC2491AF50A1F47039997C3A8523B8B47AFC02365B25559731" +
        "2D5DFA98E38A92AE05DF2910676CBAC9D300E6CFE19EA82C6316013F58E289A9" +
        "0D38341BAB33FFB0BB480C5FB9B1CD2EC5F3DB47E5A59C770AA62068FE7FC1AD");

    public static byte[] DecryptCbc(ReadOnlySpan<byte> cipher, ReadOnlySpan<byte> key, ReadOnlySpan<byte> start)
    {
        if (cipher.Length % BlockSize != 0)
            throw new FormatException("Not a whole number of blocks");
        var schedule = Expand(key);
        var plain = new byte[cipher.Length];
        // The first block has no predecessor, so the start value takes that role; it needs at
        // least 8 bytes.
        var before = start;
        for (var at = 0; at < cipher.Length; at += BlockSize)
        {
            var block = cipher.Slice(at, BlockSize);
            var opened = plain.AsSpan(at, BlockSize);
            DecryptBlock(block, opened, schedule);
            for (var i = 0; i < BlockSize; i++)
                opened[i] ^= before[i];
            before = block;
        }
        return plain;
    }

    /// <summary>The effective length is that of the key itself.</summary>
    static ushort[] Expand(ReadOnlySpan<byte> key)
    {
        // Takes keys of 1 to 128 bytes: a longer one fails in the copy, an empty one in the first
        // lookup.
        var bytes = new byte[128];
        key.CopyTo(bytes);
        // The cast wraps the sum to a table index: 200 + 100 gives 44.
        for (var i = key.Length; i < 128; i++)
            bytes[i] = PiTable[(byte)(bytes[i - 1] + bytes[i - key.Length])];
        bytes[128 - key.Length] = PiTable[bytes[128 - key.Length]];
        // Runs downwards because each byte depends on the one above it; a 16-byte key starts at
        // 111.
        for (var i = 127 - key.Length; i >= 0; i--)
            bytes[i] = PiTable[bytes[i + 1] ^ bytes[i + key.Length]];
        return [.. Enumerable.Range(0, 64).Select(i => BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(2 * i)))];
    }

    static void DecryptBlock(ReadOnlySpan<byte> block, Span<byte> plain, ushort[] key)
    {
        Span<ushort> r = stackalloc ushort[4];
        for (var i = 0; i < 4; i++)
            r[i] = BinaryPrimitives.ReadUInt16LittleEndian(block[(2 * i)..]);
        ReadOnlySpan<int> turns = [1, 2, 3, 5];
        // Undoes encryption from its end: 16 rounds of four words use up the keys from 63 down to
        // 0.
        for (int round = 15, next = 63; round >= 0; round--)
        {
            for (var i = 3; i >= 0; i--)
            {
                // Doubling the word into both halves makes the low 16 bits of a 32-bit rotation
                // equal a 16-bit one: 0x0001 turned by 1 gives 0x8000.
                var turned = BitOperations.RotateRight(0x00010001u * r[i], turns[i]);
                r[i] = (ushort)(turned - key[next--] - (r[(i + 3) % 4] & r[(i + 2) % 4]) - (~r[(i + 3) % 4] & r[(i + 1) % 4]));
            }
            // Splits the rounds into 5, 6 and 5, with the extra step below after rounds 11 and 5.
            if (round is not (11 or 5))
                continue;
            // The order matters, as word 0 looks up its key by word 3 already restored; the mask
            // keeps the index within the 64 keys.
            for (var i = 3; i >= 0; i--)
                r[i] -= key[r[(i + 3) % 4] & 63];
        }
        for (var i = 0; i < 4; i++)
            BinaryPrimitives.WriteUInt16LittleEndian(plain[(2 * i)..], r[i]);
    }
}
