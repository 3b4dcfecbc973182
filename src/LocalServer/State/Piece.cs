namespace GaleHarbour.Server;

/// <summary>A piece of the lord's equipment.</summary>
public sealed class Piece
{
    /// <summary>Equipment ids start here: the client lists them beside kinds of items.</summary>
    public const long FirstId = 1_000_000;

    public const byte Held = 0, OnLord = 1, Crafted = 2;

    public long Id;
    public int Kind;
    public short Type, Tier;
    public byte State, Preset;
    /// <summary>The buffs of its options, each with a plain value or a share in ten-thousandths.</summary>
    public int[] Options = [];
    public float[] Values = [], Shares = [];
    /// <summary>How far each option has grown.</summary>
    public short[] Grown = new short[6];

    public bool Worn => State == OnLord;

    /// <summary>Adds what the piece gives whoever wears it.</summary>
    public void AddBuffs(BuffTable table, long owner, int ownerType)
    {
        var elems = TableBuffElemInfo.Instance;
        for (var i = 0; i < Options.Length; i++)
            if (elems.Get(Options[i]) is { } elem)
                foreach (var buff in elems.MakeBuffUnits(owner, ownerType, 0, [elem]))
                {
                    if (Shares[i] != 0) buff.SetUnitValue((long)Shares[i], (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY);
                    else buff.SetRealValue(Values[i], (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE);
                    table.AddBuff(buff);
                }
        if (TableEquipmentGrowInfo.Instance.Get(Kind) is not { } growth) return;
        for (var i = 0; i < growth.uidSlots.Length; i++)
            if (Grown[i] > 0) table.AddBuffs(elems.MakeBuffUnitsByID(owner, ownerType, Grown[i], [growth.uidSlots[i]]));
    }
}
