namespace GaleHarbour;

/// <summary>What a master gives at each of his levels. Levels that give the same stand together.</summary>
public sealed class MasterLvDetailDlg : UIForm
{
    public enum Components { Label_Title, Button_Exit, Grid_BuffLv }

    Rows<GridItem_MasterDetail.Section> _levels = null!;

    public override void BindUIControls()
    {
        _levels = BindList<GridItem_MasterDetail, GridItem_MasterDetail.Section>(Components.Grid_BuffLv);
    }

    public static void OpenWithMasterKind(int masterKind)
    {
        if (TableMasterInfo.Instance.Get(masterKind, 0) is not { } row
            || UIFormManager.Instance.OpenUIForm<MasterLvDetailDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Title, Text(row.MasterName));
        List<GridItem_MasterDetail.Section> sections = [];
        for (short level = 1; level <= TableMasterInfo.Instance.GetMaxLevel(masterKind); level++)
        {
            var gives = MasterLevelBuffs.Of(masterKind, level);
            if (sections is [.., var last] && last.Gives == gives) sections[^1] = last with { To = level };
            else sections.Add(new(masterKind, level, level, gives));
        }
        dialog._levels.SetData(sections);
        if (sections.Find(section => section.IsReached) is { } now) dialog._levels.ScrollIntoView(now);
    }
}
