/*
 * Narrows the player's buffs to one line by calculation type, content lists, situation and target,
 * then leaves the rest to OwnerPredicator, which calls IsMeant. Set info after Option or give both
 * the same situation, since a buff bound to a situation must match both.
 */
namespace GaleHarbour;

/// <summary>The player's buffs that a line of the lord's overview shows.</summary>
public sealed class BuffPredUserToShowStat : BuffPredUserDefault
{
    NrLordSkillStatusUIDataInfo? _info;

    /// <summary>Whether the lists of contents decide; the exceptions go before the targets.</summary>
    public bool preCondition;
    public List<int>? targetContents, exceptContents;
    public int displayCalcType;

    /// <summary>The line; it sets the situation.</summary>
    public NrLordSkillStatusUIDataInfo? info
    {
        get => _info;
        set => (_info, situation) = (value, value?.SituationType ?? 0);
    }

    protected override bool OnPredicate(int kind, BuffTag tag, BuffUnit unit)
    {
        if (displayCalcType != 0 && unit.calcType != displayCalcType) return false;
        // With exceptContents set, targetContents is not read; with both null every content
        // passes.
        if (preCondition && (exceptContents != null ? exceptContents.Contains(tag.contentStyle)
            : targetContents?.Contains(tag.contentStyle) == false)) return false;
        // Unlike the base check, a buff without a property fails, and its state must equal the
        // line's exactly. Either both aim at enemies or neither does.
        return _info != null && unit.property is { } property && property.state == _info.SituationType
            && property.buffTarget == (int)eBUFF_TARGET.ENEMY == (_info.TargetType == (int)eBUFF_TARGET.ENEMY)
            && base.OnPredicate(kind, tag, unit);
    }

    protected override bool IsMeant(BuffTag tag, eBUFF_TARGET target) => (eBUFF_OWNERTYPE)tag.holderType switch
    {
        eBUFF_OWNERTYPE.GUILD when tag.holderID == guildID => target == eBUFF_TARGET.ALLIENCE || target == Expected,
        eBUFF_OWNERTYPE.USER when tag.holderID == userID => target == Expected,
        eBUFF_OWNERTYPE.GUILD or eBUFF_OWNERTYPE.USER => target == eBUFF_TARGET.ENEMY,
        _ => false,
    };

    eBUFF_TARGET Expected => (eBUFF_TARGET)(_info?.TargetType ?? 0);
}
