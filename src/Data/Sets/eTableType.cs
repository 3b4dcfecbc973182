/*
 * Labels an index by how it stores rows: Table_GroupBy2 sets GROUPBY and Table_Indexer sets INDEX.
 */
namespace GaleHarbour;

public enum eTableType { NONE, TABLE, GROUPBY, INDEX }
