namespace GaleHarbour;

/// <summary>What of the sails a colour is for; the number is its place in a painting.</summary>
public enum GRID_COLOR_KIND { GRID_PATTERN_COLOR1, GRID_PATTERN_COLOR2, GRID_SYMBOL_COLOR1 }
