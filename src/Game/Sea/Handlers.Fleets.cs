namespace GaleHarbour;

// Fleets that others' messages bring along.
public sealed partial class NrReceiveGame
{
    static void WindowFleets(Fb.GS_FIELD_WINDOW_INFO_ACK ack, FieldMapMono map) => Pending.Do();
    static void ResourceFleets(Fb.GS_FIELD_RESOURCE_INFO_ACK ack, FieldMapMono map) => Pending.Do();
}
