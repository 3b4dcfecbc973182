using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The sets of equipment that the workshop can make, the simple ones first. Masterpieces take a master instead.</summary>
public sealed class EquipmentCombinationListDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Rename, Normal, Sprite_Normal_On, Sprite_Normal_Off, Legend, Sprite_Legend_On, Sprite_Legend_Off,
        Label_About, Grid_Item_Equipment,
    }

    Rows<NrCraftEquipmentSetInfo> _sets = null!;

    public override void BindUIControls()
    {
        _sets = BindList<GridItem_EquipmentCombinationListDlg, NrCraftEquipmentSetInfo>(Components.Grid_Item_Equipment);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Rename, () => UIFormManager.Instance.OpenUIForm<MainItemDlg>()?.SetState(MainItemDlg.STATE.EQUIPMENT));
        BindButton(Components.Normal, () => Show(eEQUIPMENT_SET_TYPE.NORMAL));
        BindButton(Components.Legend, () => Show(eEQUIPMENT_SET_TYPE.MASTER));
    }

    /// <summary>What was made last is shown at once, to be made again.</summary>
    public override void Open()
    {
        base.Open();
        var last = TableCraftEquipmentRecipeInfo.Instance.Get(Inventory.Instance.LastCraftEquipmentKind);
        var set = last == null ? null : TableCraftEquipmentSetInfo.Instance.Get(last._setKind);
        Show(set?.setType == (short)eEQUIPMENT_SET_TYPE.MASTER ? eEQUIPMENT_SET_TYPE.MASTER : eEQUIPMENT_SET_TYPE.NORMAL);
        if (set != null) EquipmentCombinationInfolDlg.Show(set, last!._ceKind);
    }

    public static void OpenAt(int piece)
    {
        Inventory.Instance.LastCraftEquipmentKind = piece;
        UIFormManager.Instance.OpenUIForm<EquipmentCombinationListDlg>();
    }

    void Show(eEQUIPMENT_SET_TYPE type)
    {
        var masters = type == eEQUIPMENT_SET_TYPE.MASTER;
        SetActive(Components.Sprite_Normal_On, !masters);
        SetActive(Components.Sprite_Normal_Off, masters);
        SetActive(Components.Sprite_Legend_On, masters);
        SetActive(Components.Sprite_Legend_Off, !masters);
        SetText(Components.Label_About, Text(masters ? "UI_MASTER_PIECE_ABOUT" : "UI_EQUIPMENT_SET_ABOUT"));
        var all = TableCraftEquipmentSetInfo.Instance;
        _sets.SetData(all.Keys.Cast<int>().Select(kind => all.Get(kind)!)
            .Where(set => set.setType == (short)type && (masters || set.level <= PublicMethod.GetMaxBuildLevelFromServerAge()))
            .OrderBy(set => set.level));
        if (_sets.LastOrDefault(set => set.IsOpen()) is { } best) _sets.ScrollIntoView(best);
    }
}

public sealed class GridItem_EquipmentCombinationListDlg : Row<NrCraftEquipmentSetInfo>
{
    public enum Components { Sprite_Equipment, Label_Title, Label_Explanation, Label_About }

    protected override void BindEvents() => BindTap(() => EquipmentCombinationInfolDlg.Show(Record));

    protected override void Show(NrCraftEquipmentSetInfo set)
    {
        SetSprite(Components.Sprite_Equipment, set.atlasName, set.setIconName);
        SetSpriteGray(Components.Sprite_Equipment, !set.IsOpen());
        SetText(Components.Label_Title, set.IsMasterpiece() ? string.Format(Text("UI_MASTER_PIECE_MASTER_LEVEL"), set.level)
            : PublicUIMethod.GetEquipmentLevelString(set.level, set.setType));
        SetTextColor(Components.Label_Title, set.IsOpen() ? Theme.Good : Theme.Bad);
        SetText(Components.Label_Explanation, Text(set.setName));
        SetText(Components.Label_About, Text(set.setInstruction));
    }
}
