namespace GaleHarbour;

/// <summary>One level of a battle skill, with eight places for effects.</summary>
public sealed class NrSkillDetailInfo : ISetRow
{
    [Refers<TableSkillBaseInfo>] public int battle_skill_kind;
    public short skill_level;
    [TextKey] public string skill_Desc = "";
    public short cooltime;
    public List<SkillEffect> effect_list = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref battle_skill_kind).To(ref skill_level).To(ref skill_Desc).To(ref cooltime);
        for (var i = 0; i < EffectCount; i++)
        {
            var effect = new SkillEffect(battle_skill_kind);
            cells = cells.Text(out var condition).Text(out var value).Name(ref effect.effect).To(ref effect.effect_value)
                .To(ref effect.duration);
            // a place counts when both its condition and its effect have a name; NONE is one
            if (effect.effect == 0 || !Enum.TryParse(condition, out effect.skill_condition)) effect.clear();
            else (effect.condition_value, effect.condition_value2) = Condition(effect.skill_condition, value);
            effect_list.Add(effect);
        }
    }

    /// <summary>A condition about effects names one; the conditions with a rate have it behind a colon, or else always apply.</summary>
    static (int, int) Condition(eBATTLE_SKILL_CONDITION condition, string value)
    {
        const int Always = 10000;
        var parts = value.Split(TableConst.COLON);
        var named = condition is >= eBATTLE_SKILL_CONDITION.HAVE_EFFECT and <= eBATTLE_SKILL_CONDITION.HAVE_EFFECT_APPLY_RATE;
        return (value == "" ? 0 : named ? (int)Enum.Parse<eBATTLE_EFFECT>(parts[0])
            : int.Parse(parts[0]), parts.Length > 1 ? int.Parse(parts[1]) : Always);
    }

    public NrSkillDetailInfo Clone()
    {
        var copy = (NrSkillDetailInfo)MemberwiseClone();
        copy.effect_list = effect_list.ConvertAll(effect => effect.Clone());
        return copy;
    }
}
