namespace GaleHarbour;

/// <summary>The gunfire of a battle to read, turn by turn: which ship has fired at whom, and what it cost.</summary>
public sealed class BattleReplaySeaFireLogDlg : UIForm
{
    public enum Components { Back_Collider, Button_Close, Grid_SeaFireLog, Button_Confirm }

    Rows<SeaFireLog.Act> _acts = null!;

    public override void BindUIControls() => _acts = BindList<GridItem_BattleSeaFireLog, SeaFireLog.Act>(Components.Grid_SeaFireLog);

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    /// <summary>Of a battle that has been fought long ago: it is fought again, and ends as it did.</summary>
    public static void OpenFor(GS_MAIL_BATTLE_REPORT report)
    {
        var battle = new Battle(report, User.Instance.UID);
        if (battle.Next == BattlePhase.SeaFire && battle.Run() is SeaFireRecord { Steps.Count: > 0 } fire) OpenFor(fire, battle.attackMe);
        else PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BATTLE_LOG_NONE"));
    }

    internal static void OpenFor(SeaFireRecord fire, bool oursAttack) =>
        UIFormManager.Instance.OpenUIForm<BattleReplaySeaFireLogDlg>()?._acts.SetData(new SeaFireLog(fire, oursAttack).Acts);
}
