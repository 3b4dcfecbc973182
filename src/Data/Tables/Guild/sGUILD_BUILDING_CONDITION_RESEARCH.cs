namespace GaleHarbour;

/// <summary>A guild research that must be done first.</summary>
public record struct sGUILD_BUILDING_CONDITION_RESEARCH(int RESEARCH_KIND, int RESEARCH_LEVEL);
