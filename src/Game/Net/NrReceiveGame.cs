using System.Reflection;

namespace GaleHarbour;

/// <summary>
/// Takes the game server's messages to those who handle them. Its own handlers are methods named like their message,
/// <c>void GS_X_ACK(Fb.GS_X_ACK ack)</c>; each subject keeps its own in the Handlers.cs of its folder.
/// </summary>
public sealed partial class NrReceiveGame : NrTSingleton<NrReceiveGame>
{
    readonly List<(object Receiver, int Priority)> _receivers = [];
    readonly Dictionary<int, PacketCaster?> m_flatBuffers = [];   // made with the first packet of a kind; null when no class reads it
    readonly HashSet<int> _unheard = [];
    bool _judged;   // a handler has seen to the result of the message

    NrReceiveGame() => AttachProcessReceiver(this, 0);

    public void ReceiveGamePacket(PacketHeader header, ByteBuffer body)
    {
        if (header.IsFlatBuffer != 1)
        {
            NDebug.LogError("The game server speaks another protocol: {0}", header);
            NetFB.Instance?.Quit();
            return;
        }
        if (!m_flatBuffers.TryGetValue(header.PacketId, out var caster))
            m_flatBuffers[header.PacketId] = caster = MakeCaster(((ePACKET_ID)header.PacketId).ToString());
        _judged = false;
        if (caster?.ReceivePacket(body) != true && _unheard.Add(header.PacketId))
            Log.Warning($"Nobody handles {(ePACKET_ID)header.PacketId}");
    }

    /// <summary>
    /// Lets all methods of an object that are named like their message handle it. Lower priorities come first; this object has 0.
    /// </summary>
    public void AttachProcessReceiver(object receiver, int priority)
    {
        DetachProcessReceiver(receiver);
        _receivers.Insert(_receivers.FindLastIndex(r => r.Priority <= priority) + 1, (receiver, priority));
    }

    /// <summary>An object that ends, but not with the game, must be detached.</summary>
    public void DetachProcessReceiver(object receiver)
    {
        _receivers.RemoveAll(r => r.Receiver == receiver);
        m_flatBuffers.Clear();
    }

    PacketCaster? MakeCaster(string name)
    {
        if (typeof(IMessage).Assembly.GetType($"{typeof(IMessage).Namespace}.{name}") is not { } table) return null;
        var made = (PacketCaster)Activator.CreateInstance(typeof(PacketCaster<>).MakeGenericType(table))!;
        foreach (var (receiver, _) in _receivers)
            foreach (MethodInfo method in receiver.GetType().GetMember(name, MemberTypes.Method,
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (method.GetParameters() is [{ ParameterType: var message }] && message == table)
                    made.Add(method.CreateDelegate(typeof(Action<>).MakeGenericType(table), receiver));
            }
        return made;
    }
}
