namespace PROTOCOL.COMMON;

/// <summary>The painting of a ship's sails.</summary>
public sealed class SHIP_SAIL_PAINTING
{
    public long i64ShipID;
    public uint ui8Pettern, ui8Symbol;
    public uint[] ui8Color = new uint[3];
    public float durabilityRatio = 1;

    public void Set(Fb.SHIP_SAIL_PAINTING_INFO table)
    {
        i64ShipID = table.ShipID;
        ui8Pettern = table.PatternIndex;
        ui8Symbol = table.SymbolIndex;
        for (var i = 0; i < ui8Color.Length; i++) ui8Color[i] = table.ColorIndex[i];
        durabilityRatio = table.DurabilityRatio;
    }

    public void clear()
    {
        i64ShipID = ui8Pettern = ui8Symbol = 0;
        Array.Clear(ui8Color);
        durabilityRatio = 1;
    }
}
