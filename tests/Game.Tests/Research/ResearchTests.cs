using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>The royal society, from its fields to a research that is done.</summary>
public sealed class ResearchTests : IDisposable
{
    const int Nets = 401, Charts = 404, Sabres = 601;

    readonly TestClient _client = new();
    readonly Server.Player _ann;

    public ResearchTests()
    {
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        Raise(KIND_BUILD_ROYALSOCIETY, 5);
    }

    void Raise(int house, short level) => _ann.Buildings.Find(building => building.Kind == house)!.Level =
        Territory.Instance.GetBuildInfo(house)!.i32Level = level;

    public void Dispose() => _client.Dispose();

    static bool Shows<T>() where T : UIForm => UIFormManager.Instance.isShow<T>();
    static double Gathering => BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.SPEED_COLLECT_ISLE);

    void TapNode(int kind)
    {
        MainRoyalTreeDlg.Skill_Click(UIFormManager.Instance.FindUIForm<MainRoyalTreeDlg>()!.FindSkillNodeObject(kind)!.Get<COM_Node>()!);
        _client.Run(1);
    }

    [Fact]
    public void A_research_is_chosen_runs_and_gives_its_buff()
    {
        var before = Gathering;
        UIFormManager.Instance.OpenUIForm<RoyalSocietyDlg>();
        _client.Tap("Button_Page");
        _client.Run(1);
        TapNode(Nets);
        Assert.Equal(("0%", "3%"), (_client.Text("Label_Next_Level_01"), _client.Text("Label_Next_Level_01_1")));
        _client.Tap("Button_Upgrade");
        _client.Run(1);
        Assert.False(Shows<MainRoyalDetailDlg>() || Shows<MainRoyalTreeDlg>() || Shows<RoyalSocietyDlg>());

        MainRoyalTreeDlg.OpenTreeDlg(NrRoyalSocietyUIDataInfo.Group.REIGN);
        _client.Run(1);
        TapNode(Nets);
        Assert.True(Shows<MainRoyalDetailWorkDlg>());
        _client.Until(() => !Shows<MainRoyalDetailWorkDlg>(), 60);
        Assert.Equal(1, _ann.Research[Nets]);
        Assert.Equal(before + 0.03, Gathering, 5);
    }

    [Fact]
    public void What_is_missing_closes_the_way_and_leads_to_it()
    {
        MainRoyalTreeDlg.OpenTreeDlg(NrRoyalSocietyUIDataInfo.Group.REIGN);
        _client.Run(1);
        TapNode(Charts);
        Assert.False(_client.In(() => Node.FindActive("Button_Upgrade") != null));
        _client.Tap("Button_Lack");   // one of the two that it grows from
        _client.Run(1);
        var gold = _ann.Gold;
        _client.Tap("Button_Imm");
        _client.Run(2);
        Assert.Equal(("3%", 1), (_client.Text("Label_Next_Level_01"), Assert.Single(_ann.Research).Value));
        Assert.True(_ann.Gold < gold);
    }

    [Fact]
    public void Packs_from_the_bag_pay_for_what_is_short()
    {
        _ann.Bread = 0;
        User.Instance.assets.Set(0, _ann.Wood, _ann.Silver);
        MainRoyalTreeDlg.OpenTreeDlg(NrRoyalSocietyUIDataInfo.Group.REIGN);
        _client.Run(1);
        TapNode(Nets);
        _client.Tap("Button_Upgrade");
        _client.Tap("Button_Yes");
        _client.Until(() => User.Instance.rsSkillTree.GetWorkSkill() is { Kind: Nets }, 5);
        Assert.False(Shows<MainRoyalDetailDlg>());
    }

    [Fact]
    public void In_one_field_the_scholars_hurry_this_week()
    {
        var field = Enum.GetValues<NrRoyalSocietyUIDataInfo.Group>()
            .Single(group => group != 0 && User.Instance.Discounts.ResearchDiscountValue((int)group) > 0);
        MainRoyalTreeDlg.OpenTreeDlg(field);
        _client.Run(1);
        var first = UIFormManager.Instance.FindUIForm<MainRoyalTreeDlg>()!.GetFirstItem()!.Get<COM_Node>()!;
        var seconds = first.Research.Now!._reqTime * 0.8f;
        MainRoyalTreeDlg.Skill_Click(first);
        _client.Run(1);
        Assert.Equal(("-20%", $"{TimeSpan.FromSeconds((int)seconds):c}"),
            (_client.Text("Label_Reserch_Percent"), _client.Text("Label_Time")));
        _client.Tap("Button_Upgrade");
        _client.Run(seconds + 1);
        Assert.Single(_ann.Research);
    }

    [Fact]
    public void Who_knows_all_else_has_the_high_fields_to_study_and_reads_what_was_found_there()
    {
        double Attack() => BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK);

        Raise(KIND_BUILD_CASTLE, 40);
        Raise(KIND_BUILD_ROYALSOCIETY, 40);
        foreach (var row in TableRoyalSocietyUIInfo.Instance.GetAll().Values.Where(row => row._group < NrRoyalSocietyUIDataInfo.Group.TROOP2))
            User.Instance.rsSkillTree.AddSkill(row._kind,
                _ann.Research[row._kind] = TableRoyalSocietyInfo.Instance.GetMaxLevel(row._kind));
        User.Instance.rsSkillTree.AddSkill(Sabres, _ann.Research[Sabres] = 9);
        User.Instance.rsSkillTree.RefreshTable();
        User.Instance.assets.Set(_ann.Bread = 5_000_000, _ann.Wood = 5_000_000, _ann.Silver = 1_000_000, _ann.Gold = 5000);
        var before = Attack();

        UIFormManager.Instance.OpenUIForm<RoyalSocietyDlg>();
        _client.Tap("Button_Page");
        _client.Run(1);
        TapNode(Sabres);
        _client.Tap("Button_Imm");
        _client.Run(2);
        Grown(0.005);

        MailboxDlg.Open(eMAIL_CATEGORY.NOTICE, _ann.Mails![^1].Id);
        _client.Tap("Button_Right_00");
        _client.Until(Shows<PermanentBuffDlg>);
        Assert.Equal("1% in all. The scholars go on looking.", _client.Text("Label_Coment"));
        Grown(0.015);

        void Grown(double by)   // on both sides
        {
            Assert.Equal(before + by, Attack(), 5);
            Assert.Equal(before + by, _client.Server.Sessions[0].At<Server.StrengthDesk>().Buffed(1, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK), 5);
        }
    }

    [Fact]
    public void Who_has_learned_all_about_fleets_is_shown_what_else_allows_more()
    {
        TableRoyalSocietyInfo.Instance.GetRsKindByStatKind((int)eBUFF_STAT_KIND.AMOUNT_MAXFLEETS, out var steps);
        foreach (var (kind, level) in steps.Values) User.Instance.rsSkillTree.AddSkill(kind, level);
        MessageBoxDlg.Open_LackFleet();
        _client.Until(() => UIFormManager.Instance.isShow<AddSlotGuideDlg>());
    }
}
