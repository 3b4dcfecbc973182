using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Opening a locked building takes the screen from the player, and gives it back whatever the server says.</summary>
public sealed class UnlockTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Building _forge;
    readonly TerritoryBuildingController _building;

    public UnlockTests()
    {
        _client.EnterPort("ann");
        var ann = _client.Server.State.Players[0];
        _forge = ann.Buildings.Find(building => building.Kind == KIND_BUILD_FORGE)!;
        ann.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level =
            Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)!.i32Level = 5;
        _building = TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_FORGE)!;
        TerritoryController.Instance!.CheckBuildingUnlockReady();
        _client.Run(1);
        Assert.Equal(BuildStatus.ReadyToUnlock, _forge.Status);
        _building.Focus();
        _client.Until(() => Menu is { Visible: true });
        _client.Run(1);
    }

    public void Dispose() => _client.Dispose();

    static MainBuildSelectDlg? Menu => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>();
    static bool HasScreen => UIFormManager.Instance.FindUIForm<MainTopDlg>() is { Visible: true }
        && UIFormManager.Instance.FindUIForm<InputBlockDlg2>() is not { Visible: true, Closing: false }
        && !GameCameraController.Instance!.LockBuildingOpen;

    [Fact]
    public void A_tap_opens_it_with_a_ceremony()
    {
        _client.Tap("Button_02");
        _client.Run(0.5f);
        Assert.False(HasScreen);
        _client.Until(() => UIFormManager.Instance.FindUIForm<OpenBuildingDlg>() is { Visible: true });
        _client.Run(2);
        _client.Tap("Sheet");
        _client.Run(1);
        Assert.True(HasScreen);
        Assert.Equal((BuildStatus.Normal, false), (_forge.Status, _building.IsBuildingLock()));
        _building.Focus();
        _client.Until(() => Menu is { Visible: true });
        _client.Run(1);
        Assert.Equal("Upgrade", _client.Text("Label_02"));
    }

    [Fact]
    public void It_dozes_from_then_on_until_work_begins()
    {
        QuestManager.Instance.NormalQuestList.Add(QuestCompleteType.REWARDED,
            new Quest(TableQuestInfo.Instance.Get(TableConstData.Instance.CONST_BUILDING_SLEEP_OPEN_QUEST)!));
        _client.Tap("Button_02");
        _client.Until(() => Dozes());
        _building.SetWorking(new() { IDX = 99, COMMANDTYPE = (byte)GameDefine.eCOMMAND_TYPE.FORGE_TYPE, COMPLETETIME = LocalServer.Now + 60 });
        Assert.False(Dozes());

        bool Dozes() => _building.Model!.Find(nameof(KIND_OBJ.FX_Territory_BuildSleep)) != null;
    }

    [Theory, InlineData(false, 1), InlineData(true, 6)]
    public void A_refusal_or_silence_gives_the_screen_back(bool silent, float seconds)
    {
        _client.Server.Faults[ePACKET_ID.GS_BUILDING_UNLOCK_REQ] = new(Result: R_FAIL_BUILD_CONDITION, Drop: silent);
        _client.Tap("Button_02");
        _client.Run(seconds);
        Assert.True(HasScreen);
        Assert.True(_building.IsBuildingLock());
        _client.Server.Faults[ePACKET_ID.GS_BUILDING_UNLOCK_REQ] = Fault.None;
        _building.Unlock();
        _client.Run(1);
        Assert.False(_building.IsBuildingLock());
    }

    [Fact]
    public void A_house_that_was_opened_while_the_connection_was_lost_has_its_ceremony_afterwards()
    {
        _client.Server.Cut();
        _forge.Status = BuildStatus.Normal;
        _client.Until(() => UIFormManager.Instance.FindUIForm<OpenBuildingDlg>() is { Visible: true });
        Assert.False(_building.IsBuildingLock());
    }

    [Fact]
    public void A_quest_for_a_house_waits_until_it_is_open()
    {
        const int WiseHeads = 1109;
        var ann = _client.Server.State.Players[0];
        var society = ann.Buildings.Find(building => building.Kind == KIND_BUILD_ROYALSOCIETY)!;
        society.Status = BuildStatus.Locked;
        ann.QuestsDone.Remove(WiseHeads);
        foreach (var (house, done) in ((Building, long)[])[(_forge, 0), (society, 0), (society, 1)])
        {
            SendBytes(b => b.GS_BUILDING_UNLOCK_REQ(house.Kind, house.Plate));
            _client.Run(0.5f);
            Assert.Equal(done, ann.Quests[WiseHeads]);
        }
    }

    [Fact]
    public void Leaving_the_port_ends_the_ceremony()
    {
        _client.Tap("Button_02");
        _client.Run(1);
        GameMain.Instance.ChangeStage(typeof(FieldStage));
        _client.Run(2);
        Assert.False(GameMain.IsTerritoryStage);
        Assert.True(HasScreen);
    }
}
