using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Every kind of mail there is, as it comes from the server and opens in the mailbox.</summary>
public sealed class MailKindTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    Player Ann => _client.Server.State.Players[0];

    static GridItem_Mail_New Row(long id) =>
        Node.FindActive("MailboxDlg")!.AllBelow<InfinityGrid>().First().Rows.Cast<GridItem_Mail_New>().First(row => row.Title.mailID == id);

    [Fact]
    public void Each_kind_is_listed_and_opens_whatever_its_records_hold()
    {
        // A time in milliseconds
        const string Odd = """{"Params":[{"Type":0,"Value":"1893456000000"}],"Text":"UI_MAIL_MOMENT","IsTextKey":1,"BattleType":77}""";
        _client.EnterPort("ann");
        var fought = _client.Server.Battles.Fight(Practice.Of(2, port: true, seed: 3).Attackers,
            Practice.Of(2, port: true, seed: 3).Defenders);
        var kinds = Enum.GetValues<eMAIL_TYPE>();
        foreach (var (i, kind) in kinds.Index())
            Ann.Mails!.Add(new()
            {
                Id = 1000 + i, SentAt = LocalServer.Now, Category = eMAIL_CATEGORY.NOTICE, Type = kind, Text = Odd,
                Param = i % 2 == 0 ? Odd : "no record",
                Head = kind.IsBattleMail() ? $$"""{"BattleID":{{fought.Sides.Id}},"LordName":"Old Barnaby"}""" : Odd,
                Present = kind == eMAIL_TYPE.MAIL_TYPE_APPENDING ? new() { [1102] = 1 } : [],
            });
        UIFormManager.Instance.OpenUIForm<MailboxDlg>()!.ChangeCategory(eMAIL_CATEGORY.NOTICE);
        var mails = User.Instance.mailBox;
        for (var page = 0; page < 4; page++)
        {
            _client.Run(0.3f);
            mails.QueryGetMoreMail(eMAIL_CATEGORY.NOTICE);
        }
        _client.Run(0.3f);
        Assert.Equal([eMAIL_TYPE.GUILD_NOTICE_BOARD, eMAIL_TYPE.MAIL_TYPE_EQUIPMENT_BACK],
            kinds.Where(kind => mails.GetTitle(1000 + (int)kind) == null));
        foreach (var kind in kinds)
        {
            var id = 1000 + (int)kind;
            if (mails.GetTitle(id) == null) continue;
            MailboxDlg.Open(eMAIL_CATEGORY.NOTICE, id);
            _client.Until(() => Row(id).IsExtension);
        }
        Assert.DoesNotContain(_client.Logged,
            line => line.Contains("Exception") || line.Contains("has no Label") || line.Contains("has no Sprite"));
    }

    [Fact]
    public void A_kept_mail_stays_when_others_are_deleted_and_goes_when_the_player_insists()
    {
        _client.EnterPort("ann");
        Ann.Mails!.ForEach(mail => mail.IsTaken = true);
        UIFormManager.Instance.OpenUIForm<MailboxDlg>()!.ChangeCategory(eMAIL_CATEGORY.NOTICE);
        _client.Run(1);
        var id = User.Instance.mailBox.GetTitles(eMAIL_CATEGORY.NOTICE)[0].mailID;
        Row(id).OpenMail();
        _client.Tap("Button_Cierre_00");
        _client.Until(() => Row(id).Title.IsKeep);
        _client.Tap("Button_Wastebasket_00");
        _client.Until(() => UIFormManager.Instance.isShow<MessageBoxDlg>());
        _client.Run(0.5f);
        Assert.Contains(Ann.Mails!, mail => mail.Id == id && mail.IsKept);
        _client.Tap("Button_Yes");
        _client.Until(() => User.Instance.mailBox.GetTitle(id) == null);
    }

    /// <summary>Clients of others read these lines: they must be exactly so.</summary>
    [Theory]
    [InlineData("501&1&0&77&UI_MAIL_SHARE_ATTACK_SUCCESS_CHAT&[b][Wolf][/b]Ann&0", 0, 0, true, "Wolf", "Ann")]
    [InlineData("501&1&0&77&UI_MAIL_SHARE_DEFENF_FAIL_CHAT&Ann&0", 0, 1, false, "999", "Ann")]
    [InlineData("501&1&0&77&UI_MAIL_SHARE_ATTACK_SUCCESS_CHAT&@3_Ann&0", 0, 0, true, "Wolf", "@3_Ann")]
    [InlineData("501&1&1&77&UI_MAIL_SHARE_ATTACK_FAIL_CHAT&FIELD_RESOURCE_SAWMILL&1", 1, 2, false, "", "Ann")]
    [InlineData("501&1&33&77&UI_MAIL_SHARE_ATTACK_SUCCESS_CHAT& &1", 33, 14, true, "Wolf", "Ann")]
    public void A_shared_report_says_what_it_is_about(string line, short type, int fight, bool won, string guild, string lord)
    {
        var b = new FlatBufferBuilder(256);
        b.Finish(b.MAILTITLE(501, MailType: type, MailCategory: 1, Title:
            $$"""{"BattleID":77,"BattleType":{{fight}},"IsWin":{{(won ? "true" : "false")}},"GuildName":"{{guild}}","LordName":"{{lord}}","ResourceType":2}""").Value);
        _client.In(() =>
        {
            Assert.Equal(line, SharedMail.Write(MailKind.Read(new Fb.MAILTITLE().__root(b.DataBuffer))!));
            return 0;
        });
    }

    [Theory]
    [InlineData(eBATTLE_TYPE.CITY_ATTACK, "Ann", "Against Ann  ·  Castle level 5")]
    [InlineData(eBATTLE_TYPE.CITY_ATTACK, "@3_Ann", "Level\u00a05")]
    [InlineData(eBATTLE_TYPE.TRADECITY_ATTACK, "Ann", "Against Ann  ·  Castle level 5")]
    [InlineData(eBATTLE_TYPE.TRADECITY_ATTACK, "", "Level\u00a05")]   // its citizens
    public void Only_a_lord_is_said_to_have_a_castle(eBATTLE_TYPE fight, string lord, string said) => _client.In(() =>
    {
        const int City = 1;
        if (lord == "") lord = NTextManager.Instance.GetText(TableTradeCityInfo.Instance.Get(City)!.Name);
        var b = new FlatBufferBuilder(256);
        b.Finish(b.MAILTITLE(501, MailType: (short)eMAIL_TYPE.BATTLE_CITY, MailCategory: 1, Title:
            $$"""{"BattleType":{{(int)fight}},"LordName":"{{lord}}","CastleLevel":5,"TradeCityKind":{{City}}}""").Value);
        var title = MailKind.Read(new Fb.MAILTITLE().__root(b.DataBuffer))!;
        title.RefreshTitle();
        Assert.EndsWith(said, title.summary);
        Assert.Equal(said.Contains("Castle"), title.summary.Contains("Castle"));
        return 0;
    });
}
