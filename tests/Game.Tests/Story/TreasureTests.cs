using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class TreasureTests
{
    [Fact]
    public void Whatever_a_set_s_skill_does_is_told_with_its_number()
    {
        const int Highest = 14;
        using var client = new TestClient();
        Assert.All(TableTreasureCollectionInfo.Instance.Get().Values,
            set => Assert.Equal(set.SkillComment(Highest).Distinct().Count(), set.SkillValueWithMeasure(Highest).Count));
    }

    [Fact]
    public void Pieces_go_into_their_treasures_and_a_full_set_gives_its_skill()
    {
        const int LastSet = 5, First = 200021, PieceOfFirst = 100211, Skill = 500;
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var ann = client.Server.State.Players[0];
        for (var i = 0; i < 5; i++) ann.Items[PieceOfFirst + i * 10] = 1;
        SnapshotTests.Enter(client, again: true);
        client.Run(2);
        client.Server.Sessions[^1].SendItem(PieceOfFirst + 10);
        ann.Items[PieceOfFirst + 10]++;
        client.Server.Sessions[^1].SendItem(PieceOfFirst + 10);
        client.Run(1);
        Assert.EndsWith(": +1", client.Text("PopUpAlarmDlg"));
        Assert.Equal(ActiveSkill.ACTIVE_SKILL_STATE.LOCK, ActiveSkillManager.Instance.Get(Skill)!.State());

        UIFormManager.Instance.OpenUIForm<TreasureBookListDlg>();
        client.Run(1);
        var set = Node.FindActive("TreasureBookListDlg")!.AllBelow<GridItem_TreasureSet>().First(row => row.Record.Kind == LastSet);
        Assert.True(set.Node.Find("Sprite_New")!.On);
        client.Tap(set.Node);
        client.Run(3);
        Assert.Equal("1", Page(LastSet).Treasures.First().Node.Find("Label_Level")!.Get<Label>()!.ProcessedText);
        Assert.Equal((10, false), (ann.Items[First], ann.Items.ContainsKey(PieceOfFirst)));
        Assert.Equal(6, ann.Deeds[(int)GameDefine.eEVENTCONDITION_TYPE.ACQUIRE_TREASURE]);   // quests ask for pieces, not for treasures
        var middle = new Vector2(Display.Width, Display.Height) / 2;
        client.Drag(middle - new Vector2(200, 0), middle + new Vector2(200, 0));   // the page before
        client.Run(1);
        Assert.Equal($"{LastSet - 1}/{LastSet}", client.Text("Label_Page"));
        client.Tap(Node.FindActive("TreasureBookPageDlg")!.Find("Button_Return")!);
        client.Run(1);

        var treasure = TableTreasureInfo.Instance.Get(First)!;
        var stat = TableBuffElemInfo.Instance.Get((uint)treasure.treasureBuffKinds[0])!.statKinds[0];
        Assert.NotEqual(100, BuffAssistant.GetTotalOnUser(100, (eBUFF_STAT_KIND)stat));   // it does what its page says

        client.Tap(set.Node.Find("Button_Skill")!);
        client.Tap("Button_Upgrade");
        client.Run(1);
        var skill = ActiveSkillManager.Instance.Get(Skill)!;
        var row = TableTreasureCollectionInfo.Instance.GetFromSkillKind(Skill)!;
        Assert.Equal((ActiveSkill.ACTIVE_SKILL_STATE.ONACTIVE, row.SkillDuration, row.CooldownTime),
            (skill.State(), skill.ExpireTime - skill.StartTime, skill.CooldownTime));
        Assert.Empty(StrengthTests.Misjudged(client.Server, ann));

        static GridItem_TreasureBookPage Page(int set) => Node.FindActive("TreasureBookPageDlg")!.AllBelow<GridItem_TreasureBookPage>()
            .First(page => page.Record.Kind == set);
    }
}
