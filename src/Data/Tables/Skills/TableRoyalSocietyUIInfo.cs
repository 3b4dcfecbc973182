/*
 * Keeps the place and look of each research under its _kind.
 */
namespace GaleHarbour;

/// <summary>The trees of research.</summary>
public sealed class TableRoyalSocietyUIInfo : KeyTable<TableRoyalSocietyUIInfo, int, NrRoyalSocietyUIDataInfo>
{
    TableRoyalSocietyUIInfo() : base(row => row._kind, Duplicates.Refuse) { }
}
