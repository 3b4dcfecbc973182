namespace GaleHarbour;

/// <summary>Where an explanation of event points is shown.</summary>
public enum ePointTextType
{
    NONE, MAIN, UI_TOP, DETAIL,
}
