namespace GaleHarbour;

/// <summary>A flag that guilds can choose.</summary>
public sealed class NrGuildFlagDataInfo : ISetRow
{
    public short FlagID;
    [TextKey] public string Name = "";
    public string NameKo = "", SprName = "";
    [TextKey] public string Instruction = "";
    public string BG_COLOR = "";

    public void SetData(Row row) => row.Cells()
        .To(ref FlagID).To(ref Name).To(ref NameKo).To(ref SprName).To(ref Instruction).To(ref BG_COLOR);
}
