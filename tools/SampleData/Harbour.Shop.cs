using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.Things;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    void Shop()
    {
        // The stand-in's own money: a crown is worth the same in every language.
        string[] sizes = ["Pinch", "Handful", "Pouch", "Bag", "Casket", "Strongbox"];
        string[] icons = ["coin", "gold", "sack", "barrel", "crate", "chest"];
        for (var i = 0; i < sizes.Length; i++)
        {
            var crowns = new[] { 1, 2, 3, 5, 8, 10 }[i];
            var gold = crowns * (100 + 5 * i);   // whoever buys much at once gets some more
            Of<TableGoldShopPriceInfo>().Add(new { PriceKind = i + 1, PriceBase = crowns * 100, Common_USD = crowns, AOS_KRW = crowns,
                AOS_JPY = crowns, AOS_CNY = crowns, IOS_KRW = crowns, IOS_JPY = crowns, IOS_CNY = crowns, PAYBACK_POINT = crowns,
                AOS_NTD = crowns });
            Item(PinchOfGold + i, $"{sizes[i]} of Gold", "Goes straight into the treasury.", eITEM_TYPE.ITEM_TYPE_RESOURCE, icons[i],
                (int)eITEM_USE_TYPE.RESOURCE_VALUE, Gold, gold, grade: i + 1, volume: $"{gold}");
        }
        (int Kind, string Name, string About, int Gold)[] chests =
        [
            (1, "Ship's Boy's Chest", "He has packed it himself.", 100), (2, "Sailor's Chest", "Smells of tar, holds a little more.", 210),
            (3, "Mate's Chest", "Everything folded, everything counted.", 330), (4, "Captain's Chest", "Two people carry it.", 575),
            (5, "Commodore's Chest", "Four people carry it.", 960), (6, "Admiral's Sea Chest", "Nobody carries it. It came by crane.", 1250),
            (11, "Mason's Crate", "Four hours for whatever you are building.", 0),
            (12, "Scholar's Case", "Four hours for whatever you would like to know.", 0),
            (13, "Larder", "Bread, wood and something to wash it down.", 0), (14, "Shipwright's Roll", "Four hours for the yard.", 0),
            (21, "A Good Breakfast", "For a morning on which nobody has baked.", 0),
            (22, "An Hour of Peace", "Whatever you build, it is done an hour sooner.", 0),
            (23, "The Harbourmaster's Thanks", "A chest with a little of everything.", 0),
            (31, "Something to Eat", "For you, and for whoever smells it.", 0),
            (32, "Something to Build With", "Wood, and an hour to nail it together.", 0),
            (33, "Something to Drink", "Nobody founds a harbour dry.", 0),
            (34, "A Fair Bargain", "Half a day's work, wrapped in paper.", 0),
            (35, "A Fair Catch", "Silver, and nobody asks where it came from.", 0),
            (41, "The Cellarman's Advice", "A larger glass, and something to fill it with.", 0),
            (42, "Three Hogsheads", "They rolled here by themselves. It is downhill.", 0),
            (51, "Lost Luggage", "Somebody has packed for a long dinner.", 0),
            (52, "Return to Sender", "The sender has moved. So has his house.", 0),
            (53, "Unclaimed Parcel", "It rattles like silver.", 0),
            (61, "The Merchants' Sample", "One a week, for every harbour. They hope that you will come back.", 0),
        ];
        foreach (var (kind, name, about, gold) in chests)
            Of<TableShopPackageInfo>().Add(new { PackageKind = kind, ImageName = "chest", Title = new Say(name), SubText = new Say(about),
                In_Gold = gold,
                BuyLimited = "", Discount = 20 });
        Of<TableShopPackageInfo>().Add(new { PackageKind = SealedChest, ImageName = "chest", Title = new Say("Sealed Chest"), SubText = "",
            BuyLimited = "", DiscountPrice = 3000 });
        (int Kind, int Days, int Crowns, string Name, string About, string Picture, (int, int)[] AtOnce, (int, int)[] EachDay)[] passes =
        [
            (1, 7, 2, "A Week of Small Change", "He finds it in other people's pockets.", "chest", [(1500, 3)], [(1500, 3)]),
            (2, 15, 3, "Crumbs for a Fortnight", "Bread, and wood to toast it over.", "larder", [(1500, 6)], [(1100, 2), (1200, 2)]),
            (3, 30, 5, "A Month of Odds and Ends", "Coins, sand, the insides of clocks.", "mason", [(1500, 6)],
                [(1500, 1), (2001, 1), (2000, 3)]),
        ];
        foreach (var (kind, days, crowns, name, about, picture, atOnce, eachDay) in passes)
            Of<TableMonthlyBonusInfo>().Add(new
            {
                Monthly_Kind = kind, Monthly_Group = kind, Price_Type = 1, Item_Price = crowns * 100, Monthly_ViewFlag = 1,
                DirectGiveItems = DataText.List(atOnce),
                items = Enumerable.Range(0, 30).Select(day => day < days ? DataText.List(eachDay) : ""), Product_Title = new Say(name),
                Item_Icon = picture,
                Item_Icon_Atlas = "", Product_ITem_Vol = days, Product_Discount = 20, Product_desc = new Say(about),
                Product_desc_more = new Say("Days on which you stay away are not lost: he brings it all when you come."),
                UI_Title = new Say("The Crow's shop"),
            });
        (string About, string Icon)[] privileges =
        [
            ("Builders and scholars need 1% less time.", "hammer"), ("You lose only half of what raiders carry off.", "shield"),
            ("A sealed chest comes by mail, every month.", "chest"),
        ];
        foreach (var (i, (about, icon)) in privileges.Index())
            Of<TableMonthlyBillingProductInfo>().Add(new { Product_Kind = i + 1, Product_Instruction = new Say(about),
                Product_Icon = icon });
        Of<TableBuffPackageInfo>().Add(new { packageKind = 1, groupNo = 1, nameKey = new Say("Harbour Charter"), contentType = 42,
            activeOperationMin = 0,
            buffElems = $"{Percent(TIME_BUILD, 1)}:{Percent(TIME_RESEARCH, 1)}" });
        Of<TableMonthlyBillingInfo>().Add(new { CashPack_Kind = 1, Price_Type = 1, Item_Price = 300, Product_BuffPackage = 1,
            Product_Desc = new Say("The harbour is insured, and the council remembers your name.") });
        // What friends at the social network bring: two rows for linking an account, then by the number of the gift.
        (string Title, string About, string Items, int Gold, int Stock, int Stamina)[] friends =
        [
            ("A Gift From the Harbourmaster", "Thank you for sailing with us.", DataText.List((2001, 2)), 100, 0, 0),
            ("A Round for the Crew", "Friends drink together.", DataText.List((1100, 1), (1200, 1)), 0, 0, 0),
            ("An Invited Friend Has Come", "The sea is less wide now.", "", 50, 0, 0),
            ("A Friend's Harbour Thrives", "There was more than they could store.", "", 0, 300, 0),
            ("A Friend Thinks of You", "A basket with something to drink.", "", 0, 0, 10),
        ];
        foreach (var (i, (title, about, items, gold, stock, stamina)) in friends.Index())
            Of<TablePlatformRewardInfo>().Add(new { rewardItemID = i + 1, rewardType = i + 1, rewardKind = 1, items, gold,
                bread = stock, wood = stock,
                stamina, title, helpDesc = about });

        // Small comforts: who pays nothing misses none of them for long.
        (uint Buff, string About, string Icon, int From)[] favours =
        [
            (Percent(TIME_BUILD, 0.5), "Houses are built faster", "hammer", 1),
            (Plus(VIP_FREE_TIME_BUILD, 1), "The last minutes of building are free", "hourglass", 2),
            (Percent(AMOUNT_PRODUCE_RESOURCE, 1), "The fields give more", "wheat", 3),
            (Percent(TIME_RESEARCH, 0.5), "The scholars read faster", "potion", 4),
        ];
        foreach (var (buff, about, icon, from) in favours)
            Of<TableVipUiInfo>().Add(new { VipKind = buff, Vip_Desc = new Say(about), Vip_Icon = icon, AtlasName = "Atlas_Item",
                Vip_OpenLevel = from });
        for (var level = 1; level <= 10; level++)
        {
            var (group, title) = level < 6 ? (1, "Patron") : (2, "Keeper of the Lamp");
            Of<TableVipInfo>().Add(new
            {
                VipLevel = level, VipPoint = Math.Max(1, 5 * level * (level - 1) / 2),   // the first one makes a patron
                buffElems = string.Join(':', favours.Where(favour => favour.From <= level).Select(favour => favour.Buff)),
                VipGroup = group, VipTextTitle = new Say(title), VipTextLevel = new Say(title + " {0}"),
                VipTextNextLevel = new Say("As " + title + " {0}"),
                VipTextLockLevel = new Say("From " + title + " {0} on"), VipMileage = level * 10, VipSpriteName = "patron",
            });
            Of<TableVipDailyBonusInfo>().Add(new { kind = level, level, Rewards = DataText.List((1500, level)) });
        }
        // The first day's crown makes a patron: what he gets must not build half a town.
        for (var group = 1; group <= 2; group++)
            Of<TableVipUpgradeRewardInfo>().Add(new
            {
                GroupIdx = group, rewardItem = group == 1
                    ? DataText.List((1500, 5), (2001, 2)) : DataText.List((1500, 10), (2003, 2), (1900, 2)),
                BenefitTitle = new Say(group == 1 ? "Patron" : "Keeper of the Lamp"),
                BenefitContents = new Say("The lamp in the castle burns a little brighter, and so does everything else."),
                RewardTitle = new Say("With the harbour's thanks"), RewardContents = new Say("The lamp burns on your oil."),
            });
        for (var level = 1; level <= BuildingLevels; level++)
        {
            Of<TableServerChangeInfo>().Add(new { m_nCastleLevel = level, m_nNeedGold = 500 * level });
            Of<TableChatPointInfo>().Add(new { CastleLevel = level, Point = 10 + level });
            Of<TableRewardBattlePowerDataInfo>().Add(new { rwdKind = level, rwdBattlePower = Curve(2000, 1.35, level),
                rwdItemData = DataText.List((1100 + Math.Min(5, level / 5), 1), (Gold, 5 * level)) });
        }
    }
}
