using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What comes up from the deep, and what lords make of it together.</summary>
public sealed class BossTests : IDisposable
{
    const int Pitch = 12, Lure = 4501;

    readonly TestClient _client = new();
    readonly Player _ann;

    public BossTests()
    {
        _client.Server.Settle = player =>
        {
            player.QuestsDone.Add(551);   // the rampart stands
            player.Level = 30;   // no new level comes in between
            player.Items[Lure] = 2;
            player.Ships.Clear();
            for (var berth = 0; berth < 3; berth++) player.Ships.Add(Server.Ship.New(_client.Server.State, kind: 6, berth));
            foreach (var ship in player.Ships) ship.Crew = new() { [Pitch] = 200 };
        };
        _client.EnterSea("ann");
        _ann = _client.Server.State.Players[0];
        _ann.Buildings.Find(house => house.Kind == KIND_BUILD_CASTLE)!.Level = 12;
    }

    public void Dispose() => _client.Dispose();

    Boss Rise()
    {
        _client.Until(() => _client.Server.State.Bosses.Count > 0, 400);
        var boss = _client.Server.State.Bosses[0];
        GameCameraController.Instance!.SetPosition(new(boss.X, 0, boss.Y), false);
        _client.Until(() => Thing(boss) != null);
        return boss;
    }

    /// <summary>Allies may have a rally of their own.</summary>
    bool HasCalled => _client.Server.State.Rallies.Exists(rally => rally.Leader == _ann.Uid);

    static FieldObject? Thing(Boss boss) => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(boss.X, boss.Y);

    /// <summary>By taps, from the monster to the fleet's return.</summary>
    void Strike(Boss boss)
    {
        Thing(boss)!.OnClick();
        _client.Tap("Button_Attack");
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => _ann.Fleets.Count == 1);
        Thing(boss)!.OnClick();   // its page shows how the fight goes
        _client.Until(() => _ann.Fleets.Count == 0, 900);
        Assert.False(UIFormManager.Instance.isShow<MessageBoxDlg>());
    }

    [Fact]
    public void One_fleet_hurts_it_and_whoever_took_part_is_rewarded_when_it_is_beaten()
    {
        var boss = Rise();
        boss.NextStrike = boss.End;   // the neighbours stay at home
        Strike(boss);
        var done = boss.Damage[_ann.Uid];
        Assert.InRange(done, 1, Bosses.RowOf(boss).MonsterHP / 10);
        Assert.InRange(_ann.Ships.Count(ship => ship.Durability > 0), 2, 3);
        Assert.Equal(done, User.Instance.mailBox.WorldBossMails[0].Contribution);

        boss.Health = 1;
        Strike(boss);
        Assert.Empty(_client.Server.State.Bosses);
        Assert.Null(Thing(boss));
        Assert.Equal(_ann.Uid, User.Instance.mailBox.WorldBossResults[0].KillUserID);
        Assert.Contains(_ann.Mails!, mail => mail is { Title: "SYSTEM_MAIL_BOSS_TITLE", HasPresent: true });
    }

    [Fact]
    public void Its_page_shows_what_others_do_to_it()
    {
        var boss = Rise();
        boss.NextStrike = boss.End;
        Thing(boss)!.OnClick();
        _client.Until(() => UIFormManager.Instance.isShow<WorldBossInfoDlg>());
        boss.Health /= 2;
        _client.Server.Sessions[0].At<BossesDesk>().SendBoss(boss, SeaDesk.MonsterIsHurt);
        _client.Until(() => _client.Text("Label_Health").StartsWith($"{boss.Health:N0} /"), 5);
        Assert.Equal(AlarmInfo.eTYPE.WORLDBOSS, AlarmQueue.Instance.Current?.m_eType);
        _client.Server.State.Bosses.Clear();
        _client.Server.Sessions[0].At<BossesDesk>().SendBoss(boss, SeaDesk.MonsterIsDefeated);
        _client.Server.Sessions[0].At<BossesDesk>().SendBossCount();
        _client.Until(() => !UIFormManager.Instance.isShow<WorldBossInfoDlg>(), 10);
        Assert.Equal("It is no longer there.", _client.Text("PopUpAlarmDlg"));
        Assert.NotNull(Thing(boss));   // it dies before all eyes
        _client.Until(() => Thing(boss) == null, 5);
        Assert.False(UIFormManager.Instance.isShow<MessageBoxDlg>());
        Assert.Null(AlarmQueue.Instance.Current);   // nobody is called to it any more

        // Whose ships were about to strike it reads why they have not
        Server.Fleet late = new() { Id = 77, Command = eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS, ToX = boss.X, ToY = boss.Y };
        _client.Server.After(0, () => _client.Server.Sessions[0].At<BossesDesk>().EndStrike(late));
        _client.Until(() => _ann.Mails?.Exists(mail => mail.Text == "SYSTEM_MAIL_IN_VAIN_BEAST") == true);
    }

    [Fact]
    public void Each_lord_has_his_chance_once_a_day_whenever_he_plays()
    {
        Rise();
        _client.Server.Step(2 * 3600);
        _client.Run(300);
        Assert.Empty(_client.Server.State.Bosses);   // one has had his
        using var friend = new TestClient(_client);
        friend.EnterPort("bob");
        _client.Server.State.Players[1].Buildings.Find(house => house.Kind == KIND_BUILD_CASTLE)!.Level = 12;
        _client.Until(() => _client.Server.State.Bosses.Count > 0, 400);
    }

    [Fact]
    public void Neighbours_alone_do_much_of_it_but_it_sinks_back()
    {
        var boss = Rise();
        boss.Damage[_ann.Uid] = 1;
        _client.Server.Step(2 * 3600);   // nobody looks on
        Assert.Empty(_client.Server.State.Bosses);
        Assert.InRange(boss.Health, 1, Bosses.RowOf(boss).MonsterHP * 6 / 10);
        _client.Until(() => User.Instance.mailBox.WorldBossResults is [{ HasAppendings: false }]);
        Assert.DoesNotContain(_ann.Mails!, mail => mail.Title == "SYSTEM_MAIL_BOSS_TITLE");
    }

    [Fact]
    public void An_alliance_that_calls_the_mermaids_fights_one_siren_after_the_other()
    {
        var (server, alliance) = (_client.Server, _client.Server.Alliances.All.First());
        server.Alliances.Join(alliance, Person.Of(_ann));
        (alliance.Honour, alliance.Members[_ann.Uid].Rank) = (10_000, 5);
        alliance.Studies[MERMAID_SKILL_KIND] = new() { Level = 1 };
        _client.Run(1);
        SendBytes(b => b.GS_GUILD_BUFF_SET_REQ(alliance.Id, MERMAID_SKILL_KIND));
        _client.Until(() => server.Bosses.SirenOf(alliance.Id) != null);
        var siren = server.Bosses.SirenOf(alliance.Id)!;
        _client.Tap("Button_MermaidCoordinate");
        _client.Until(() => Thing(siren) != null);
        siren.Health = 1;
        Strike(siren);
        _client.Until(() => server.Bosses.SirenOf(alliance.Id) is { } next && next.Kind == siren.Kind + 1);
        Assert.Equal("ann", User.Instance.MermaidContributionRankList[0].Name);

        var stronger = server.Bosses.SirenOf(alliance.Id)!;   // allies go together
        (stronger.Health, stronger.NextStrike) = (1, stronger.End);
        _client.Until(() => Thing(stronger)?.foBuild.ndtKind == stronger.Kind);
        Thing(stronger)!.OnClick();
        foreach (var button in (string[])["Button_Assemble", "Button_5M", "Button_Best", "Button_Sailing"]) _client.Tap(button);
        _client.Until(() => HasCalled);
        _client.Until(() => server.State.NextSirens.Count > 0, 900);
        User.Instance.m_MermaidLv = 0;
        SendBytes(b => b.GS_MERMAIDISLE_REWARD_INFO_REQ(_ann.Uid));
        _client.Until(() => User.Instance.m_MermaidLv == 3);   // its isle stays up between two of them
        _client.Until(() => server.Bosses.SirenOf(alliance.Id)?.Kind == stronger.Kind + 1, 900);

        server.Step(3600);
        Assert.Null(server.Bosses.SirenOf(alliance.Id));
        var letter = Assert.Single(_ann.Mails!, mail => mail is { Title: "SYSTEM_MAIL_SIREN_TITLE", HasPresent: true });
        Assert.Equal("3", letter.Facts[0].Value);   // she stood to the end, and the isle's page has shown her rewards
    }

    [Fact]
    public void Allies_who_sail_together_share_what_they_have_done()
    {
        var (server, alliance) = (_client.Server, _client.Server.Alliances.All.First());
        server.Alliances.Join(alliance, Person.Of(_ann));
        var boss = Rise();
        boss.NextStrike = long.MaxValue;   // only the rally
        SendBytes(b => b.GS_FIELD_COMMAND_RALLY_REQ((sbyte)eFIELD_COMMAND_TYPE.RALLY,
            ShipIDX: FieldOrder.Ten(_ann.Ships.Select(ship => ship.Id)),
            EndX: (short)boss.X, EndY: (short)boss.Y, WaitTime: RallyTime.Code(2)));
        _client.Until(() => HasCalled);
        for (var i = 0; i < 3000 && server.State.Rallies.Count > 0; i++) server.Step(1);
        Assert.InRange(boss.Damage.Count, 2, Rallies.MostShips / Rallies.Each);
        Assert.Equal(boss.Damage[_ann.Uid], _ann.BossFights[0].Damage);
        Assert.Contains(_ann.Mails!, mail => mail.Category == GameDefine.eMAIL_CATEGORY.REPORT
            && mail.Facts.Contains(new($"{boss.Damage[_ann.Uid]:N0}")));
    }

    [Fact]
    public void A_lure_calls_a_beast_that_its_owner_leads_his_allies_against()
    {
        var (server, alliance) = (_client.Server, _client.Server.Alliances.All.First());
        server.Alliances.Join(alliance, Person.Of(_ann));
        _client.Run(1);
        RaidMonsterCallDlg.OpenFor(TableItemInfo.Instance.Get(Lure)!);
        _client.Tap("Button_Ext");
        _client.Tap("Button_Confirm");
        _client.Until(() => server.State.Lured.Count == 1);
        var beast = server.State.Lured[0];
        Assert.Equal((1, 1), (_ann.Items[Lure], TableMonsterInfo.GetRaidMonsterGrade(beast.Kind)));
        FieldObject? There() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(beast.Stay.FromX, beast.Stay.FromY);
        _client.Until(() => There()?.foBuild.ownerID == _ann.Uid);

        There()!.OnClick();
        _client.Tap("Button_Assemble");
        _client.Tap("Button_5M");
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => HasCalled);
        _client.Until(() => server.State.Rallies.Count == 0, 1500);
        _client.Until(() => There() == null);
        Assert.Contains(_ann.Mails!, mail => mail is { Title: "SYSTEM_MAIL_LURE_TITLE", HasPresent: true });

        SendBytes(b => b.GS_RAID_TICKET_USE_REQ(Lure, 1, beast.Kind, (short)beast.Stay.FromX, (short)beast.Stay.FromY));
        _client.Until(() => server.State.Lured.Count == 1);
        server.Step(3600);   // nobody cares for it
        Assert.Empty(server.State.Lured);
        _client.Until(() => There() == null);
        Assert.True(server.Sea.Map.IsMovableZone(beast.Stay.FromX, beast.Stay.FromY, LuredBeast.Size));

        // What is away just now is not seen, keeps no beast off, not even one just like it, and comes back after it. Whoever was on his way
        // there finds nothing to fight
        var prey = server.Sea.Nearest(_ann.IsleX, _ann.IsleY, thing => Rallies.IsRaid(thing) && thing.Kind == beast.Kind
            && Enumerable.Range(1, 3).All(i => server.Sea.Map.IsMovableZone(thing.X + i % 2, thing.Y + i / 2, 1)))!;
        server.After(0, () => server.Sessions[0].At<FleetsDesk>().SetSail(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, [_ann.Ships[0]], prey));
        _client.Until(() => _ann.Fleets.Count == 1);
        server.Sea.Take(prey, 1);
        _ann.Items[Lure] = 2;
        SendBytes(b => b.GS_RAID_TICKET_USE_REQ(Lure, 1, beast.Kind, (short)prey.X, (short)prey.Y));
        _client.Until(() => server.State.Lured.Count == 1);
        Assert.Equal(beast.Kind, server.Sea.At(prey.X, prey.Y)?.Kind);
        Assert.NotSame(prey, server.Sea.At(prey.X, prey.Y));
        server.Step(3600);
        Assert.Same(prey, server.Sea.At(prey.X, prey.Y));
        Assert.Contains(_ann.Mails!, mail => mail.Text == "SYSTEM_MAIL_IN_VAIN_BEAST");

        // Patrols that come by sail around it
        SeaThing patrol = null!;
        server.After(0, () => patrol = SeaLife.All.First(thing => thing.IsPatrol && server.Sea.IsFree(thing.X, thing.Y, LuredBeast.Size)));
        _client.Until(() => patrol != null);
        FieldObject? Below() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(patrol.X, patrol.Y);
        SendBytes(b => b.GS_RAID_TICKET_USE_REQ(Lure, 1, beast.Kind, (short)patrol.X, (short)patrol.Y));
        GameCameraController.Instance!.SetPosition(new(patrol.X, 0, patrol.Y), false);
        _client.Until(() => Below()?.foBuild.ndtKind == beast.Kind);
        _client.Run(2);   // the map comes bit by bit
        server.After(0, server.Patrols.Call);
        _client.Run(3);
        Assert.Equal(beast.Kind, Below()?.foBuild.ndtKind);
    }
}
