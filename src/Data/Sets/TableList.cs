namespace GaleHarbour;

public sealed class TableList : List<TableBase>;
