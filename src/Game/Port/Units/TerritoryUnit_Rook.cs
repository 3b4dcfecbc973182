namespace GaleHarbour;

/// <summary>Rook Vannor, who leads into the story.</summary>
public sealed class TerritoryUnit_Rook : TerritoryResident<TerritoryUnit_Rook>
{
    const string Home = "SpawnPoint_Rook";

    protected override string Title => Text("UI_MAIN_POP_ROOKVANNOR");
    protected override string Front => "SpawnPoint_MyLord";

    public static void RefreshUnitInstance()
    {
        Begin(KIND_OBJ.T_RookVannor, Home);
        if (Instance is { } unit) PersonHeadupDlg.Over<HeadupDlg_Rook>(unit.Node);
    }

    public override void OnClick()
    {
        base.OnClick();
        if (User.Instance.isReadTuto_Intro != User.IntroStatus.PORTRAIT || WaitsForRampart) return;
        ShowName(true);
        if (PublicMethod.IsNormalServer() && !PublicMethod.CheckShipMateUnLock() && !TellsStory()) CurrentTrritoryUnit = null;
        else Focus();
    }

    /// <summary>Whether he tells his story yet. If not, he says so.</summary>
    bool TellsStory()
    {
        if (Territory.Instance.GetCastleLevel() >= TableStoryInfo.Instance.Get(StoryOrder.Id(1, 1))?.UnlockCastleLevel) return true;
        Movement.PlayTalk(2);
        UIFormManager.Instance.GetUIForm<Guide_BoxDlg>()?.Say(
            [(Guide_BoxDlg.Speaker.Rook, "STORYMODE_ROOKVANNOR_NOTREADY"),
                (Guide_BoxDlg.Speaker.System, "STORYMODE_ROOKVANNOR_NOTREADY_1")], () => { });
        return false;
    }
}
