namespace GaleHarbour;

public enum eLordInfo { Level, Exp, Stamina, Sack }
