namespace GaleHarbour;

/// <summary>The sets of equipment that the workshop can make, the simple ones first.</summary>
public sealed class EquipmentCombinationListDlg : UIForm
{
    public enum Components { Button_Return, Grid_Item_Equipment }

    Rows<GridItem_EquipmentCombinationListDlgInfo> _sets = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _sets = BindList<GridItem_EquipmentCombinationListDlg, GridItem_EquipmentCombinationListDlgInfo>(Components.Grid_Item_Equipment);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Return);

    public override void Open()
    {
        base.Open();
        _sets.SetData([.. TableCraftEquipmentSetInfo.Instance.Keys.Cast<int>().Select(kind => TableCraftEquipmentSetInfo.Instance.Get(kind)!)
            .Where(set => set.level <= PublicMethod.GetMaxBuildLevelFromServerAge()).OrderBy(set => set.level)
            .Select(set => new GridItem_EquipmentCombinationListDlgInfo(set))]);
    }
}

public sealed class GridItem_EquipmentCombinationListDlgInfo(NrCraftEquipmentSetInfo set)
{
    public readonly NrCraftEquipmentSetInfo Set = set;
}

public sealed class GridItem_EquipmentCombinationListDlg : Row<GridItem_EquipmentCombinationListDlgInfo>
{
    public enum Components { Sprite_Equipment, Label_Title, Label_Explanation, Label_About }

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindTap(() =>
        UIFormManager.Instance.OpenUIForm<EquipmentCombinationInfolDlg>()?.SetEquipSetGroupInfo(Record.Set));

    protected override void Show(GridItem_EquipmentCombinationListDlgInfo info)
    {
        var set = info.Set;
        SetSprite(Components.Sprite_Equipment, set.atlasName, set.setIconName);
        SetText(Components.Label_Title, PublicUIMethod.GetEquipmentLevelString(set.level, set.setType));
        SetTextColor(Components.Label_Title, set.level > Territory.Instance.GetBuildLevelFromKind(GameDefine.KIND_BUILD_WORKSHOP)
            ? Theme.Bad : Theme.Good);
        SetText(Components.Label_Explanation, Text(set.setName));
        SetText(Components.Label_About, Text(set.setInstruction));
    }
}
