namespace GaleHarbour;

/// <summary>A skill of the lord; its levels are bought with skill points.</summary>
public sealed class LordSkillNode(IStock stock) : INode(stock)
{
    /// <summary>Where its points lie; the schools are counted from 1.</summary>
    public int PointCategory => STOCK._category - 1;

    /// <summary>Spends points on it, one for each level. The tree changes with the answer.</summary>
    public void UpgradeSkill(int skillPointCnt, int presetnum) => Ask(b => b.GS_LORD_SKILLUPGRADE_REQ(
        SkillCategory: (byte)PointCategory, SkillKind: STOCK._kind, SkillPointCnt: (short)skillPointCnt, SkillPresetNum: (byte)presetnum));
}
