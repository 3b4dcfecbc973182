namespace GaleHarbour;

/// <summary>The font families that languages need.</summary>
public enum eFONTTYPE { DEFAULT, ENGLISH, JAPANESE, KOREAN, OTHERS, CHINESE }
