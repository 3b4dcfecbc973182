namespace GaleHarbour;

/// <summary>Ways to earn points in secret missions.</summary>
public sealed class TableNewSecretMissionPointInfo : KeyTable<TableNewSecretMissionPointInfo, int, NrNewSecretMissionPointInfo>
{
    TableNewSecretMissionPointInfo() : base(row => row._conditionKind, Duplicates.Refuse) { }
}
