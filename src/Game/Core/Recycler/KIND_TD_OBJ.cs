namespace GaleHarbour;

/// <summary>Placeholders in the port.</summary>
public enum KIND_TD_OBJ
{
    TD_Building,
    TD_Ship,
    TD_Object,
}
