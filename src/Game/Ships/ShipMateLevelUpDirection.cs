namespace GaleHarbour;

/// <summary>A navigator has gained a level.</summary>
/// <param name="newSkillLv">Of the skill that rose with it; 0 when none did.</param>
public sealed class ShipMateLevelUpDirection(ShipMate mate, long skillKind, int newSkillLv) : FormDirection<NavigatorLevelUp2Dlg>
{
    protected override void Fill(NavigatorLevelUp2Dlg form) => form.SetMateState(mate, skillKind, newSkillLv);
}
