using ZUzuZi.AuthServer.PROTOCOL;
using ZUzuZi.Net.Serialization;

namespace GaleHarbour.Tests;

public class AuthenticationTests
{
    /// <summary>Both sides must agree on the length of each body: nothing in it says where a field begins.</summary>
    const string Sizes = """
        SU_Member_Insert_REQ 662  SU_Member_Insert_ACK 82  SU_Member_Auth_REQ 650  SU_Member_Auth_ACK 86  SU_AuthkeyCheck_REQ 82
        SU_AuthkeyCheck_ACK 90  SU_PasswordSearchSet_REQ 258  SU_PasswordSearchSet_ACK 258  SU_Board_PGList_REQ 0  SU_Board_PGList_ACK 3
        SU_Login_Bypass_Sel_List_REQ 8  SU_Login_Bypass_Sel_List_ACK 278  SU_WorldList_Get_REQ 8  SU_WorldList_Get_ACK 20804
        SU_ServerList_Get_REQ 2  SU_ServerList_Get_ACK 10404  SU_OTP_Auth_Set_REQ 286  SU_OTP_Auth_Set_ACK 79  SU_Auth_End_NFY 0
        SU_PushToken_Set_REQ 1120  SU_PushToken_Set_ACK 1026  SU_OTP_Region_School_Set_REQ 278  SU_OTP_Region_School_Set_ACK 75
        SU_Member_Check_Get_REQ 258  SU_Member_Check_Get_ACK 2  SU_Member_Login_info_Change_REQ 400  SU_Member_Login_info_Change_ACK 12
        SU_Check_APK_Patch_REQ 8  SU_Check_APK_Patch_ACK 1  SU_EXTRA_DATA_REQ 260  SU_EXTRA_DATA_ACK 10246  SU_MANUAL_LOGIN_REQ 918
        SU_AUTO_LOGIN_REQ 346  SU_LOGIN_ACK 10619  SU_SERVERINFO_REQ 12  SU_SERVERINFO_ACK 10538  SU_OUT_MEMBER_RESET_REQ 8
        SU_OUT_MEMBER_RESET_ACK 12  SU_SERVER_MAINTENANCE_TIME_REQ 44  SU_SERVER_MAINTENANCE_TIME_ACK 32  SU_LOGIN_CHANGE_INFO_REQ 404
        SU_SERVER_MAINTENANCE_TEXT_REQ 8  SU_SERVER_MAINTENANCE_TEXT_ACK 3096
        """;

    [Fact]
    public void Every_record_has_its_fixed_size()
    {
        var found = Sizes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Chunk(2).Select(pair =>
            $"{pair[0]} {RawSerializer.Serialize(Activator.CreateInstance(typeof(HEADER).Assembly.GetType($"{typeof(HEADER).Namespace}.{Enum.Parse<COMMAND>(pair[0])}")!)!, new byte[32768])}");
        Assert.Equal(Sizes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Chunk(2)
            .Select(pair => string.Join(' ', pair)), found);
    }

    [Fact]
    public void A_login_crosses_the_stream()
    {
        var login = new SU_AUTO_LOGIN_REQ { userSN = 0x0102, authkey = "ab", clientVersion = 7, extraDataSection = new string('x', 70) };
        var packet = HEADER.Frame(new byte[1024], COMMAND.SU_AUTO_LOGIN_REQ, login).ToArray();

        Assert.Equal([0x5f, 0x01, 0, 0x7b, 0x1b], packet[..5]);                    // 351 bytes in all, no check, 7035
        Assert.Equal([2, 1, 0, 0, 0, 0, 0, 0, 0x61, 0, 0x62, 0, 0], packet[5..18]);  // userSN, authkey
        Assert.Equal([0, 0, 7, 0, 0, 0, 0x78, 0], packet[85..93]);                 // end of authkey, clientVersion, extraDataSection

        var stream = new PacketStream<HEADER>(32768);
        foreach (var b in packet)
        {
            Assert.False(stream.Next());
            stream.Free.Span[0] = b;
            stream.Received(1);
        }
        Assert.True(stream.Next());
        var read = RawSerializer.Deserialize<SU_AUTO_LOGIN_REQ>(stream.Packet.AsSpan(HEADER.Length));
        Assert.Equal((0x0102L, "ab", 7, new string('x', 65), ""),
            (read.userSN, read.authkey, read.clientVersion, read.extraDataSection, read.extraDataColumn));
    }

    [Theory]
    [InlineData("040000" + "7b1b")]    // shorter than its own header
    [InlineData("ff0000" + "581b")]    // 7000: below the first command
    [InlineData("ff0000" + "861b")]    // 7046: above the last
    public void A_header_that_no_server_sends_breaks_the_stream(string header)
    {
        var stream = new PacketStream<HEADER>(32768);
        Convert.FromHexString(header).CopyTo(stream.Free);
        stream.Received(5);
        Assert.Throws<InvalidDataException>(() => stream.Next());
    }

    sealed class Mixed
    {
        public string Free = "";
        public short[] Counted = [];
        [Length(2)] public byte[] Fixed = [];
        public OTP_EXTRATYPE Kind;
        public float Ratio;
        public SU_Check_APK_Patch_REQ Inner = new();
    }

    [Fact]
    public void Texts_and_lists_without_a_length_carry_their_count()
    {
        var bytes = new byte[64];
        var length = RawSerializer.Serialize(new Mixed
        {
            Free = "a", Counted = [1, -1, 3], Fixed = [9, 8, 7], Kind = OTP_EXTRATYPE.ALLI_FACE, Ratio = 1,
            Inner = new() { clientVersion = 5 },
        }, bytes);

        Assert.Equal("01006100" + "03000100ffff0300" + "0908" + "01000000" + "0000803f" + "0000000005000000",
            Convert.ToHexStringLower(bytes.AsSpan(0, length)));
        var whole = RawSerializer.Deserialize<Mixed>(bytes.AsSpan(0, length));
        Assert.Equal(("a", -1, OTP_EXTRATYPE.ALLI_FACE, 1f, 5),
            (whole.Free, whole.Counted[1], whole.Kind, whole.Ratio, whole.Inner.clientVersion));
        var cut = RawSerializer.Deserialize<Mixed>(bytes.AsSpan(0, 9));
        Assert.Equal(("a", 0xff, 0, 0f, 0), (cut.Free, (int)cut.Counted[1], (int)cut.Kind, cut.Ratio, cut.Inner.clientVersion));
    }
}
