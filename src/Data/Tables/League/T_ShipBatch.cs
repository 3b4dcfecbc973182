namespace GaleHarbour;

/// <summary>The prices of docks.</summary>
public sealed class T_ShipBatch() : SectionTable<SHIPBATCH>("[TABLE]", row => row.dockNum);
