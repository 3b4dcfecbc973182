namespace GaleHarbour;

/// <summary>Scrambles what the client sends. Its keys travel in the clear: this is framing, not protection.</summary>
public sealed class ITZEncrypt
{
    /// <summary>The size of the packet stays plain; the byte after it holds the check.</summary>
    const int Plain = 5;

    byte _key1, _key2;
    bool _fixed;

    /// <param name="isFixed">The keys stay; else both go up by one with each packet.</param>
    public void SetKey(byte key1, byte key2, bool isFixed)
    {
        _key1 = key1;
        _key2 = key2;
        _fixed = isFixed;
    }

    public void Encode(Span<byte> packet)
    {
        Advance();
        var check = (byte)(packet[^1] + _key1);
        var (chain, sum) = (_key1, _key2);
        foreach (ref var b in packet[Plain..])
        {
            var plain = b;
            chain ^= plain;
            b = (byte)(sum + chain);
            sum += plain;
        }
        packet[Plain - 1] = check;
    }

    /// <summary>The server's side; false when the packet was damaged or scrambled with other keys.</summary>
    public bool Decode(Span<byte> packet)
    {
        Advance();
        var (chain, sum) = (_key1, _key2);
        foreach (ref var b in packet[Plain..])
        {
            var next = (byte)(b - sum);
            b = (byte)(next ^ chain);
            chain = next;
            sum += b;
        }
        return packet[Plain - 1] == (byte)(packet[^1] + _key1);
    }

    void Advance()
    {
        if (_fixed) return;
        _key1++;
        _key2++;
    }
}
