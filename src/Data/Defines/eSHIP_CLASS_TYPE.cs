namespace GaleHarbour;

/// <summary>The classes of ships.</summary>
public enum eSHIP_CLASS_TYPE
{
    eSHIP_CLASS_TYPE_NONE, eSHIP_CLASS_TYPE_ARMOR, eSHIP_CLASS_TYPE_BOMBARD, eSHIP_CLASS_TYPE_TRANSPORT,
}
