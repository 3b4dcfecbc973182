namespace GaleHarbour;

/// <summary>A buff of a guild building.</summary>
public record struct sGUILD_BUILDING_BUFF(int BUFF_KIND, int VALUE);
