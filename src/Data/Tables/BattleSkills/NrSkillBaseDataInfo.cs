/*
 * Holds what is common to all levels of a battle skill, while NrSkillDetailInfo holds what changes
 * with the level. SetData reads the fixed columns first and then one condition and target pair for
 * each effect.
 */
namespace GaleHarbour;

/// <summary>A battle skill: when it fires and on which ships.</summary>
public sealed class NrSkillBaseDataInfo : ISetRow
{
    public int battle_skill_kind;
    public string SkillName = "";
    [TextKey] public string SkillTextKey = "";
    public string IconName = "", AtlasName = "";
    public int max_level = 1;
    public eBATTLE_SKILL_TYPE skill_type;
    public eBATTLE_SITUATION situation;
    /// <summary>One for each of the skill's effects.</summary>
    public List<SkillTarget> battle_target_list = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref battle_skill_kind).To(ref SkillName).To(ref SkillTextKey).To(ref IconName).To(ref AtlasName)
            .To(ref max_level)
            .Name(ref skill_type).Name(ref situation);
        // The pairs are added in column order, so an index in battle_target_list is the number of
        // the effect's place.
        for (var i = 0; i < TargetCount; i++)
        {
            eBATTLE_CONDITION_TARGET condition = default;
            eBATTLE_TARGET_TYPE target = default;
            cells = cells.Name(ref condition).Name(ref target);
            battle_target_list.Add(new(condition, target));
        }
    }

    /// <summary>
    /// MemberwiseClone would share the list, so it gets its own. SkillTarget is a struct, so
    /// copying the list copies its entries too.
    /// </summary>
    public NrSkillBaseDataInfo Clone()
    {
        var copy = (NrSkillBaseDataInfo)MemberwiseClone();
        copy.battle_target_list = [.. battle_target_list];
        return copy;
    }
}
