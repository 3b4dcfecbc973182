using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class WelcomeTests
{
    [Fact]
    public void Who_comes_back_after_weeks_finds_a_present_once()
    {
        const int Chest = 1900;
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(1);
        Assert.False(ReturnUserEventDlg.IsOffered);
        var ann = client.Server.State.Players[0];
        var chests = ann.Items.GetValueOrDefault(Chest);
        PublicMethod.RestartGame();
        ann.SeenAt -= 20 * 86400;
        client.Until(() => GameMain.IsTerritoryStage && GameFramework.Instance.FindLoginDlg() == null && User.Instance.m_returnAccount, 60);
        client.Run(1);

        UIFormManager.Instance.OpenUIForm<ReturnUserEventDlg>();
        client.Run(0.5f);
        Assert.Contains(" 6 d 23:", client.Text("Label_Time"));
        Assert.Equal("Take it", client.Text("Label_Confirm"));
        client.Tap("Button_Confirm");
        client.Until(() => !ReturnUserEventDlg.IsOffered);
        Assert.True(Inventory.Instance.GetItemNum(Chest) > chests);
        client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
    }

    [Fact]
    public void A_discount_for_good_is_told_in_percent()
    {
        using var client = new TestClient(null, ownTables: true);
        client.EnterPort("ann");
        client.Run(1);
        var off = TableBuffElemInfo.Instance.Keys.Cast<uint>().Select(key => TableBuffElemInfo.Instance.Get(key)!)
            .First(elem => elem.isMultiplier && TableStatDefineInfo.Instance.Get(elem) != null
                && Math.Abs(TableBuffElemInfo.Instance.MakeQuantity(elem, 1, true)) >= 100);
        off.calcType = (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT;
        var percent = Math.Abs(TableBuffElemInfo.Instance.MakeQuantity(off, 1, true)) / 100;
        EventDirectionQueueManager.Instance.Add(new EndlessBuffDirection(
            new NrEndlessSkillDataInfo
            {
                lsLevel = 1, buffElems = [off], strBuffName = "UI_COMMON_NOTICE", strEffectText = "NOTICE_EQUIPMENT_PRESETS",
            }));
        client.Until(() => UIFormManager.Instance.isShow<PermanentBuffDlg>());
        Assert.Contains($" {percent:0.#}", client.Text("Label_Coment"));
    }
}
