namespace GaleHarbour;

// Whether the player can pay, and what gold would cover the rest.
public sealed partial class User
{
    public bool IsEnoughBread(long required) => Bread >= required;
    public bool IsEnoughWood(long required) => Wood >= required;
    public bool IsEnoughSilver(long required) => Silver >= required;
    public bool IsEnoughGold(long required) => Gold >= required;

    public long CalcNeedGoldFromMyAsset(eEXCHANGE_GOLD_TO exchangeType, double amount) => Pending.Value<long>();
    public long CalcNeedGoldFromMyAssets(long bread, long wood, long iron, long silver, long timesec) => Pending.Value<long>();
    public long CalcNeedGoldFromMyAssets(GameLogic.Resources.ASSET reqAsset, long timesec) => Pending.Value<long>();
    public long CalcNeedCraftItemGoldFromMyAssets(GameLogic.Resources.ASSET reqAsset, long timesec) => Pending.Value<long>();
    public long CalcNeedGoldFromMyAssetsWithoutMyAsset(GameLogic.Resources.ASSET reqAsset, long timesec) => Pending.Value<long>();

    public long GetConsumeSackPoint(eSACK_TARGET_TYPE sackType, int level, int targetLevel) => Pending.Value<long>();
    public int GetWareHouseMaxAmount() => Pending.Value<int>();
    public int GetWareHouseCurAmount() => Pending.Value<int>();

    /// <summary>Adds the items, and how many of each, that cover what is missing.</summary>
    public void CalculateNeedAsset(List<ITEM_INFO> items, long bread, long wood, long silver) => Pending.Do();
    public void SendResourceItemMultiUse(List<ITEM_INFO> items, long needBread, long needWood, long needSilver, bool isImmediate) => Pending.Do();
}
