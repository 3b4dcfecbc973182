namespace GaleHarbour;

/// <summary>Numbers whose meaning depends on the kind of guild building.</summary>
public record struct sGUILD_BUILDING_VALUE1(long PARAM1, long PARAM2, long PARAM3);
