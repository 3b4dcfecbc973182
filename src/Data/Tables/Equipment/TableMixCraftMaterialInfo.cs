namespace GaleHarbour;

/// <summary>Weights of the materials of an equipment craft, by the number of slots.</summary>
public sealed class TableMixCraftMaterialInfo : KeyTable<TableMixCraftMaterialInfo, int, NrMixCraftMaterial>
{
    TableMixCraftMaterialInfo() : base(row => row.Kind, Duplicates.Replace) { }
}
