namespace GaleHarbour;

/// <summary>
/// Takes the game server's messages to those who handle them. Its own handlers are methods named like their message;
/// each subject keeps its own in the Handlers.cs of its folder.
/// </summary>
public sealed partial class NrReceiveGame : NrTSingleton<NrReceiveGame>
{
    NrReceiveGame() { }

    /// <summary>Reads one packet and calls its handlers; answers how many bytes it has taken.</summary>
    public uint ReceiveGamePacket(byte[] body, int index, PacketHeader header) => Pending.Value<uint>();

    /// <summary>Lets all methods of an object that are named like a message handle it. Lower priorities come first; the receiver has 0.</summary>
    public int AttachProcessReceiver(object receiver, int priority) => Pending.Value<int>();
    public void DetachProcessReceiver(object receiver) => Pending.Do();
}
