namespace GaleHarbour;

/// <summary>Takes the player to the sea map.</summary>
public class ToFieldIndicator : IQuestHelper
{
    protected override bool BeginsInPort => false;

    public override void Help()
    {
        if (!GameMain.IsFieldStage) UIFormManager.Instance.FindUIForm<MainBottomDlg>()?.gotoField();
    }
}
