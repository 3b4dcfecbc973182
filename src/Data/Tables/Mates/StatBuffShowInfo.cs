namespace GaleHarbour;

/// <summary>A stat of a navigator as it is shown: its name, its amount with the unit, and how full its gauge is.</summary>
public sealed record StatBuffShowInfo(string strBuffName, float fBuffValue = 0, string strSuffix = "", float fFillAmount = 0);
