namespace GaleHarbour;

/// <summary>The player's own equipment in the hands of raiders: who has it, where they live, and what they want for it.</summary>
public sealed class EquipmentLootDlg : EquipmentBootyDlg
{
    protected override IEnumerable<PLUNDER_EQUIP_INFO> Mine =>
        Territory.Instance.Plunder.WorkPlunderEquipDic.Values.Where(piece => piece.VALUE1 == User.Instance.UID);
    protected override string About => "UI_LOOT_HELP";
}
