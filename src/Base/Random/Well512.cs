namespace GaleHarbour;

/// <summary>One step of WELL512a over sixteen words.</summary>
static class Well512
{
    public static uint Next(uint[] state, ref int index)
    {
        uint a = state[index], b = state[index + 13 & 15], c = state[index + 9 & 15];
        c ^= c >> 11;
        var mixed = state[index] = a ^ a << 16 ^ b ^ b << 15 ^ c;
        index = index + 15 & 15;
        var d = state[index];
        return state[index] = d ^ d << 2 ^ (a ^ b) << 18 ^ c ^ c << 28 ^ mixed << 5 & 0xDA442D20;
    }
}
