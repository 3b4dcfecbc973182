namespace GaleHarbour;

// What lies and sails on the sea map.
public sealed partial class NrReceiveGame
{
    void GS_WATCHTOWER_SEARCH_SET_ACK(Fb.GS_WATCHTOWER_SEARCH_SET_ACK ack) => CamController_FieldObjectFinder.Instance.OnAnswer(ack);
}
