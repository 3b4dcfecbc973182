namespace GaleHarbour;

/// <summary>The buffs of those aboard a ship: what all troops of their lord have, and what their navigator gives them.</summary>
public sealed class BuffPredCrew(long ship) : BuffPredUserDefault
{
    protected override bool IsMeant(BuffTag tag, eBUFF_TARGET target) => tag.holderType == (int)eBUFF_OWNERTYPE.SHIP
        ? target == eBUFF_TARGET.OWNER && tag.holderID == ship
        : base.IsMeant(tag, target);
}
