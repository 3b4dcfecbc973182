/*
 * Holds, for each of four resources, a gold price, a multiple and the kind of the reward item,
 * with one update count and one time for all. Set and Clear each write every field, so the object
 * can be reused without leftovers; a new field has to be added to both.
 */
namespace PROTOCOL.COMMON;

/// <summary>What a guild member's next support costs and brings, for each resource.</summary>
public sealed class ASSET_SUPPORT_OPTION
{
    public int i32UpdateCount;
    public int i32Bread_Gold_Require_Amount;
    public short i16Bread_Multiple;
    public int i32Bread_RewardItemKind;
    public int i32Wood_Gold_Require_Amount;
    public short i16Wood_Multiple;
    public int i32Wood_RewardItemKind;
    public int i32Iron_Gold_Require_Amount;
    public short i16Iron_Multiple;
    public int i32Iron_RewardItemKind;
    public int i32Silver_Gold_Require_Amount;
    public short i16Silver_Multiple;
    public int i32Silver_RewardItemKind;
    public long i64InitTime;

    public void Clear()
    {
        i32UpdateCount = 0;
        // The short has to stand on the right: the constant 0 fits it and then widens to int. The
        // other way round, an int would be assigned to a short, which does not compile.
        i32Bread_Gold_Require_Amount = i16Bread_Multiple = 0;
        i32Bread_RewardItemKind = 0;
        i32Wood_Gold_Require_Amount = i16Wood_Multiple = 0;
        i32Wood_RewardItemKind = 0;
        i32Iron_Gold_Require_Amount = i16Iron_Multiple = 0;
        i32Iron_RewardItemKind = 0;
        i32Silver_Gold_Require_Amount = i16Silver_Multiple = 0;
        i32Silver_RewardItemKind = 0;
        i64InitTime = 0;
    }

    /// <summary>
    /// Copies values only, so the option stays usable when the buffer behind the table changes.
    /// </summary>
    public void Set(Fb.ASSET_SUPPORT_OPTION table)
    {
        i32UpdateCount = table.UpdateCount;
        i32Bread_Gold_Require_Amount = table.BreadGoldRequireAmount;
        i16Bread_Multiple = table.BreadMultiple;
        i32Bread_RewardItemKind = table.BreadRewardItemKind;
        i32Wood_Gold_Require_Amount = table.WoodGoldRequireAmount;
        i16Wood_Multiple = table.WoodMultiple;
        i32Wood_RewardItemKind = table.WoodRewardItemKind;
        i32Iron_Gold_Require_Amount = table.IronGoldRequireAmount;
        i16Iron_Multiple = table.IronMultiple;
        i32Iron_RewardItemKind = table.IronRewardItemKind;
        i32Silver_Gold_Require_Amount = table.SilverGoldRequireAmount;
        i16Silver_Multiple = table.SilverMultiple;
        i32Silver_RewardItemKind = table.SilverRewardItemKind;
        i64InitTime = table.InitTime;
    }
}
