namespace GaleHarbour.Tests;

public class FramingTests
{
    [Fact]
    public void A_request_leaves_framed_and_scrambled()
    {
        var cipher = new ITZEncrypt();
        cipher.SetKey(0x10, 0x20, false);
        byte[] Send()
        {
            var packet = PacketHeader.Frame(new byte[64], ePACKET_ID.GS_KEEP_ALIVE_NFY, [1, 2, 3, 4]);
            cipher.Encode(packet);
            return packet.ToArray();
        }

        byte[] first =
        [
            4, 0, 0, 0,                // size of the body, plain
            0x15,                      // check: last byte of the body + first key
            0x39, 0x42, 0x42, 0x42,    // packet id 9
            0x42, 0x42,                // parameter 0
            0x43,                      // 1: a message table follows
            0x43, 0x46, 0x47, 0x4e,    // the body
        ];
        Assert.Equal(first, Send());
        Assert.Equal("04000000163d464646464645474649" + "50", Convert.ToHexStringLower(Send()));   // the keys have moved on
    }

    /// <summary>Two requests and an empty one between them, as the server receives them.</summary>
    static byte[] Sent()
    {
        var cipher = new ITZEncrypt();
        cipher.SetKey(200, 255, false);
        var stream = new List<byte>();
        foreach (var (id, body) in new (ePACKET_ID, byte[])[] { (ePACKET_ID.GS_LOGIN_REQ,
            [.. Enumerable.Range(0, 300).Select(i => (byte)i)]), (ePACKET_ID.GS_PATCH_END_REQ, []), (ePACKET_ID.GS_COMMAND_REQ, [7]) })
        {
            var packet = PacketHeader.Frame(new byte[512], id, body);
            cipher.Encode(packet);
            stream.AddRange(packet);
        }
        return [.. stream];
    }

    static string Receive(params ArraySegment<byte>[] parts)
    {
        var cipher = new ITZEncrypt();
        cipher.SetKey(200, 255, false);
        var stream = new PacketStream<PacketHeader>(1024);
        var seen = "";
        foreach (var part in parts)
        {
            part.AsMemory().CopyTo(stream.Free);
            stream.Received(part.Count);
            while (stream.Next())
            {
                Assert.True(cipher.Decode(stream.Packet));
                seen += $"{stream.Header.PacketId}:{stream.Header.Size}:{stream.Packet[^1]} ";
            }
        }
        return seen;
    }

    [Fact]
    public void Packets_arrive_whole_however_the_network_cuts_them()
    {
        var sent = Sent();
        const string All = "2:300:43 8:0:1 29:1:7 ";
        Assert.Equal(All, Receive(sent));
        for (var cut = 0; cut <= sent.Length; cut++) Assert.Equal(All, Receive(sent[..cut], sent[cut..]));
        Assert.Equal(All, Receive([.. sent.Select(b => (ArraySegment<byte>)new[] { b })]));
    }

    [Theory]
    [InlineData("01040000", "Packet refused, 1024")]    // one byte too many
    [InlineData("00943577", "Packet refused, 1024")]    // two thousand million
    [InlineData("ffffffff", "Packet refused, 1024")]
    public void A_packet_of_impossible_size_breaks_the_stream_at_once(string size, string complaint)
    {
        var stream = new PacketStream<PacketHeader>(1024);
        Convert.FromHexString(size + "0000000000000001").CopyTo(stream.Free);
        stream.Received(12);
        Assert.StartsWith(complaint, Assert.Throws<InvalidDataException>(() => stream.Next()).Message);
    }
}
