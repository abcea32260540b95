/*
 * Enciphers and deciphers byte arrays with RC2, chaining the blocks as CBC does. Both directions
 * let Expand stretch the key into 64 words, then walk the text in steps of 8 bytes. Mix ties each
 * block to the cipher block before it, the first one to the iv, while EncryptBlock and
 * DecryptBlock work in place on four 16-bit words. Nothing is kept between calls, and the result
 * holds neither the iv nor the length of the text.
 */
namespace Orvo.Shared;

using System.Buffers.Binary;

/// <summary>The cipher RC2 of RFC 2268 in CBC mode, which many systems no longer bring. The effective length of a key is that of the key itself.</summary>
static class Rc2
{
    /// <summary>
    /// Rounds 0 to 15 use four key words each, which are just the 64 that Expand gives.
    /// </summary>
    const int BlockSize = 8, LastRound = 15;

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

    static ReadOnlySpan<int> Turns => [1, 2, 3, 5];

    /// <summary>Enciphers a text. Zeros fill the last block.</summary>
    public static byte[] EncryptCbc(ReadOnlySpan<byte> plain, ReadOnlySpan<byte> key, ReadOnlySpan<byte> iv)
    {
        ushort[] schedule = Expand(key);
        // Rounds up to whole blocks: 9 bytes become 16, 8 stay 8, and an empty text gives an empty
        // result.
        byte[] cipher = new byte[(plain.Length + BlockSize - 1) / BlockSize * BlockSize];
        plain.CopyTo(cipher);
        var before = iv;
        for (int at = 0; at < cipher.Length; at += BlockSize)
        {
            var block = cipher.AsSpan(at, BlockSize);
            Mix(block, before);
            EncryptBlock(block, schedule);
            // This is a view of the finished cipher block, not a copy. It must be taken after
            // EncryptBlock.
            before = block;
        }

        return cipher;
    }

    /// <exception cref="FormatException">This is not a whole number of blocks.</exception>
    public static byte[] DecryptCbc(ReadOnlySpan<byte> cipher, ReadOnlySpan<byte> key, ReadOnlySpan<byte> iv)
    {
        if (cipher.Length % BlockSize != 0)
            throw new FormatException($"{cipher.Length} bytes are not a whole number of blocks.");
        ushort[] schedule = Expand(key);
        byte[] plain = cipher.ToArray();
        var before = iv;
        for (int at = 0; at < plain.Length; at += BlockSize)
        {
            var block = plain.AsSpan(at, BlockSize);
            DecryptBlock(block, schedule);
            Mix(block, before);
            // Taken from the input, because the block in plain has just been overwritten with
            // text.
            before = cipher.Slice(at, BlockSize);
        }

        // The zeros that filled the last block are still there, since nothing tells them from
        // text.
        return plain;
    }

    static void Mix(Span<byte> block, ReadOnlySpan<byte> other)
    {
        for (int i = 0; i < BlockSize; i++)
            block[i] ^= other[i];
    }

    /// <summary>
    /// Takes keys of 1 to 128 bytes: an empty one fails on the index before the first byte, a
    /// longer one in CopyTo.
    /// </summary>
    static ushort[] Expand(ReadOnlySpan<byte> key)
    {
        byte[] bytes = new byte[128];
        key.CopyTo(bytes);
        for (int i = key.Length; i < 128; i++)
            bytes[i] = PiTable[(byte)(bytes[i - 1] + bytes[i - key.Length])];
        // The second pass runs backwards. With a key of 16 bytes it replaces byte 112, then bytes
        // 111 to 0, each from its right neighbour and the byte 16 places on.
        bytes[128 - key.Length] = PiTable[bytes[128 - key.Length]];
        for (int i = 127 - key.Length; i >= 0; i--)
            bytes[i] = PiTable[bytes[i + 1] ^ bytes[i + key.Length]];
        return [.. Enumerable.Range(0, 64).Select(i => BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(2 * i)))];
    }

    static void EncryptBlock(Span<byte> block, ushort[] key)
    {
        Span<ushort> r = stackalloc ushort[4];
        Read(block, r);
        for (int round = 0, next = 0; round <= LastRound; round++)
        {
            for (int i = 0; i < 4; i++)
            {
                // Where the word before r[i] has a 1 bit, the bit of the word two back is added,
                // elsewhere that of the word three back. The cast drops what overflows 16 bits.
                ushort sum = (ushort)(r[i] + key[next++] + (r[(i + 3) % 4] & r[(i + 2) % 4]) + (~r[(i + 3) % 4] & r[(i + 1) % 4]));
                // The factor puts the word in both halves, so that turning 32 bits turns 16:
                // 0x8001 by 1 gives 0x0003.
                r[i] = (ushort)BitOperations.RotateLeft(0x00010001u * sum, Turns[i]);
            }

            if (round is not (4 or 10))
                continue;
            // After rounds 4 and 10 each word also adds a key word, chosen by the low six bits of
            // its neighbour.
            for (int i = 0; i < 4; i++)
                r[i] += key[r[(i + 3) % 4] & 63];
        }

        Write(r, block);
    }

    static void DecryptBlock(Span<byte> block, ushort[] key)
    {
        Span<ushort> r = stackalloc ushort[4];
        Read(block, r);
        for (int round = LastRound, next = 63; round >= 0; round--)
        {
            // Undoes the words from last to first, so that each sees its neighbours as they were
            // when it was enciphered.
            for (int i = 3; i >= 0; i--)
            {
                ushort turned = (ushort)BitOperations.RotateRight(0x00010001u * r[i], Turns[i]);
                r[i] = (ushort)(turned - key[next--] - (r[(i + 3) % 4] & r[(i + 2) % 4]) - (~r[(i + 3) % 4] & r[(i + 1) % 4]));
            }

            // The extra step came after rounds 4 and 10, so going back it is undone right after
            // rounds 5 and 11.
            if (round is not (5 or 11))
                continue;
            for (int i = 3; i >= 0; i--)
                r[i] -= key[r[(i + 3) % 4] & 63];
        }

        Write(r, block);
    }

    static void Read(ReadOnlySpan<byte> block, Span<ushort> words)
    {
        for (int i = 0; i < 4; i++)
            words[i] = BinaryPrimitives.ReadUInt16LittleEndian(block[(2 * i)..]);
    }

    static void Write(ReadOnlySpan<ushort> words, Span<byte> block)
    {
        for (int i = 0; i < 4; i++)
            BinaryPrimitives.WriteUInt16LittleEndian(block[(2 * i)..], words[i]);
    }
}
