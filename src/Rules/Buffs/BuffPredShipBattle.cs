namespace GaleHarbour;

/// <summary>The buffs of a ship in an assembled fleet, whose leader's buffs for allies count too.</summary>
public sealed class BuffPredShipBattle : BuffPredShipDefault
{
    public long leaderID;

    public BuffPredShipBattle Option(long shipID, long userID, long guildID, long leaderID, int situation)
    {
        Option(shipID, userID, guildID, situation);
        this.leaderID = leaderID;
        return this;
    }

    protected override eBUFF_TARGET OfOtherUser(BuffTag tag) => tag.holderID == leaderID ? eBUFF_TARGET.ALLIENCE : eBUFF_TARGET.ENEMY;
}
