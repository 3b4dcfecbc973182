namespace GaleHarbour;

/// <summary>One kind of item; what its values mean depends on its type.</summary>
public sealed class NrItemDataInfo : ISetRow, IBuffSource
{
    public int itemKind;
    [TextKey] public string itemName = "";
    public int itemType, itemUseType;
    public int itemvalue1;
    public int itemvalue2, itemvalue3, itemvalue4, itemvalue5, itemvalue6, itemvalue7;
    /// <summary>The research that the item asks for.</summary>
    [Refers<TableRoyalSocietyInfo>] public int skillkind;
    public short skilllevel;
    public string itemIcon = "", itemVolumeIcon = "";
    [TextKey] public string itemInstruction = "";
    public string atlasName = "";
    public int sortingGroup, grade;
    public bool visibletooltip;
    public int itemAddingType, itemUseDirectionNum;
    public bool itemDirectUse;
    [TextKey] public string typical_name = "";
    public int timelimitkind, invisible;
    [TextKey] public string itemInstruction2 = "";
    public bool package_info_detail;

    /// <summary>What a buff item gives; such an item has no first value.</summary>
    public List<NrBuffElemInfo> buffElems = [];

    public List<NrBuffElemInfo> BuffElems => buffElems;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref itemKind).To(ref itemName).To(ref itemType).To(ref itemUseType);
        cells = Type == eITEM_TYPE.ITEM_TYPE_BUFF ? cells.To(ref buffElems) : cells.To(ref itemvalue1);
        cells.To(ref itemvalue2).To(ref itemvalue3).To(ref itemvalue4).To(ref itemvalue5).To(ref itemvalue6).To(ref itemvalue7)
            .Pair(ref skillkind, ref skilllevel).To(ref itemIcon).To(ref itemVolumeIcon).To(ref itemInstruction).To(ref atlasName)
            .To(ref sortingGroup).To(ref grade).To(ref visibletooltip).To(ref itemAddingType).To(ref itemUseDirectionNum)
            .To(ref itemDirectUse).To(ref typical_name).To(ref timelimitkind).To(ref invisible).To(ref itemInstruction2)
            .To(ref package_info_detail);
    }

    eITEM_TYPE Type => (eITEM_TYPE)itemType;
    eITEM_USE_TYPE Use => (eITEM_USE_TYPE)itemUseType;

    bool IsFreePlay => itemKind is GAMBLING_FREE_DICEITEM_KIND or GAMBLING_FREE_DARTITEM_KIND;

    // What the seven values mean depends on the type.

    /// <summary>What one of them gives: of a stock, of stamina, gold, experience or rum.</summary>
    public int Amount => itemvalue2;
    /// <summary>What it costs to have it at once for gold; 0 for what gold cannot buy. Arms have the level of their forge there.</summary>
    public int GoldPrice => Type == eITEM_TYPE.ITEM_TYPE_MUNITION ? 0 : itemvalue6;
    /// <summary>The stock that a pack fills.</summary>
    public eRESOURCE_TYPE Resource => (eRESOURCE_TYPE)itemvalue1;
    /// <summary>
    /// By how many seconds it shortens a work; of a voyage or the gathering of a rally, how many hundredths of what is left.
    /// </summary>
    public int Saves => Math.Abs(itemvalue1);
    /// <summary>The troops that it brings, or that it lets rise by a rank.</summary>
    public int Troops => itemvalue1;
    /// <summary>The ship that it refreshes.</summary>
    public int TiredShip => itemvalue3;
    /// <summary>The ship that it builds, or that its plans ask for.</summary>
    public int ShipKind => itemvalue1;
    public bool IsTruce => Use == eITEM_USE_TYPE.BUFF_SHIELD;
    /// <summary>Of an effect: how long it lasts, in seconds, and how strong it is beside others of its sort.</summary>
    public int Lasts => itemvalue4;
    public int Strength => itemvalue7;
    /// <summary>Of an effect: the level of its buffs.</summary>
    public int EffectLevel => itemvalue2;
    /// <summary>
    /// Of an effect: whether one that runs would end for it, since only one of a sort works at a time. The same once more is added to what is
    /// left.
    /// </summary>
    public bool Replaces(NrItemDataInfo? running) => running != null && running.itemKind != itemKind
        && buffElems.Exists(buff => running.buffElems.Exists(other => other.uid == buff.uid));
    /// <summary>
    /// The player may want that, unless he has several of the stronger one running, one after the other. No truce ends for a
    /// shorter one.
    /// </summary>
    /// <param name="running">Null for a truce that comes from no item.</param>
    public bool MayReplace(NrItemDataInfo? running, long left) => running == null || IsTruce ? Lasts >= left
        : left <= running.Lasts || (Strength, (long)Lasts).CompareTo((running.Strength, left)) > 0;
    /// <summary>The packages of the shop that have more of its sort, and the one that is shown first.</summary>
    public int OfferGroup => itemvalue6;
    public int OfferFocus => itemvalue7;
    /// <summary>Of a ticket: the packages that have it.</summary>
    public int TicketOffers => itemvalue3;
    /// <summary>Of a licence to attack: for outposts of which grade.</summary>
    public int LicenceGrade => itemvalue2;
    /// <summary>Of a package: the row of what is in it.</summary>
    public int Contents => itemvalue1;
    /// <summary>Of a treasure's piece: the treasure that grows by it.</summary>
    public int Treasure => itemvalue1;
    /// <summary>What it takes in gold to let one of the troops rise.</summary>
    public int GoldToRise => itemvalue2;
    /// <summary>Of equipment: its level, and the place where it is worn.</summary>
    public int EquipmentLevel => itemvalue1;
    public int EquipmentPlace => itemvalue2;
    /// <summary>Of arms: their tier, and the level of the forge that makes them.</summary>
    public int ArmsTier => itemvalue7;
    public int ForgeLevel => itemvalue6;

    public bool CanUseInInventory() => Type switch
    {
        eITEM_TYPE.ITEM_TYPE_TICKET => IsFreePlay || itemUseType == 0,
        eITEM_TYPE.ITEM_TYPE_RESOURCE or eITEM_TYPE.ITEM_TYPE_BUFF or eITEM_TYPE.ITEM_TYPE_TREASUREITEM or eITEM_TYPE.ITEM_TYPE_EQUIPMENT
            or eITEM_TYPE.ITEM_TYPE_POINT or eITEM_TYPE.ITEM_TYPE_SHIP_BOTTLE or eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE
            or eITEM_TYPE.ITEM_TYPE_UNITUPGRADE
            or eITEM_TYPE.ITEM_TYPE_RAID_TICKET or eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA or eITEM_TYPE.ITEM_TYPE_SHIP_GIFT => true,
        _ => IsShipLineUpgrade,
    };

    public bool CanMultiUseInInventory() => itemvalue1 == (int)eTICKET_TYPE.TICKET_AUTO_BATTLE || Type switch
    {
        eITEM_TYPE.ITEM_TYPE_TICKET => IsFreePlay,
        eITEM_TYPE.ITEM_TYPE_RESOURCE or eITEM_TYPE.ITEM_TYPE_TREASUREITEM or eITEM_TYPE.ITEM_TYPE_POINT
            or eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA => true,
        _ => false,
    };

    public bool CanCombineInInventory() => Type switch
    {
        eITEM_TYPE.ITEM_TYPE_TICKET => !CanUseInInventory() && !CanMultiUseInInventory() && GetCombinationInfoKind() > 0,
        eITEM_TYPE.ITEM_TYPE_COMBINATION => !CanMultiUseInInventory(),
        _ => GetCombinationInfoKind() > 0,
    };

    /// <summary>The recipe by which the item is combined, in the table that its combination type names; 0 for none.</summary>
    public int GetCombinationInfoKind() => Type switch
    {
        eITEM_TYPE.ITEM_TYPE_TICKET or eITEM_TYPE.ITEM_TYPE_RAID_TICKET => itemvalue7,
        eITEM_TYPE.ITEM_TYPE_COMBINATION => itemvalue1,
        _ => IsShipLineUpgrade && itemvalue2 == 1 ? itemvalue3 : 0,
    };

    public eITEM_COMBINATION_TYPE GetCombinationType() => Type switch
    {
        eITEM_TYPE.ITEM_TYPE_TICKET or eITEM_TYPE.ITEM_TYPE_RAID_TICKET or eITEM_TYPE.ITEM_TYPE_COMBINATION =>
            eITEM_COMBINATION_TYPE.ITEM_COMBINATION,
        _ => IsShipLineUpgrade ? eITEM_COMBINATION_TYPE.ITEM_SWAP : eITEM_COMBINATION_TYPE.NONE,
    };

    bool IsShipLineUpgrade => Type is eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_VULCAN or eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_POSEIDON_GLORY
        or eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_EYEOFSTORM or eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_BLUESIREN;

    public int GetTreasureSetKind() => Type == eITEM_TYPE.ITEM_TYPE_TREASUREITEM ? itemUseType : 0;

    public bool IsTreasureSetItem(int treasureSetKind) => Type == eITEM_TYPE.ITEM_TYPE_TREASUREITEM && itemUseType == treasureSetKind;

    public bool IsPackageItem() => Type == eITEM_TYPE.ITEM_TYPE_RESOURCE && Use == eITEM_USE_TYPE.RESOURCE_PACKAGE;

    public bool IsStrikeLicense() => IsLicense(eTICKET_TYPE.TICKET_ATTACK_AI);

    public bool IsMarqueLicense() => IsLicense(eTICKET_TYPE.TICKET_MARQUE_LICENSE);

    public bool IsShipRecoveryTool() => IsLicense(eTICKET_TYPE.TICKET_SHIP_RECOVERY_TOOL);

    bool IsLicense(eTICKET_TYPE ticket) => Type == eITEM_TYPE.ITEM_TYPE_TICKET && itemUseType == 1 && GetTicketType() == ticket;

    public bool IsForgeItem() => Type == eITEM_TYPE.ITEM_TYPE_MUNITION;

    public int GetItemTier() => Math.Max(itemvalue7, 0);

    /// <summary>By how many seconds the item shortens a work of the port; 0 for those that shorten something else.</summary>
    public float GetAccelSecond() =>
        Type == eITEM_TYPE.ITEM_TYPE_ACCELATOR
            && Use is >= eITEM_USE_TYPE.ACCELATOR_COMMON and <= eITEM_USE_TYPE.ACCELATOR_POW or eITEM_USE_TYPE.ACCELATOR_CRAFT_ITEM
            ? -itemvalue1 : 0;

    public eTICKET_TYPE GetTicketType() => (eTICKET_TYPE)itemvalue1;

    public string GetSpriteName_DelegationShop() => itemIcon;

    public string GetAtlasName_DelegationShop() => "UI/Atlas/" + atlasName;

    public string GetItemVolumnText() => itemVolumeIcon;
}
