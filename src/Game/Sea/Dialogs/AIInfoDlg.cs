namespace GaleHarbour;

/// <summary>For those who run the game: what moves a lord whom the server plays, and what he is about to do.</summary>
public sealed class AIInfoDlg : UIForm
{
    public enum Components { Label_Title, Button_X, Back_Collider, Grid_InfoList }

    const int MostRows = 12;

    /// <summary>Where each number stands in the answer, in the order in which they are shown.</summary>
    static readonly (bool OfAlliance, int At, string What)[] _rows =
    [
        (true, 0, "Alliance: peace"), (true, 1, "Alliance: anger"), (true, 2, "Alliance: fear"),
        (true, 13, "Alliance: rally against the target"),
        (true, 16, "Alliance: all against a neighbour"), (true, 17, "Alliance: each against his own target"),
        (false, 0, "Peace"), (false, 1, "Anger"), (false, 2, "Fear"),
        (false, 4, "Gather bread"), (false, 5, "Gather wood"), (false, 6, "Gather iron"), (false, 7, "Gather silver"),
        (false, 8, "Scout a place nearby"), (false, 9, "Scout a neighbour"), (false, 10, "Attack a monster nearby"),
        (false, 11, "Attack a neighbour"), (false, 12, "Attack the target"), (false, 13, "Rally against the target"),
        (false, 14, "Join a rally"),
        (false, 16, "All against a neighbour"), (false, 17, "Each against his own target"), (false, 18, "Call all fleets home"),
    ];

    Rows<GridItem_AIInfo.Info> _infos = null!;

    public static bool MayLookAt(FieldObjBuilder isle) => isle.IsEmpireNPC && User.Instance.MasterLevel >= GameDefine.CMD_MASTERLEVEL;

    public static void OpenFor(FieldObjBuilder isle) => Ask(b => b.GS_AIINFO_REQ(isle.x, isle.y), ack =>
    {
        if (UIFormManager.Instance.OpenUIForm<AIInfoDlg>() is not { } dialog) return;
        long[] own = [.. ack.Values], allies = [.. ack.ValuesGuild];
        dialog.SetText(Components.Label_Title, Text("UI_LORD_DETAIL_INFO"));
        dialog._infos.SetFitting(_rows.Select(row =>
            new GridItem_AIInfo.Info(row.What, (row.OfAlliance ? allies : own).ElementAtOrDefault(row.At))), MostRows);
    });

    public override void BindUIControls() => _infos = BindList<GridItem_AIInfo, GridItem_AIInfo.Info>(Components.Grid_InfoList);
}
