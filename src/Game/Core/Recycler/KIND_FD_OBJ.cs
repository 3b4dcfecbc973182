namespace GaleHarbour;

/// <summary>Placeholders on the world map.</summary>
public enum KIND_FD_OBJ
{
    FD_Isle,
    FD_Monster,
    FD_Resource,
    FD_Fleet,
    FD_Fotress,
    FD_Depot,
    FD_CanonTower,
    FD_Buoy,
    FD_Fence,
}
