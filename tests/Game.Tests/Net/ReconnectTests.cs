using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>After a broken connection the client knows, and shows, what it would after signing in.</summary>
public sealed class ReconnectTests : IDisposable
{
    /// <summary>What happens before the connection breaks, while it is broken, and when it is there again.</summary>
    sealed record Situation(Action<ReconnectTests>? Before = null, Action<ReconnectTests>? Meanwhile = null,
        Action<ReconnectTests>? Then = null);

    static readonly Dictionary<string, Situation> _situations = new()
    {
        ["nothing has happened"] = new(),
        ["the castle has risen"] = new(test => test.Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1), test => test.EndWorks(),
            test => test.Celebrate()),
        ["a farm is being built, and the answer got lost"] = new(test =>
        {
            test.Lose(ePACKET_ID.GS_COMMAND_ACK);
            test.Order(eCOMMAND_TYPE.BUILD_TYPE, KIND_BUILD_FARM, 40);
        }),
        ["troops wait in the barracks"] = new(test => test.Order(eCOMMAND_TYPE.ARMY_TYPE, 1, 2, 5), test => test.EndWorks()),
        ["troops were fetched, and the answer got lost"] = new(test =>
        {
            test.Order(eCOMMAND_TYPE.ARMY_TYPE, 1, 2, 5);
            test.EndWorks();
            test._client.Until(() => Territory.Instance.Results.WorkRewardStandbyDic.Count > 0);
            test.Lose(ePACKET_ID.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY);
            SendBytes(b => b.GS_WORK_REWARD_REQ(test._me.Results[0].Id));
        }),
        ["a research has ended"] = new(test => test.Order(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, 101, 11, 1), test => test.EndWorks()),
        ["a finding of the scholars was taken, and the answer got lost"] = new(test =>
        {
            var letter = new Mail { Category = eMAIL_CATEGORY.NOTICE, Findings = { [30001] = 1 } };
            test._client.Server.Sessions[0].At<MailDesk>().Deliver(letter);
            test.Lose(ePACKET_ID.GS_MAIL_APPENDING_GET_ACK);
            SendBytes(b => b.GS_MAIL_APPENDING_GET_REQ([letter.Id]));
        }),
        ["a second builder was hired, and the answer got lost"] = new(test =>
        {
            test.Lose(ePACKET_ID.GS_WORKSLOT_HIRE_ACK);
            SendBytes(b => b.GS_WORKSLOT_HIRE_REQ());
        }),
        ["a ship was sold, and the answer got lost"] = new(test =>
        {
            test.Lose(ePACKET_ID.GS_DOCK_SHIPSELL_ACK);
            SendBytes(b => b.GS_DOCK_SHIPSELL_REQ(test._me.Ships[^1].Id));
        }),
        ["a fitting was taken out of a ship, and the answer got lost"] = new(test =>
        {
            test._me.Gold += 10_000;
            test._me.Ships[0].Upgrades[1] = 1;
            Territory.Instance.Send_GS_SHIP_GET_REQ();
            test._client.Until(() => User.Instance.Ships.GetShipFromShipID(test._me.Ships[0].Id)?.GetShipUpgradeInfo(1) != null);
            test.Lose(ePACKET_ID.GS_SHIP_RESET_ENCHANT_POINT_ACK);
            SendBytes(b => b.GS_SHIP_RESET_ENCHANT_POINT_REQ(test._me.Ships[0].Id, 1));
        }),
        ["an effect has ended"] = new(test => test.Use(3010), test => test.EndWorks()),
        ["an effect has begun, and the answer got lost"] = new(test =>
        {
            test.Lose(ePACKET_ID.GS_COMMAND_ACK);
            test.Use(3010);
        }),
        ["masters of allies have gone, and others come"] = new(test => test.Break(() => test.Lend(1, 2)), test =>
        {
            test._me.Works.Clear();
            test.Lend(2, 3);
        }),
        ["a day has passed"] = new(Meanwhile: test => test._client.Server.Step(86400)),
        ["the alliance has put him out"] = new(test => test.Break(test.Join),
            test => test._client.Server.Alliances.All[0].Members.Remove(test._me.Uid)),
    };

    readonly TestClient _client = new();
    readonly Player _me;

    public ReconnectTests()
    {
        _client.Expect("The network is unplugged");
        _client.EnterPort("ann");
        _me = _client.Server.State.Players[0];
        _client.Run(2);
        _client.Server.Chance = new Calm();
    }

    /// <summary>No city's peace ends while the player signs in: what is told then would be news.</summary>
    sealed class Calm : Random
    {
        public override int Next(int maxValue) => 0;
    }

    public void Dispose() => _client.Dispose();

    public static TheoryData<string> Situations => [.. _situations.Keys];

    [Theory, MemberData(nameof(Situations))]
    public void All_is_as_after_signing_in(string what)
    {
        var situation = _situations[what];
        situation.Before?.Invoke(this);
        _client.Run(1);
        var before = Knowledge.Now();
        Break(() => situation.Meanwhile?.Invoke(this));
        situation.Then?.Invoke(this);
        _client.Run(3);
        var back = Knowledge.Now();
        SignInAnew();
        _client.Run(3);
        var anew = Knowledge.Now();
        var wrong = Knowledge.Differences(back, anew);
        Assert.True(wrong.Count == 0, "After the break | after signing in anew:\n" + string.Join('\n', wrong));
        if (situation != _situations["nothing has happened"]) Assert.NotEmpty(Knowledge.Differences(before, anew));
    }

    [Theory, InlineData(1), InlineData(7), InlineData(56)]
    public void Whoever_is_there_while_days_pass_knows_what_he_would_after_signing_in(int days)
    {
        for (var day = 0; day < days; day++)
        {
            _client.Server.Step(86400);
            _client.Run(0.3f);
            _me.SeenAt = _me.Day * 86400;   // and so he has not been away for long
        }
        _client.Run(3);
        var here = Knowledge.Now();
        SignInAnew();
        _client.Run(3);
        var wrong = Knowledge.Differences(here, Knowledge.Now());
        Assert.True(wrong.Count == 0, "There all the time | after signing in anew:\n" + string.Join('\n', wrong));
    }

    [Fact]
    public void A_castle_that_rose_while_nobody_was_there_is_celebrated_before_the_next_lesson()
    {
        const int aboutForests = 7;
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        _me.Works[0].End += 1000;
        _client.Run(20);   // the server hears of the client
        _client.Net.Unplugged = true;
        _client.Server.Cut();
        EndWorks();
        _me.Tutorials[aboutForests] = 0;
        _client.Run(1);
        _client.Net.Unplugged = false;
        SignInAnew();
        Celebrate();
        _client.Until(() => TutorialManager.Instance.CurrentGuide is { IsRunning: true, Kind: aboutForests });
    }

    [Fact]
    public void A_castle_that_rises_while_its_lord_is_at_sea_has_not_been_seen_until_he_is_back()
    {
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        _me.Works[0].End += 1000;
        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete);
        EndWorks();
        _client.Run(60);   // the server hears of the client all the time
        Assert.NotEqual(_me.Castle.Level, _me.CastleSeen);   // and if he leaves the game here, it is celebrated the next time
        _client.Tap("Button_Convert");
        Celebrate();
        Assert.Equal(_me.Castle.Level, _me.CastleSeen);
    }

    void Celebrate()
    {
        _client.Run(3);
        PublicUIMethod.HideMainSelectDlg();   // a house that the castle has opened comes first
        _client.Until(() => UIFormManager.Instance.isShow<FortressLevelUpDlg>());
        _client.Run(1);
        UIFormManager.Instance.FindUIForm<FortressLevelUpDlg>()!.Close();
        _client.Run(1);
    }

    void SignInAnew()
    {
        CAutoRelogin.Instance.OnReloginFailed("the test signs in anew");
        _client.SignIn("ann");
    }

    /// <summary>Cuts the connection, lets something happen, and waits until it is there again.</summary>
    void Break(Action meanwhile)
    {
        _client.Net.Unplugged = true;
        _client.Server.Cut();
        _client.Run(0.5f);
        meanwhile();
        foreach (var id in Enum.GetValues<ePACKET_ID>()) _client.Server.Faults[id] = Fault.None;
        _client.Net.Unplugged = false;
        _client.Until(() => NetFB.Instance is { isConnected: true }
            && CAutoRelogin.Instance is { IsActive: true, ReloginState: CAutoRelogin.eAUTORELOGIN_STATE.DETECT_DISCONNECT });
        _client.Run(1);
    }

    void Lose(ePACKET_ID answer) => _client.Server.Faults[answer] = new(Drop: true);

    void Order(eCOMMAND_TYPE type, int kind, int plate, int count = 0)
    {
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)type, kind, 0, count, (short)plate, CurrentItem: [b.ITEM(0)]));
        _client.Until(() => _me.Works.Count > 0, 2);
    }

    void Use(int item)
    {
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: item, ItemNum: 1)));
        _client.Until(() => _me.Works.Count > 0, 2);
    }

    void EndWorks() => _me.Works.ForEach(work => work.End = LocalServer.Now);

    void Lend(int master, short level) => _me.Works.Add(new()
    {
        Id = _client.Server.State.NextId(), Type = eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE, Kind = master, Level = level,
        Start = LocalServer.Now, End = LocalServer.Now + 3600,
    });

    void Join() => _client.Server.Alliances.Join(_client.Server.Alliances.All[0], Person.Of(_me));
}
