namespace GaleHarbour;

/// <summary>The ships on which a skill's condition is tested, and those to which its effect goes.</summary>
public record struct SkillTarget(eBATTLE_CONDITION_TARGET condition_target, eBATTLE_TARGET_TYPE target_type);
