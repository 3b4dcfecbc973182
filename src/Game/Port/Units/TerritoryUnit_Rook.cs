namespace GaleHarbour;

/// <summary>Rook Vannor, who leads into the story.</summary>
public sealed class TerritoryUnit_Rook : TerritoryResident<TerritoryUnit_Rook>
{
    const string Home = "SpawnPoint_Rook";
    const int StoryTutorial = 2000;

    protected override string Title => Text("UI_MAIN_POP_ROOKVANNOR");
    protected override string Front => "SpawnPoint_MyLord";
    protected override (float, float) Pause => (1, 4);

    public static void RefreshUnitInstance() => Begin(KIND_OBJ.T_RookVannor, Home);

    public override void OnClick()
    {
        base.OnClick();
        if (User.Instance.isReadTuto_Intro != User.IntroStatus.PORTRAIT) return;
        ShowName(true);
        if (!TutorialManager.Instance.HasClearTutorial(StoryTutorial))
        {
            CurrentTrritoryUnit = null;
            Movement.PlayTalk(2);
            PublicUIMethod.SetPopUpAlarmMsg(Text("STORYMODE_ROOKVANNOR_NOTREADY"));
            return;
        }
        Focus();
    }
}
