namespace GaleHarbour;

/// <summary>Something that must be met before a skill can be learned.</summary>
public abstract class ICondition(ICondition.Condition condition)
{
    /// <summary>In the order in which a list of requirements shows them.</summary>
    public enum Condition
    {
        None,
        IsLearningParentSkill = 1, Bread_More = 2, Wood_More = 3, Iron_More = 4, Silver_More = 5,
        Building_Level_More = 6, Point_More = 7, IsLearningParentSkill_And = 8, Item_More = 9,
    }

    public Condition CONDITION => condition;

    public abstract bool IsPossible();

    /// <summary>The amount asked for, after the player's buffs.</summary>
    public virtual long buffedValue => 0;
}
