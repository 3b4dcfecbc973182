global using static GaleHarbour.GameDefine;
