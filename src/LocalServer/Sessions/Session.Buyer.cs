/*
 * Shows the player to the price rules as an IBuyer, with stocks, levels, buffs and discounts. Each
 * use of Orderer makes a new Buyer, which works out the buffs once, while stocks and levels are
 * read from the player at each call.
 */
namespace GaleHarbour.Server;

// Who gives an order, as its price sees him.
public sealed partial class Session
{
    /// <summary>The player at this moment; take it once for a whole order.</summary>
    internal IBuyer Orderer => new Buyer(this);

    sealed class Buyer(Session session) : IBuyer
    {
        /// <summary>
        /// Stays as it was when the Buyer was made, so do not keep one beyond a change of buffs.
        /// </summary>
        readonly BuffTable _buffs = session.Buffs();
        readonly BuffPredicator _mine = session.OfMine;
        readonly Player _player = session.Me;

        public bool PaysGoldForArms => (Contents & GoldForArms) != 0;

        public long Stock(eRESOURCE_TYPE good) => good switch
        {
            eRESOURCE_TYPE.eBREAD => _player.Bread,
            eRESOURCE_TYPE.eWOOD => _player.Wood,
            eRESOURCE_TYPE.eSILVERMINE => _player.Silver,
            eRESOURCE_TYPE.eGOLDMINE => _player.Gold,
            _ => 0,
        };

        public long Items(int kind) => _player.Items.GetValueOrDefault(kind);
        public long Troops(int kind) => _player.Troops.GetValueOrDefault(kind);
        public int Research(int kind) => session.Learned(kind);
        /// <summary>
        /// A kind that is not built gives 0. The list must not be empty, or Max throws.
        /// </summary>
        public int Building(int kind) => _player.Buildings.Max(building => building.Kind == kind ? building.Level : 0);
        public double Buffed(eBUFF_STAT_KIND stat, double value, BuffCalculator? calc = null) =>
            _buffs.GetTotal((int)stat, value, _mine, calc);

        /// <summary>
        /// The first running festival of this type that has the target decides, by its first value;
        /// without one the discount is 0.
        /// </summary>
        public long Discount(eCOMBINE_EVENT_TYPE type, int target) =>
            FestivalCalendar.At(LocalServer.Now).FirstOrDefault(festival => festival.Type == type && festival.Targets.Contains(target))
                ?.Values[0] ?? 0;
    }
}
