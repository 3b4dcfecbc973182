/*
 * Keeps the torpedo rows by Kind and asks for duplicate kinds to be refused.
 */
namespace GaleHarbour;

/// <summary>The torpedoes.</summary>
public sealed class TableTorpedoInfo : KeyTable<TableTorpedoInfo, int, NrTorpedoDataInfo>
{
    TableTorpedoInfo() : base(row => row.Kind, Duplicates.Refuse) { }
}
