namespace GaleHarbour;

/// <summary>The languages of the game as servers and tables number them.</summary>
public enum eLANGUAGE_CODE : short
{
    NONE, KOR, ENG, ZHO, JPN, NAN, GER, FRA, IND, SPA, POR, THA, ITA, TUR, VIE = 15, RUS, END,
}
