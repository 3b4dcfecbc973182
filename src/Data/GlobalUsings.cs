global using static GaleHarbour.GameDefine;
global using Row = GaleHarbour.NDataReader.Row;
