namespace GaleHarbour;

public static partial class PublicMethod
{
    sealed class DockModes
    {
        public bool Ships, Mates;
    }

    static readonly PerWorld<DockModes> _dockModes = new(() => new());

    /// <summary>The player is placing ships, or navigators, on the docks.</summary>
    public static bool useBatchShip { get => _dockModes.Value.Ships; set => _dockModes.Value.Ships = value; }
    public static bool useBatchMate { get => _dockModes.Value.Mates; set => _dockModes.Value.Mates = value; }

    public static bool IsUniqueShip(int shipKind) => TableShipInfo.Instance.IsUniqueShip(shipKind);

    /// <summary>Applies the ship list that came while the port was not there yet.</summary>
    public static void GetShipACK() => Pending.Do();
    public static void changeMakeShip(long shipID) => Pending.Do();
    public static void RecyclerShipScriptDefaultSetting(Node goShipModel) => Pending.Do();
    public static void shadowDarkGull() => Pending.Do();
    public static void MovieShipGet(int ShipTier, int ShipPosIdx) => Pending.Do();

    public static void CalcNeedResourceFromShip(long shipID, ref long totalNeedBread, ref long totalNeedWood, ref long totalNeedSilver, ref List<ITEM_INFO> needCannonItemList, ref List<ITEM_INFO> needNormalItemList) => Pending.Do();
    public static int GetShipRankEffect_RecyclerKind(int kind) => Pending.Value<int>();
    public static int GetIsleRankEffect_RecyclerKind(int kind) => Pending.Value<int>();

    /// <summary>Navigators come with ships of their own.</summary>
    public static bool CheckShipMateUnLock() => Pending.Value<bool>();
}
