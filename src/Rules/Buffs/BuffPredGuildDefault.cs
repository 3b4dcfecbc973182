/*
 * Among tables not held by the system, it takes only guilds': the named guild's must target the
 * owner, another guild's the enemy. Guild 0 skips that check.
 */
namespace GaleHarbour;

/// <summary>The buffs of a guild.</summary>
public sealed class BuffPredGuildDefault : OwnerPredicator
{
    public long guildID;

    public BuffPredGuildDefault Option(long guildID, int situation)
    {
        (this.guildID, this.situation) = (guildID, situation);
        return this;
    }

    protected override bool isOpen => guildID == 0;

    protected override bool IsMeant(BuffTag tag, eBUFF_TARGET target) =>
        tag.holderType == (int)eBUFF_OWNERTYPE.GUILD && target == (tag.holderID == guildID ? eBUFF_TARGET.OWNER : eBUFF_TARGET.ENEMY);
}
