namespace GaleHarbour;

/// <summary>The buffs of a player: their own, their guild's for them, and what others hold against their enemies.</summary>
public class BuffPredUserDefault : OwnerPredicator
{
    public long userID, guildID;

    public BuffPredUserDefault Option(long userID, long guildID, int situation)
    {
        this.userID = userID;
        this.guildID = guildID;
        this.situation = situation;
        return this;
    }

    protected override bool isOpen => userID == 0 && guildID == 0;

    protected override bool IsMeant(BuffTag tag, eBUFF_TARGET target) => (eBUFF_OWNERTYPE)tag.holderType switch
    {
        eBUFF_OWNERTYPE.USER => target == (tag.holderID == userID ? eBUFF_TARGET.OWNER : eBUFF_TARGET.ENEMY),
        eBUFF_OWNERTYPE.GUILD => target == eBUFF_TARGET.ENEMY || tag.holderID == guildID,
        _ => false,
    };
}
