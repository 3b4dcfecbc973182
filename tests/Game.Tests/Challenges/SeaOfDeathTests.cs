using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Every second battle between servers is fought in the sea of death, by lords of one grade.</summary>
public sealed class SeaOfDeathTests : IDisposable
{
    const long Gold = 500, Taken = 50;
    const float TwoDays = 2 * 86400;

    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    Player Ann => _client.Server.State.Players[0];
    int Pennant => TableConstData.Instance.CONST_SEAOFDEATH_TICKET_ITEM_KIND;

    void Arrive(bool isThere)
    {
        _client.Until(() => PublicMethod.IsBattleRoyalServer() == isThere && GameMain.IsTerritoryStage && TerritoryStage._InitComplete
            && GameFramework.Instance.FindLoginDlg() is not { Visible: true }, 200);
        _client.Run(3);
    }

    [Fact]
    public void A_lord_with_a_pennant_sails_to_his_grade_and_its_rewards_find_him_at_home()
    {
        _client.Server.Settle += player =>
        {
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 18;
            player.Gold = Gold;
        };
        _client.Server.Step(TwoDays);
        _client.EnterPort("ann");
        _client.Run(2);
        Assert.Equal(1, Assert.Single(Ann.Mails!, mail => mail.Title == "SYSTEM_MAIL_SEA_OF_DEATH_TITLE").Present[Pennant]);

        SeasRanking.Visit();
        _client.Tap("Button_Join");
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<IntegratedServerGoldDlg>());   // the pennant is still in the letter
        Assert.Equal(1, _client.In(() => { SendBytes(b => b.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_REQ(SendGold: Taken)); return 1; }));
        _client.Run(1);
        Assert.False(Ann.IsAbroad);

        Ann.Items[Pennant] = 1;
        _client.Server.Cut();
        _client.Run(5);
        Arrive(false);
        SeasRanking.Visit();
        _client.Tap("Button_Join");
        _client.Until(() => UIFormManager.Instance.isShow<IntegratedServerGoldDlg>());
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<IntegratedServerGoldDlg>()!.Node.Find("Button_Confirm")!));
        Arrive(true);
        var grade = _client.Server.Contest.Grade;
        Assert.Equal((grade, grade, Taken, 1000),
            (PublicMethod.GetSeaOfDeathServerGrade(User.Instance.m_ServerID), User.Instance.m_SeaOfDeathGrade,
            User.Instance.Gold, User.Instance.BattleRoyalPoint));

        IntegratedServerRankDlg.OpenOf(grade == 1 ? 2 : 1);
        _client.Run(1);
        Assert.Equal("Ranking", _client.Text("Label_MyRank"));   // he fights elsewhere

        Ann.Contest.Points = 100_000;
        _client.Server.Step(Contest.Season.End - LocalServer.Now + 1);
        _client.Until(() => UIFormManager.Instance.isShow<IntegratedServerOpenDlg>());
        Assert.Equal(1, Ann.Contest.Rank);
        _client.Server.Step(3 * 3600);
        Arrive(false);
        Assert.Equal((Gold, Gold), (Ann.Gold, User.Instance.Gold));
        Assert.Single(Ann.Mails!, mail => mail.Text == "SYSTEM_MAIL_ROYAL_REWARD_TEXT");
        Assert.False(GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH));   // now the other form follows

        _client.Server.Step(TwoDays);
        _client.Run(3);
        SeasRanking.Visit();
        _client.Until(() => UIFormManager.Instance.isShow<SeaOfDeathMainDlg>());
        Assert.Contains("1", _client.Text("Label_Myposition"));
    }

    [Fact]
    public void Whoever_goes_first_decides_where_all_players_of_a_server_fight()
    {
        const long Rich = 100_000;
        _client.Server.Settle += player =>
        {
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 18;
            player.Items[Pennant] = 1;
            player.Gold = Rich;
        };
        _client.Server.Step(TwoDays);
        _client.EnterPort("ann");
        _client.Run(2);
        using var friend = new TestClient(_client);
        friend.EnterPort("bob");
        friend.Run(2);
        var grade = Contest.Grades.First(each => each != User.Instance.m_SeaOfDeathGrade);
        _client.Server.State.Contest = new() { Season = Ann.Contest.Season, Grade = grade, Level = 18 };   // as if Ann were much stronger
        _client.In(() => SendBytes(b => b.GS_BATTLEROYAL_MOVE_TO_BATTLEROYALSERVER_REQ(SendGold: Rich)));
        friend.Until(() => SeasRanking.MyGrade == grade);
    }
}
