namespace GaleHarbour;

/// <summary>All that the equipment of a lord gives: its options added up, and the bonus of the set, or what a set would need.</summary>
public sealed class EquipmentTierInfoDlg3 : UIForm
{
    public enum Components { Back_Collider, Button_Substitute, Label_Title, Grid_Option, Grid_SetEffect,
        Label_NoSetMidTitle, Label_NoSetBuff }

    const int MostOptions = 8;

    Rows<EquipmentSets.Bonus> _options = null!, _set = null!;

    public override void BindUIControls()
    {
        _options = BindList<GridItem_EquipmentTierInfoDlg2, EquipmentSets.Bonus>(Components.Grid_Option);
        _set = BindList<GridItem_EquipmentTierInfoDlg2, EquipmentSets.Bonus>(Components.Grid_SetEffect);
    }

    /// <param name="preset">The set that is asked about; 0 for what he wears.</param>
    public static void ShowSet(byte preset)
    {
        var pieces = Inventory.Instance.GetEquipments().FindAll(piece =>
            preset != 0 ? piece._presetNum == preset : piece._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP);
        if (pieces.Count == 0) Refuse("UI_TEXT_NONE_EQUIP");
        else UIFormManager.Instance.OpenUIForm<EquipmentTierInfoDlg3>()?.Show(pieces, preset);
    }

    void Show(List<EQUIPMENT_INFO> pieces, byte preset)
    {
        int kind, tier;
        var isFull = preset != 0 ? PublicMethod.CheckValidSetBuffTier_Preset(preset, out kind, out tier)
            : PublicMethod.CheckValidSetBuffTier(out kind, out tier);
        _options.SetFitting(EquipmentSets.Sum(pieces), MostOptions);
        var set = isFull ? TableCraftEquipmentSetInfo.Instance.Get(kind) : null;
        SetText(Components.Label_Title, set?.Title() ?? Text("UI_NO_TIER_BONUS"));
        _set.View.Node.On = set != null;
        SetActive(Components.Label_NoSetMidTitle, set == null);
        SetActive(Components.Label_NoSetBuff, set == null);
        if (set != null) _set.SetFitting(set.Bonuses(tier).Where(line => line.IsOwn), MostOptions);
        else SetText(Components.Label_NoSetBuff, Set_EquipCoditionString());
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>What makes a set, each line in the colour of how things stand.</summary>
    public static string Set_EquipCoditionString()
    {
        var bag = Inventory.Instance;
        (string Key, bool Met)[] needs =
        [
            ("UI_TEXT_SET_CONDITION_EQUIPMENT", bag.CntAllEquips() == LordInfoDlg.Slots),
            ("UI_TEXT_SET_CONDITION_SAME_LEVEL", bag.IsEquipSameLevel()),
            ("UI_TEXT_SET_CONDITION_SAME_TIER", bag.IsEquipSameSet()), ("UI_TEXT_SET_CONDITION_OVER_TIER3", bag.MinimumEquipTier() > 2),
        ];
        return string.Join('\n', needs.Select(need => PublicUIMethod.GetWUIColorString(Text(need.Key), need.Met ? Theme.Good : Theme.Bad)));
    }
}
