namespace GaleHarbour;

/// <summary>Sees every cell that a row reads: its row and column, its field, and whether the whole cell made sense.</summary>
public delegate void CellWatcher(Row row, int column, string field, bool read);
