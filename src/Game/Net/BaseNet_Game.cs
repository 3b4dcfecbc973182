namespace GaleHarbour;

/// <summary>The connection to the game server.</summary>
public sealed class BaseNet_Game : NetFB
{
    const int DEFAULT_SENDPACKET_INTERVAL = 333;

    BaseNet_Game() => RegisterBlockPacketID(ePACKET_ID.GS_COMMAND_REQ, DEFAULT_SENDPACKET_INTERVAL);

    public static BaseNet_Game GetInstance() => (BaseNet_Game?)Instance ?? new();

    protected override void OnDisconnected()
    {
        Quit();
        KeepAliveSender.Instance.SetActive(false);
    }

    protected override void ReceiveBuffer(PacketHeader header, ByteBuffer body) => NrReceiveGame.Instance.ReceiveGamePacket(header, body);
}
