namespace GaleHarbour;

/// <summary>The head-up of buildings that have nothing of their own to show.</summary>
public sealed class TerritoryBuildingHeadupDlg : BuildingHeadupDlg
{
    protected override eCOMMAND_TYPE[] Builds =>
        [eCOMMAND_TYPE.BUILD_TYPE, eCOMMAND_TYPE.EXTEND_TYPE, eCOMMAND_TYPE.FORGE_TYPE, eCOMMAND_TYPE.CANNON_TYPE, eCOMMAND_TYPE.CRAFT_EQUIPMENT, eCOMMAND_TYPE.CRAFT_ITEM, eCOMMAND_TYPE.BUILDING_REPAIR_TYPE];
    protected override eCOMMAND_TYPE[] Works => [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, eCOMMAND_TYPE.ARMY_TYPE, eCOMMAND_TYPE.ARMY_TIERUP_TYPE];
    protected override eCOMMAND_TYPE[] Helped => [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE];
}
