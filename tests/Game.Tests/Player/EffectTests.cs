using System.Numerics;

namespace GaleHarbour.Tests;

/// <summary>What makes the port better for a while or for good: items, and the lord's skills.</summary>
public sealed class EffectTests : IDisposable
{
    const int Beer = 3009, Foreman = 10001;

    readonly TestClient _client = new();

    public EffectTests()
    {
        _client.EnterPort("ann");
        _client.Until(() => UIFormManager.Instance.isShow<MainTopDlg>());
        _client.Run(0.5f);
    }

    public void Dispose() => _client.Dispose();

    static long BuildTime => BuffAssistant.GetTotalOnUser_U(1000, eBUFF_STAT_KIND.TIME_BUILD + 5);

    [Fact]
    public void An_effect_is_started_shown_and_over_when_its_time_is_up()
    {
        var before = BuildTime;
        BuffDetailDlg.Show(TableCityBuffInfo.Instance.GetCityBuffKindByItemKind(Beer)!.City_Buff_Kind);
        _client.Tap("Button_Use");
        _client.Until(() => BuildTime < before);
        _client.Until(() => UIFormManager.Instance.FindUIForm<BuffDetailDlg>()!.Node.AllBelow<Label>()
            .Exists(label => label.Text.StartsWith("23:59:")));

        _client.Tap("Button_Return");
        _client.Until(() => Node.FindActive("BuffItem_Odd1") != null);
        _client.Server.State.Players[0].Works.Find(work => work.Kind == Beer)!.End = GaleHarbour.Server.LocalServer.Now + 1;
        _client.Until(() => BuildTime == before && Node.FindActive("BuffItem_Odd1") == null);
    }

    [Fact]
    public void Effects_are_lengthened_by_their_like_and_end_for_others_only_when_the_player_agrees()
    {
        const int Day = 86400, Flag = 3000, LargeFlag = 3001, Plans = 3010;
        var ann = _client.Server.State.Players[0];
        foreach (var item in (int[])[Flag, LargeFlag, Beer, Plans]) ann.Items[item] = 2;
        SnapshotTests.Enter(_client, again: true);
        Use(Flag);
        Use(Flag);
        Lasts(Flag, 2 * Day / 3);
        Use(LargeFlag);
        Assert.Contains("(15:59:", _client.Text("Label_Contents"));
        _client.Tap("Button_Yes");
        _client.Run(1);
        Lasts(LargeFlag, Day);
        ann.Items[Flag] = 1;
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(Flag, 1)));   // would only shorten it
        _client.Run(0.5f);
        Lasts(LargeFlag, Day);
        Assert.Equal(1, ann.Items[Flag]);

        Use(Plans);
        Lasts(Plans, Day);

        Use(Beer);
        Assert.Contains("(23:59:", _client.Text("Label_Contents"));
        _client.Tap("Button_No");
        _client.Run(0.5f);
        Lasts(Plans, Day);
        Use(Plans);
        Lasts(Plans, 2 * Day);
        Use(Beer);   // it would only spoil two days of better work
        Assert.Equal("A stronger effect is running.", _client.Text("Label_NonIcon"));
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(Beer, 1)));
        _client.Run(0.5f);
        Assert.Equal(2, ann.Items[Beer]);

        void Use(int item)
        {
            ItemUse.Use(TableItemInfo.Instance.Get(item)!, 1);
            _client.Run(1);
        }

        void Lasts(int item, int seconds) =>
            Assert.InRange(ann.Works.Single(work => work.Kind == item).End - GaleHarbour.Server.LocalServer.Now, seconds - 10, seconds);
    }

    [Fact]
    public void The_winner_s_light_can_be_hidden_and_shown_again()
    {
        const int Light = GameDefine.WINNERS_LIGHT_ITEM_KIND;
        _client.Server.State.Players[0].Items[Light] = 1;
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(Light, 1)));
        _client.Until(() => User.Instance.m_IsleRankEffectKind == Light && UIFormManager.Instance.isShow<RankRewardBuffDlg>());
        _client.Tap("Sheet");
        _client.Until(() => !UIFormManager.Instance.isShow<RankRewardBuffDlg>());
        BuffDetailDlg.Show(TableCityBuffInfo.Instance.GetCityBuffKindByItemKind(Light)!.City_Buff_Kind);
        foreach (var shown in (int[])[0, Light])
        {
            _client.Tap("Button_checkeffect");
            _client.Until(() => User.Instance.m_IsleRankEffectKind == shown);
        }
    }

    [Fact]
    public void The_log_of_truces_tells_how_each_began_and_ended()
    {
        const int shield = 3000;
        var ann = _client.Server.State.Players[0];
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(shield, 1)));
        _client.Until(() => ann.Works.Exists(work => work.Kind == shield));
        ann.Works.Find(work => work.Kind == shield)!.End = GaleHarbour.Server.LocalServer.Now + 1;
        _client.Until(() => ann.Truces.Count == 2);

        WarProtectionDlg.Visit();
        string[] Lines() =>
            [.. UIFormManager.Instance.FindUIForm<WarProtectionDlg>()?.Node.AllBelow<Label>()
                .Where(label => label.Node.Name == "Label_ProtectionLog" && label.Node.OnInScene).Select(label => label.Text) ?? []];
        _client.Until(() => Lines().Length == 2);
        Assert.Equal(["Truce over:\u00a0Its time was up.",
            $"Truce:\u00a0You used a {NTextManager.Instance.GetText("ITEM_KIND_3000_NAME")}."], Lines());

        // Those that he breaks himself
        _client.Tap("Button_Return");
        foreach (var isOutpost in (bool[])[false, true])
        {
            ann.Items[shield] = 1;
            SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(shield, 1)));
            var before = ann.Truces.Count;
            _client.Until(() => ann.Truces.Count == before + 1);
            var isle = _client.Server.Sea.Nearest(ann.IsleX, ann.IsleY, thing => isOutpost ? thing.IsOutpost : thing.IsHarbour)!;
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RECONNAISSANCE, ShipIDX: new long[10],
                EndX: isle.X, EndY: isle.Y));
            _client.Until(() => ann.Truces.Count == before + 2);
            Assert.Equal((isOutpost ? ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_EMPIRE_ISLE
                : ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_USER_ISLE, isle.X, isle.Y),
                (ann.Truces[^1].Cause, ann.Truces[^1].X, ann.Truces[^1].Y));
            Assert.NotEmpty(ann.Truces[^1].Whose);
        }
    }

    [Fact]
    public void Troops_without_bread_hit_less_hard_until_there_is_some()
    {
        var ann = _client.Server.State.Players[0];
        static double Attack() => BuffAssistant.GetTotalOnUser(100, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK);
        var before = Attack();
        ann.Bread = 0;
        ann.LastMeal = 0;
        ann.Troops[1] = 1000;
        _client.Until(() => Attack() < before);
        Assert.Contains(_client.Server.Sessions[0].At<GaleHarbour.Server.StrengthDesk>().AsLord(ann.Ships).BuffsAtWork,
            buff => buff.Share < 0);   // reports say it
        ann.Bread = 100;
        _client.Until(() => Attack() == before);
    }

    [Fact]
    public void A_better_master_of_an_ally_does_not_give_way_to_a_lesser_one()
    {
        var server = _client.Server;
        var (ann, alliance) = (server.State.Players[0], server.Alliances.All[0]);
        server.Alliances.Join(alliance, GaleHarbour.Server.Person.Of(ann));
        ann.Masters[1] = new() { Level = 2 };
        ann.Works.Add(new() { Id = server.State.NextId(), Type = eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE, Kind = 1, Level = 9,
            End = GaleHarbour.Server.LocalServer.Now + 3600 });
        SendBytes(b => b.GS_MASTER_BUFF_GIVE_REQ(TargetUserID: alliance.Members.Keys.First(member => member != ann.Uid)));
        _client.Run(10);
        Assert.NotEmpty(ann.Lent);
        Assert.Equal(9, ann.Works.Single(work => work.Type == eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE).Level);
    }

    /// <summary>Who was there before the others keeps his right to it.</summary>
    [Theory, InlineData(false, false, false), InlineData(true, true, false), InlineData(true, false, true)]
    public void No_truce_begins_while_the_players_own_ships_attack_or_where_he_has_moved_among_strangers(bool isAmongStrangers,
        bool hasMoved, bool begins)
    {
        const int shield = 3000;
        var ticket = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE)!.itemKind;
        var (ann, now) = (_client.Server.State.Players[0], GaleHarbour.Server.LocalServer.Now);
        ann.Gold = 10_000;
        var held = ann.Items[shield];
        if (isAmongStrangers)
        {
            var (sea, strangers) = (_client.Server.Sea, _client.Server.Alliances.All.First(alliance => alliance.Houses.Count > 0));
            var (x, y) = (from across in Enumerable.Range(-9, 18) from up in Enumerable.Range(-9, 18)
                          select (X: strangers.Houses[0].X + across, Y: strangers.Houses[0].Y + up))
                .First(at => sea.IsFree(at.X, at.Y, GaleHarbour.Server.Sea.IsleSize)
                    && GaleHarbour.Server.Alliances.Shelters(strangers, at.X, at.Y, GaleHarbour.Server.Sea.IsleSize));
            if (hasMoved) SendBytes(b => b.GS_FIELD_MOVE_ISLE_REQ(x, y, ticket));
            else (ann.IsleX, ann.IsleY) = (x, y);
            _client.Until(() => ann.IsleX == x);
        }
        else ann.Fleets.Add(new() { Id = 1, Command = eFIELD_COMMAND_TYPE.BATTLE_USER, Move = (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE,
            Start = now, End = now + 900 });
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(shield, 1)));
        _client.Run(1);
        Assert.Equal(begins ? held - 1 : held, ann.Items.GetValueOrDefault(shield));
        Assert.Equal(begins, ann.Works.Exists(work => work.Kind == shield));
    }

    [Fact]
    public void Skills_help_while_their_preset_is_in_force()
    {
        var (user, before) = (User.Instance, BuildTime);
        var skill = user.lordSkillTree[user.Presets.m_CurSkillPresetNum].AddSkill(Foreman, 0)!;
        skill.UpgradeSkill(1, user.Presets.m_CurSkillPresetNum);
        _client.Until(() => skill.STOCK._level == 1 && BuildTime < before);

        SendBytes(b => b.GS_LORD_SKILL_PRESET_NUM_SET_REQ(2));
        _client.Until(() => user.Presets.m_CurSkillPresetNum == 2 && BuildTime == before);
        SendBytes(b => b.GS_LORD_SKILL_PRESET_NUM_SET_REQ(0));   // nobody changes his mind twice a minute
        _client.Run(1);
        Assert.Equal(2, user.Presets.m_CurSkillPresetNum);
    }

    [Fact]
    public void The_overview_tells_how_much_everything_helps_and_where_it_comes_from()
    {
        var (user, before) = (User.Instance, BuildTime);
        user.lordSkillTree[user.Presets.m_CurSkillPresetNum].AddSkill(Foreman, 0)!.UpgradeSkill(1, user.Presets.m_CurSkillPresetNum);
        _client.Until(() => BuildTime < before);
        var learned = BuildTime;
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(Beer, 1)));
        _client.Until(() => BuildTime < learned);

        _client.Tap("Button_UserPortrait");
        _client.Tap("Button_LordInfo");
        _client.Tap("Sub_Stat");
        _client.Until(() => UIFormManager.Instance.isShow<LordBuffDetailDlg>());
        Assert.Equal("Construction time saved", _client.Text("Label_Name"));
        (string Source, double Percent)[] parts =
            [.. UIFormManager.Instance.FindUIForm<LordBuffDetailDlg>()!.Node.AllBelow<GridItem_LordBuffSource>()
                .Where(row => row.Node.OnInScene).Select(row => (row.Record.Name, Percent(row.Record.Amount)))];
        Assert.Equal(["Your lord's skills", "Treasures", "Effects of items"],
            parts.Where(part => part.Percent > 0).Select(part => part.Source));
        Assert.Equal(15, parts.Single(part => part.Source == "Effects of items").Percent);
        Assert.Equal(parts.Sum(part => part.Percent), Percent(_client.Text("Label_TotalBuff")));

        static double Percent(string text) =>
            double.Parse(Markup.Strip(text).Trim('+', '%'), System.Globalization.CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Behind_the_portrait_the_lord_learns_and_is_renamed()
    {
        var (user, ann) = (User.Instance, _client.Server.State.Players[0]);
        var points = user.LORD.GetSkillPoint(0, user.Presets.m_CurSkillPresetNum);
        _client.Tap("Button_UserPortrait");
        _client.Tap("Button_Skill");
        _client.Tap("Button_Management");
        _client.Tap("Button_Temp");
        _client.Run(0.5f);
        Assert.StartsWith("Construction time saved", _client.Text("Label_Explanation"));
        Assert.Contains(": +", _client.Text("Label_Detail2"));
        _client.Tap("Button_X");
        _client.Tap("Button_Pirates");
        _client.Tap("Button_Temp");
        _client.Until(() => UIFormManager.Instance.FindUIForm<LordSkillDetailDlg2>() is { Visible: true });
        _client.Run(0.5f);
        _client.Tap(new Vector2(20, 20));   // beside the window: he thinks better of it
        _client.Until(() => !UIFormManager.Instance.isShow<LordSkillDetailDlg2>());
        _client.Tap("Button_Temp");
        _client.Tap("Button_Point1");
        _client.Until(() => user.LORD.GetSkillPoint(0, user.Presets.m_CurSkillPresetNum) < points
            && ann.Skills[ann.SkillPreset].Count == 1);
        _client.Until(() => !UIFormManager.Instance.isShow<LordSkillDetailDlg2>());   // gives way to the skills that are open now
        _client.Tap("Button_Return");
        _client.Until(() => UIFormManager.Instance.isShow<LordInfoDlg>());

        _client.Tap("Button_Rename");
        _client.Run(0.5f);
        UIFormManager.Instance.FindUIForm<LordReNameDlg>()!.GetControl<TextInput>(LordReNameDlg.Components.Input_Name).Value = "Anne Bonny";
        _client.Tap("Button_UseItem");
        _client.Until(() => user.LORD.GetName() == "Anne Bonny" && !UIFormManager.Instance.isShow<LordReNameDlg>());
        Assert.Equal("Anne Bonny", _client.Text("Label_LordName"));
    }
}
