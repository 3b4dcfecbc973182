using System.Reflection;

namespace GaleHarbour;

/// <summary>
/// Takes the game server's messages to those who handle them. Its own handlers are methods named like their message,
/// <c>void GS_X_ACK(Fb.GS_X_ACK ack)</c>; each subject keeps its own in the Handlers.cs of its folder.
/// </summary>
public sealed partial class NrReceiveGame : NrTSingleton<NrReceiveGame>
{
    readonly Dictionary<int, PacketCaster> m_flatBuffers = [];
    readonly HashSet<int> _unknown = [];

    NrReceiveGame() => AttachProcessReceiver(this, 0);

    public void ReceiveGamePacket(PacketHeader header, ByteBuffer body)
    {
        if (header.IsFlatBuffer != 1)
        {
            NDebug.LogError("The game server speaks another protocol: {0}", header);
            NetFB.Instance?.Quit();
        }
        else if (m_flatBuffers.TryGetValue(header.PacketId, out var caster)) caster.ReceivePacket(body);
        else if (_unknown.Add(header.PacketId)) Log.Warning($"Nobody handles {(ePACKET_ID)header.PacketId}");
    }

    /// <summary>Lets all methods of an object that are named like their message handle it. Lower priorities come first; the receiver has 0.</summary>
    /// <returns>How many there are.</returns>
    public int AttachProcessReceiver(object receiver, int priority)
    {
        var count = 0;
        foreach (var method in receiver.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            if (method.GetParameters() is not [{ ParameterType: var message }] || message.Name != method.Name || !Enum.TryParse<ePACKET_ID>(method.Name, out var id)) continue;
            if (!m_flatBuffers.TryGetValue((int)id, out var caster))
                m_flatBuffers[(int)id] = caster = (PacketCaster)Activator.CreateInstance(typeof(PacketCaster<>).MakeGenericType(message))!;
            caster.Attach(method.CreateDelegate(typeof(Action<>).MakeGenericType(message), receiver), priority);
            count++;
        }
        return count;
    }

    /// <summary>An object that ends, but not with the game, must be detached.</summary>
    public void DetachProcessReceiver(object receiver)
    {
        foreach (var caster in m_flatBuffers.Values) caster.Detach(receiver);
    }
}
