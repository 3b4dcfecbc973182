namespace GaleHarbour;

/// <summary>Why the count of an item changes. The server that traces losses reads these numbers; some stand for two reasons.</summary>
public enum ItemTrace
{
    None = 0, BootyTaken = 1, Bag = 2, ArmsMelted = 9, Combined = 10, Reformed = 11, UsedToReform = 12, MasterTaught = 13,
    ShipBlessed = 14, ShipRebuilt = 15, PeriodItem = 16, Order = 20, OrderDone = 21,
    WeaponFetched = 101, CannonFetched = 102, CraftFetched = 103, TorpedoFetched = 104, FleetRecalled = 106, FleetSpedUp = 107,
    SentByOperators = 108, ShipRepaired = 109, StaminaFilled = 110, ShipStaminaFilled = 111, LordChanged = 112,
    LordRaised = 113, BarrelOpened = 115, EquipmentCrafted = 118, RaiderSunk = 118, QuestReward = 120, GuildQuestReward = 121,
    StoryQuestReward = 122, DailyQuestReward = 123, DailyBonus = 130, EquipmentPresetBought = 137, RallySpedUp = 133, Synchronised = 138,
    PeriodItemGone = 139, IsleMoved = 140, NavigatorGift = 140, NavigatorHired = 141,
    TroopsRaised = 140, TorpedoReleased = 142, ShipRaised = 143, SkillPresetBought = 143, TorpedoSummoned = 145, TicketSpent = 146,
    StoryReward = 147, CastleRaised = 148, NewItem = 151, PacksUsed = 151, MailPresent = 153, ShipSold = 201, ItemUsed = 204,
    SaleOfOne = 205, SaleOfSeveral = 206, EquipmentTaken = 207, GuildSupport = 208, DailyPointAdded = 211, DailyPointReward = 212,
    LessonReward = 213, ItemAdded = 218, InvitationUsed = 219, GuestsGift = 220, AllysPresent = 6, EventReward = 223, EquipmentRaised = 224,
    EquipmentReforged = 134, EquipmentShared = 222,
    MonthReward = 129, ShopReward = 132, VisitorsPresent = 131, VipBonus = 500, MarketBought = 1147,
}
