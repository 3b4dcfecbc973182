namespace GaleHarbour;

/// <summary>Sees every cell that a row reads: its column, its field, and whether the whole cell made sense.</summary>
public delegate void CellWatcher(int column, string field, bool read);
