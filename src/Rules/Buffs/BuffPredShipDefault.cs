/*
 * Judges a buff by the pair of its table's holder and its target, once OwnerPredicator has passed
 * its situation. Subclasses change only how another user's buffs are seen, through OfOtherUser.
 */
namespace GaleHarbour;

/// <summary>The buffs of a ship: its own, its owner's, and what the guild gives to allies.</summary>
public class BuffPredShipDefault : OwnerPredicator
{
    public long shipID, userID, guildID;

    public BuffPredShipDefault Option(long shipID, long userID, long guildID, int situation)
    {
        this.shipID = shipID;
        this.userID = userID;
        this.guildID = guildID;
        this.situation = situation;
        return this;
    }

    /// <summary>
    /// The ship is not asked here: with user and guild both 0, a shipID alone narrows nothing.
    /// </summary>
    protected override bool isOpen => userID == 0 && guildID == 0;

    protected override bool IsMeant(BuffTag tag, eBUFF_TARGET target) => (eBUFF_OWNERTYPE)tag.holderType switch
    {
        eBUFF_OWNERTYPE.SHIP => target == eBUFF_TARGET.OWNER && tag.holderID == shipID,
        eBUFF_OWNERTYPE.USER => target == (tag.holderID == userID ? eBUFF_TARGET.OWNER : OfOtherUser(tag)),
        eBUFF_OWNERTYPE.GUILD => target == (tag.holderID == guildID ? eBUFF_TARGET.ALLIENCE : eBUFF_TARGET.ENEMY),
        _ => false,
    };

    /// <summary>
    /// The target that a buff of a user other than userID must have to count.
    /// </summary>
    protected virtual eBUFF_TARGET OfOtherUser(BuffTag tag) => eBUFF_TARGET.ENEMY;
}
