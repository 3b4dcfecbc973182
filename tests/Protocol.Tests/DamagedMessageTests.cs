namespace GaleHarbour.Tests;

public class DamagedMessageTests
{
    /// <summary>A message with texts, lists and a record inside.</summary>
    static byte[] Sound()
    {
        var b = new FlatBufferBuilder(256);
        b.Finish(b.PLUNDER_EQUIP_INFO(AttackerUserName: "Mira", Tier: 3, WorkID: 8,
            EquipItem: b.EQUIPMENT(44, Kind: 1201, OptKind: [5, 0, 7], GrowingLv: [2, 9])).Value);
        return b.SizedByteArray();
    }

    /// <summary>Reads the body as the client does, with the next packet right behind it.</summary>
    static PLUNDER_EQUIP_INFO Read(ReadOnlySpan<byte> body)
    {
        var stream = new PacketStream<PacketHeader>(1024);
        var room = stream.Free.Span;
        var packet = PacketHeader.Frame(room, ePACKET_ID.GS_PLUNDER_EQUIPITEM_INFO_NFY, body);
        room[packet.Length..][..64].Fill(0x7f);
        stream.Received(packet.Length + 64);
        Assert.True(stream.Next());
        return new(Fb.PLUNDER_EQUIP_INFO.GetRootAsPLUNDER_EQUIP_INFO(stream.Body));
    }

    [Fact]
    public void A_list_that_claims_more_than_the_packet_holds_is_refused()
    {
        var body = Sound();
        Assert.Equal("Mira", TKString.NEWString(Read(body).AttackerUserName));

        var count = body.AsSpan().IndexOf(new byte[] { 10, 0, 0, 0, 0x4d });
        foreach (var claim in new[] { 11 + body.Length, 2_000_000_000, -1 })
        {
            BitConverter.TryWriteBytes(body.AsSpan(count), claim);
            Assert.Equal($"PLUNDER_EQUIP_INFO claims a list of {claim} entries",
                Assert.Throws<InvalidDataException>(() => Read(body)).Message);
        }
    }

    [Fact]
    public void No_damage_does_more_than_fail_the_reading()
    {
        void Try(ReadOnlySpan<byte> body)
        {
            try
            {
                Read(body);
            }
            catch (Exception e) when (e is InvalidDataException or ArgumentOutOfRangeException)
            {
            }
        }

        var sound = Sound();
        for (var i = 0; i < sound.Length; i++)
        {
            Try(sound.AsSpan(0, i));
            foreach (byte wrong in (byte[])[0, 1, 0x7f, 0x80, 0xff])
            {
                var body = sound.ToArray();
                body[i] = wrong;
                Try(body);
            }
        }
    }
}
