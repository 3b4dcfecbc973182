namespace GaleHarbour;

/// <summary>Takes the player to where a quest is done.</summary>
public abstract class IQuestHelper
{
    public abstract void Help();
    public virtual void End() { }
    /// <summary>Whether a guide still fits what the player looks at.</summary>
    public virtual bool Valid(int value1, int value2, int value3) => false;

    protected static TerritoryController? Port => GameMain.IsTerritoryStage ? TerritoryController.Instance : null;
    protected static void Tell(string key) => PublicUIMethod.SetPopUpAlarmMsg(Text(key));
}
