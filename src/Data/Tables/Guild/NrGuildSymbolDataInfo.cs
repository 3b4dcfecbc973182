namespace GaleHarbour;

/// <summary>A symbol that guilds can put on their flag.</summary>
public sealed class NrGuildSymbolDataInfo : ISetRow
{
    public short SymbolID;
    [TextKey] public string Name = "";
    public string SprName = "";

    public void SetData(Row row) => row.Cells().To(ref SymbolID).To(ref Name).To(ref SprName);
}
