namespace GaleHarbour;

/// <summary>Takes the player to where a quest is done.</summary>
public abstract class IQuestHelper
{
    public abstract void Help();
    /// <summary>Whether the way begins in the port; who is at sea goes home first.</summary>
    protected virtual bool BeginsInPort => true;

    /// <summary>From wherever the player is. What pointed out another way does so no longer.</summary>
    public void Lead()
    {
        UIFormManager.Instance.FindUIForm<GuideArrowDlg>()?.Close();
        if (GameMain.IsFieldStage && BeginsInPort) PublicUIMethod.MoveToTerritory(Help);
        else Help();
    }

    public virtual void End() { }
    /// <summary>Whether a guide still fits what the player looks at.</summary>
    public virtual bool Valid(int value1, int value2, int value3) => false;

    protected static TerritoryController? Port => GameMain.IsTerritoryStage ? TerritoryController.Instance : null;
    protected static void Tell(string key) => PublicUIMethod.SetPopUpAlarmMsg(Text(key));
}
