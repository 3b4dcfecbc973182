namespace GaleHarbour;

/// <summary>A guild building that must stand first.</summary>
public record struct sGUILD_BUILDING_CONDITION_BUILDING(int GUILDBUILD_KIND, int GUILDBUILD_LEVEL);
