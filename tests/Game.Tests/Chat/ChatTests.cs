namespace GaleHarbour.Tests;

/// <summary>What is said reaches those who want to hear it.</summary>
public class ChatTests
{
    const long Friend = 501, Pest = 502;

    [Fact]
    public void Lines_stand_in_their_order_and_those_of_blocked_players_nowhere()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var (line, chat, me) = (client.Server.Sessions.Single(), ChatManager.Instance, User.Instance.UID);
        List<string> heard = [];
        chat.NewChatAdded += (where, said) => heard.Add($"{where.Category} {said.Message}");
        string All(eCHAT_CATEGORY where, long key = 0) => string.Join(' ', chat.GetChats(where, key).Select(said => said.Message));
        static Offset<Fb.CHAT_INFO_BASE> Say(FlatBufferBuilder b, long id, string text, long from = Friend, long to = 0) =>
            b.CHAT_INFO_BASE(ChatID: id, SendTime: 1000 + id, Message: text, UserIDSender: from, UserIDReceiver: to);

        line.Send(b => b.GS_BLOCKUSER_LIST_GET_ACK(BlockUserInfo: [b.BLOCKUSER_INFO(BlockUserID: Pest, BlockUserName: "Grub")]));
        line.Send(b => b.GS_CHAT_NATION_SEND_ACK(ChatInfo: Say(b, 5, "five")));
        line.Send(b => b.GS_CHAT_NATION_SEND_ACK(ChatInfo: Say(b, 6, "buy!", Pest)));
        line.Send(b => b.GS_CHAT_GUILD_SEND_ACK(ChatInfo: Say(b, 7, "seven")));
        line.Send(b => b.GS_CHAT_NATION_GET_ACK(ChatInfoList: [Say(b, 4, "four"), Say(b, 3, "three"), Say(b, 5, "five"),
            Say(b, 2, "sell!", Pest)]));
        line.Send(b => b.GS_CHAT_PERSONAL_SEND_ACK(ChatInfo: Say(b, 8, "hello", me, Friend)));
        line.Send(b => b.GS_CHAT_PERSONAL_SEND_ACK(ChatInfo: Say(b, 9, "ahoy", Friend, me)));
        client.Run(0.5f);

        Assert.Equal("three four five seven", All(eCHAT_CATEGORY.GENERAL));
        Assert.Equal("seven", All(eCHAT_CATEGORY.GUILD));
        Assert.Equal(("hello ahoy", "ahoy"), (All(eCHAT_CATEGORY.PERSONAL, Friend), chat.GetLastChat(eCHAT_CATEGORY.PERSONAL)?.Message));
        Assert.Equal(["GENERAL five", "GUILD seven", "GENERAL seven", "PERSONAL hello", "PERSONAL ahoy"], heard);
    }

    [Fact]
    public void A_rare_piece_is_shown_to_all_and_one_that_was_made_up_to_nobody()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var kind = TableCraftEquipmentRecipeInfo.Instance.GetAll().Values.First()._ceKind;
        client.Server.State.Players[0].Name = "Ann";
        client.Server.State.Players[0].Equipment.Add(new()
            { Id = 77, Kind = kind, Type = 1, Tier = 5, State = Server.Piece.Crafted, Options = [1], Values = [3], Shares = [0] });
        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(77, Server.Piece.Held));
        UIFormManager.Instance.OpenUIForm<ChatSystemDlg>();
        client.Tap("Tap_Button_01");
        client.Until(() => Node.FindActive("ChatEquipment") != null);
        Assert.Equal(NTextManager.Instance.GetText(TableItemInfo.Instance.Get(kind)!.itemName), client.Text("Label_Item_Name"));

        IEnumerable<CHAT_INFO> Shown() => ChatManager.Instance.GetChats(eCHAT_CATEGORY.GENERAL)
            .Where(line => line.Equipment?._kind == kind);
        var real = Shown().Single().Param;
        SendBytes(b => b.GS_CHAT_NATION_SEND_REQ((byte)eCHAT_TYPE.EQUIP, "", $"77&9&{kind}&1&900&0&0"));   // one that nobody has
        SendBytes(b => b.GS_CHAT_NATION_SEND_REQ((byte)eCHAT_TYPE.EQUIP, "", real));
        client.Run(1);
        Assert.Equal([real, real], Shown().Select(line => line.Param));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("!!! 3", false)]
    [InlineData("12:30?", true)]
    [InlineData("★♥[]", true)]
    [InlineData("ahoy", false)]
    public void Only_words_are_worth_a_translation(string said, bool isSigns) => Assert.Equal(isSigns, ChatManager.MessageFilter(said));
}
