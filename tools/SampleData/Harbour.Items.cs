using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.Things;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    const int Bread = 1, Wood = 2, Iron = 3, Silver = 4, Gold = 5, Honour = 7, Experience = 9, Rum = 200;
    const int RumInIt = 20_000, CellarShelf = 20;
    const int SergeantsHourglass15 = 2302, RiggersHourglass15 = 2602;
    const int Deed = 1910, Stripes = 4600, LastStripes = 6;
    const int Weapons = 31000, Cannons = 32000, Materials = 51101, TreasurePieces = 100000, Treasures = 200000;

    static readonly string[] _resources = ["", "Bread", "Wood", "Iron", "Silver", "Gold"];
    static readonly string[] _icons = ["", "bread", "wood", "iron", "silver", "gold"];
    static readonly string[] _parts = ["", "Head", "Body", "Hands", "Feet", "Weapon", "Charm"];

    /// <summary>Base materials by the part of the equipment that they are for.</summary>
    static readonly string[][] _materials =
    [
        ["Felt", "Horsehair", "Brass Badge"], ["Sailcloth", "Whalebone", "Copper Rivets"], ["Kid Leather", "Waxed Thread", "Silver Buckle"],
        ["Ox Leather", "Tarred Cord", "Iron Nails"], ["Blue Steel", "Walnut Grip", "Flint"], ["Pearl", "Amber", "Gold Wire"],
    ];

    /// <summary>Five sets of five treasures, each with what its seven pieces are called.</summary>
    static readonly (string Name, string Piece, eBUFF_STAT_KIND Stat, string Icon)[] _treasures =
    [
        ("Crown of the Drowned King", "Crown Jewel", TIME_BUILD, "crown"), ("Astrolabe of Saint Elmo", "Brass Ring", SPEED_SAIL, "compass"),
        ("Horn of Plenty", "Horn Shard", AMOUNT_PRODUCE_RESOURCE, "horn"),
        ("Lantern of the Wreckers", "Lantern Pane", BATTLE_SHIP_GUNPOWER_SHIP, "light"),
        ("Shield of the Tidewardens", "Shield Plate", BATTLE_TROOP_DEFENSE, "shield"),
        ("Ledger of the Sea Lords", "Ledger Page", TRADE_DISCOUNT, "book"),
        ("Sabre of Captain Orsolo", "Sabre Splinter", BATTLE_TROOP_ATTACK, "sword"),
        ("Quill of the Cartographer", "Map Scrap", TIME_RESEARCH, "quill"),
        ("Seal of the Nine Harbours", "Wax Crumb", RESOURCE_BUILD, "scroll"), ("Throne of Driftwood", "Throne Leg", TIME_BUILD, "crown"),
        ("Bottled Gale", "Blue Cork", SPEED_SAIL, "bottle"),
        ("Weathercock of Cape Wren", "Copper Feather", AMOUNT_PRODUCE_RESOURCE, "wind"),
        ("Map of Tomorrow", "Inky Corner", TIME_RESEARCH, "map"), ("Anchor That Floats", "Light Link", BATTLE_SHIP_ARMOR, "anchor"),
        ("Compass of the Lost", "Needle Tip", SPEED_COLLECT_ISLE, "compass"),
        ("Cannon of Good Manners", "Brass Screw", BATTLE_SHIP_GUNPOWER_SHIP, "cannon"),
        ("Dry Powder of the Wet War", "Dry Pinch", BATTLE_SHIP_GUNPOWER_SHIP, "bomb"),
        ("Pike of Old Oak", "Oak Splinter", BATTLE_TROOP_ATTACK, "sword"),
        ("Drum of the Tenacity", "Drum Peg", BATTLE_TROOP_HEALTH, "barrel"),
        ("Helmet With One Dent", "Loose Rivet", BATTLE_TROOP_DEFENSE, "helmet"),
        ("Lamp of the Long Night", "Lamp Glass", AMOUNT_PRODUCE_RESOURCE, "light"),
        ("Bell Wrapped in Felt", "Strip of Felt", BATTLE_SHIP_ARMOR, "ring"),
        ("Four Hundred Thumbprints", "Thumbprint", RESOURCE_RESEARCH, "book"),
        ("Coat Hook of the Gull", "Bent Nail", BATTLE_TROOP_HEALTH, "anchor"),
        ("Song With a Verse Missing", "Torn Note", TRADE_DISCOUNT, "scroll"),
    ];

    const int SetSize = 5, ShipDraught = 30;

    /// <summary>The skill of each set; what it does follows from its number.</summary>
    static readonly (string Name, string About, string Skill, string Does, string First, string Second, string Icon)[] _sets =
    [
        ("Relics of the Deep", "What the sea took, and gave back.", "Voice of the Deep", "Hurries the work that takes longest.",
            "Done sooner by", "", "hourglass"),
        ("Regalia of the Sea Lords", "Worn by those who ruled the waves.", "Lordly Harvest",
            "Brings in all that has grown, and some that has not yet.", "Each field also gives what grows in", "", "wheat"),
        ("What the Wind Left", "It blew for a week. This was on the beach.", "Wind From Behind", "Your ships sail faster for a while.",
            "Ships sail faster by", "They gather faster by", "wind"),
        ("The Gunners' Table", "Set for five, and nobody ever sat down.", "A Full Broadside", "Your guns and crews hit harder for a while.",
            "Guns hit harder by", "Crews strike harder by", "cannon"),
        ("The Long Night", "Kept by people who did not sleep.", "Hold the Line", "Your ships and crews take more for a while.",
            "Hulls take more by", "Crews take more by", "shield"),
    ];

    readonly Dictionary<int, (string Name, string Icon)> _items = [];

    void Item(int kind, string name, string about, eITEM_TYPE type, string icon, int use = 0, object? v1 = null, long v2 = 0,
        int v3 = 0, int v4 = 0,
        int v5 = 0, int v6 = 0, int v7 = 0, int grade = 1, string volume = "", int adding = 0, (int, int) research = default)
    {
        _items[kind] = (name, icon);
        Of<TableItemInfo>().Add(new
        {
            itemKind = kind, itemName = new Say(name, $"ITEM_KIND_{kind}_NAME"), itemType = type, itemUseType = use,
            itemvalue1 = v1 ?? 0, itemvalue2 = v2,
            itemvalue3 = v3, itemvalue4 = v4,
            itemvalue5 = v5, itemvalue6 = v6, itemvalue7 = v7, skillkind = research == default ? "" : DataText.List(research),
            itemIcon = icon, itemVolumeIcon = volume,
            itemInstruction = new Say(about, $"ITEM_KIND_{kind}_DESC"), atlasName = "Atlas_Item", sortingGroup = (int)type, grade,
            // Without it the player is told what came of it; chests, tickets and plans show that themselves
            visibletooltip = type != eITEM_TYPE.ITEM_TYPE_RESOURCE || use != (int)eITEM_USE_TYPE.RESOURCE_VALUE, itemAddingType = adding,
            typical_name = adding > 0 ? _resources[adding] : "",
            itemUseDirectionNum = icon.StartsWith("chest") && type == eITEM_TYPE.ITEM_TYPE_RESOURCE ? "1" : "",
            package_info_detail = use is (int)eITEM_USE_TYPE.RESOURCE_PACKAGE or (int)eITEM_USE_TYPE.CASH_SHOP_PACKAGE
                && type == eITEM_TYPE.ITEM_TYPE_RESOURCE ? "1" : "",
        });
    }

    void Items()
    {
        string[] uses = ["", "Feeds your troops and pays for almost everything.", "Builds houses and ships.", "Forges weapons and guns.",
            "Pays for research and crews.",
            "Buys time and rare goods."];
        for (var i = 1; i <= 5; i++) Item(i, _resources[i], uses[i], eITEM_TYPE.ITEM_NATIVE_RESOURCE, _icons[i], adding: i);
        Item(Honour, "Honour", "Earned by helping your alliance. The trading delegation takes it.",
            eITEM_TYPE.ITEM_NATIVE_RESOURCE, "honour");
        Item(Experience, "Experience", "Brings your lord to the next level.", eITEM_TYPE.ITEM_NATIVE_RESOURCE, "star");
        Item(Rum, "Rum", "Keeps the crews in good spirits.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "bottle", (int)eITEM_USE_TYPE.RUM_VALUE, 1,
            1, v6: 10);

        Crates();
        SpeedUps();
        Tickets();
        Munitions();
        Equipment();
        Treasure();
        Buffed();
    }

    void Crates()
    {
        (string Size, int Amount)[] sizes = [("Purse", 500), ("Sack", 5_000), ("Crate", 10_000), ("Cartload", 50_000),
            ("Boatload", 150_000), ("Shipload", 500_000)];
        for (var resource = Bread; resource <= Gold; resource++)
            for (var i = 0; i < sizes.Length; i++)
            {
                var amount = resource == Gold ? Math.Max(10, sizes[i].Amount / 100) : sizes[i].Amount;
                Item(100 * (resource + 10) + i, $"{sizes[i].Size} of {_resources[resource]}",
                    $"Holds {amount:N0} {_resources[resource].ToLowerInvariant()}.",
                    eITEM_TYPE.ITEM_TYPE_RESOURCE, _icons[resource], (int)eITEM_USE_TYPE.RESOURCE_VALUE, resource, amount, grade: i + 1,
                    volume: Short(amount), adding: resource);
                if (resource < Gold)
                    Of<TableShopResourceInfo>().Add(new { itemKind = 100 * (resource + 10) + i,
                        itemPrice = amount / (resource == Silver ? 25 : 100),
                    requireDepotLevel = 1 + i * 4 });
            }
        foreach (var (i, silver) in _inPurse.Index())
            Item(CaptainsPurse + i, "Captain's Purse", $"Holds {silver:N0} silver. The captain counted it, too.",
                eITEM_TYPE.ITEM_TYPE_RESOURCE, _icons[Silver],
                (int)eITEM_USE_TYPE.RESOURCE_VALUE, Silver, silver, grade: 1 + i / 3, volume: Short(silver), adding: Silver);
        for (var i = 0; i < 4; i++)
            Item(1800 + i, $"{new[] { "Small", "Good", "Great", "Grand" }[i]} Draught", $"Restores {10 * (i + 1)} stamina.",
                eITEM_TYPE.ITEM_TYPE_POINT, "muscle", 1, 8,
                10 * (i + 1), grade: i + 1, volume: $"{10 * (i + 1)}");
        for (var i = 0; i < 4; i++)
            Of<TableShopStaminaInfo>().Add(new { shopItemId = i + 1, itemKind = 1800 + i, itemCount = 1, PriceType = Gold,
                itemPrice = 60 * (i + 1) });
        for (var i = 0; i < _unique.Length; i++)   // enough for any voyage, at the price of the lord's
        {
            var (ship, name, _) = _unique[i];
            Item(1811 + i, $"Grog for {(name.StartsWith("HMS") ? "" : "the ")}{name}", $"Restores {ShipDraught} stamina to her crew.", eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA,
                "bottle+ship", 1, 8, ShipDraught,
                ship, v6: ShipDraught * 6, grade: 3, volume: $"{ShipDraught}");
            Of<TableShopStaminaInfo>().Add(new { shopItemId = 11 + i, itemKind = 1811 + i, itemCount = 1, PriceType = Gold,
                itemPrice = ShipDraught * 6 });
        }
        Of<TableShopStaminaInfo>().Add(new { shopItemId = 5, itemKind = 4019, itemCount = 1, PriceType = Gold, itemPrice = 900 });
        Item(1900, "Harbourmaster's Chest", "A little of everything for a young harbour.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "chest+anchor",
            (int)eITEM_USE_TYPE.RESOURCE_PACKAGE,
            1, grade: 3);
        Item(1901, "Admiral's Chest", "Riches for a harbour that wants to grow.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "chest+crown",
            (int)eITEM_USE_TYPE.RESOURCE_PACKAGE, 2, grade: 5);
        Item(1902, "Quartermaster's Chest", "Take one thing out of it.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "chest+hand",
            (int)eITEM_USE_TYPE.SELECT_PACKAGE, 3, grade: 4);
        Item(SealedChest, "Sealed Chest", "The council's seal, and straw on all sides.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "PackageBox3_Close",
            (int)eITEM_USE_TYPE.CASH_SHOP_PACKAGE, 4, grade: 4);
        Item(1904, "Sea Chest", "What a sailor calls his own, with a lock larger than the treasure.",
            eITEM_TYPE.ITEM_TYPE_RESOURCE, "chest",
            (int)eITEM_USE_TYPE.RESOURCE_PACKAGE, 5, grade: 2);
        string[] parcels = ["Small Parcel", "Tied Parcel", "Heavy Parcel"],
            signed = ["It rattles politely.", "Somebody was proud of that knot.", "Two allies carried it."];
        for (var i = 0; i < parcels.Length; i++) Item(1920 + i, parcels[i], signed[i], eITEM_TYPE.ITEM_TYPE_RESOURCE, "gift", grade: 2 + i);
        Item(Deed, "Deed to a Lugger", "A ship of your own, ready at the dock.", eITEM_TYPE.ITEM_TYPE_SHIP_GIFT, "ship", 1, 2, grade: 4);
        Item(Hogshead, "Hogshead of Rum", $"{RumInIt:N0} rum for the barrel in the cellar, which drips day and night.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "barrel",
            (int)eITEM_USE_TYPE.RUM_VALUE, 1, RumInIt, grade: 3, volume: Short(RumInIt));
        Item(9001, "Old Logbook", "A lord who reads it gains 500 experience.", eITEM_TYPE.ITEM_TYPE_RESOURCE, "book",
            (int)eITEM_USE_TYPE.RESOURCE_VALUE, Experience, 500, grade: 2);
        Of<TablePackageEffectInfo>().Add(new { PackageKind = 2, RareKinds = "33000" });
    }

    static string Short(int amount) => amount >= 1000 ? FormattableString.Invariant($"{amount / 1000.0:0.#}K") : $"{amount}";

    void SpeedUps()
    {
        (string Work, string Name, string Icon)[] works =
        [
            ("most work", "Hourglass", "hourglass"), ("healing", "Surgeon's Hourglass", "hourglass+heart"),
            ("research", "Scholar's Hourglass", "hourglass+potion"),
            ("training", "Sergeant's Hourglass", "hourglass+soldier"), ("construction", "Mason's Hourglass", "hourglass+hammer"),
            ("shipbuilding", "Shipwright's Hourglass", "hourglass+ship"), ("ship upgrades", "Rigger's Hourglass", "hourglass+up"),
            ("the making of equipment", "Smith's Hourglass", "hourglass+anvil"),
        ];
        (string Length, int Seconds)[] lengths =
            [("1\u00a0min", 60), ("5\u00a0min", 300), ("15\u00a0min", 900), ("1\u00a0h", 3600), ("3\u00a0h", 10800), ("8\u00a0h", 28800),
                ("24\u00a0h", 86400)];
        for (var work = 0; work < works.Length; work++)
            for (var i = 0; i < lengths.Length; i++)
                Item(2000 + work * 100 + i, $"{works[work].Name} ({lengths[i].Length})",
                    $"Shortens {works[work].Work} by {lengths[i].Length}.",
                    eITEM_TYPE.ITEM_TYPE_ACCELATOR, works[work].Icon,
                    work + 1, -lengths[i].Seconds, v6: lengths[i].Seconds / 60, grade: 1 + i * 5 / 6, volume: lengths[i].Length.Replace("min", "m"));
        Item(2800, "Fair Wind", "A fleet reaches its destination in three quarters of the time left.", eITEM_TYPE.ITEM_TYPE_ACCELATOR, "wind",
            (int)eITEM_USE_TYPE.ACCELATOR_MARCH, -25, v6: 2, grade: 2);
        Item(2801, "Strong Wind", "A fleet reaches its destination in half of the time left.", eITEM_TYPE.ITEM_TYPE_ACCELATOR, "wind",
            (int)eITEM_USE_TYPE.ACCELATOR_MARCH, -50,
            v6: 4, grade: 4);
        Item(4014, "Signal Rocket", "A rally sets out a quarter sooner.", eITEM_TYPE.ITEM_TYPE_ACCELATOR, "fire",
            (int)eITEM_USE_TYPE.ACCELATOR_ASSEMBLE, -25, v6: 80, grade: 2);
        Item(4015, "Signal Beacon", "A rally sets out in half the time.", eITEM_TYPE.ITEM_TYPE_ACCELATOR, "fire",
            (int)eITEM_USE_TYPE.ACCELATOR_ASSEMBLE, -50, v6: 150, grade: 4);
    }

    void Tickets()
    {
        // Without a use of their own they are used out of the bag.
        void Ticket(int kind, string name, string about, int type, string icon, int price, int use = 1, int gain = 0) =>
            Item(kind, name, about, eITEM_TYPE.ITEM_TYPE_TICKET, icon, use, type, gain, v6: price, grade: 3);

        Ticket(4000, "Recall Flag", "Calls a fleet home from the open sea.", 0, "flag", 2);
        Ticket(FreightTicket, "Freight Ticket", "Carries a load to an ally.", 0, "ticket", 20);
        Ticket(4001, "Painter's Visit", "Gives your lord another portrait.", (int)eTICKET_TYPE.TICKET_LORD_PORTRAIT, "people", 50, use: 0);
        Ticket(4002, "Letters Patent", "Gives your lord another name.", (int)eTICKET_TYPE.TICKET_LORD_NAME, "quill", 50, use: 0);
        Ticket(4003, "Drifting Chart", "Moves your harbour to a free place somewhere at sea.",
            (int)eTICKET_TYPE.TICKET_TERRITORY_RANDOM_MOVE, "map", 400, use: 0);
        Ticket(4004, "Rally Recall Flag", "Calls a rally fleet home.", 0, "flag", 100);
        Ticket(4005, "Draught of Forgetting", "Returns all skill points of your lord.", (int)eTICKET_TYPE.TICKET_LORD_SKILL_INIT,
            "potion", 800, use: 0);
        Ticket(4006, "Ivory Dice", "One free throw in the gambling house.", (int)eTICKET_TYPE.TICKET_DICE, "dice", 30, gain: 1);
        Ticket(4007, "Feathered Dart", "It hung in the gambling house until somebody won it.", 11, "target", 30);
        Ticket(4008, "Pilot's Chart", "Moves your harbour to a place of your choice.",
            (int)eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE, "compass", 1500);
        Ticket(4009, "Mooring Chains", "Keeps an enemy harbour from sailing.", (int)eTICKET_TYPE.TICKET_ASSAULT_BLOCK, "anchor", 600);
        Ticket(4010, "Sailing Orders", "Your harbour may sail again at once.", (int)eTICKET_TYPE.TICKET_ASSAULT_USE, "scroll", 600);
        Ticket(4011, "Strike Licence", "Allows an attack on an outpost. Your castle can write one, and patrols carry one.",
            (int)eTICKET_TYPE.TICKET_ATTACK_AI, "scroll", 200);
        Item(4013, "Boatswain's Whistle", "A fleet hunts ten times by itself.", eITEM_TYPE.ITEM_TYPE_TICKET, "whistle", 0,
            (int)eTICKET_TYPE.TICKET_AUTO_BATTLE, 10, v6: 150, grade: 3);
        Ticket(4017, "Battle Royal Seal", "Opens the battle royal.", 0, "ticket", 300, use: 0);
        Ticket(4018, "Black Pennant", "Lets you into the Sea of Death while its fog is open. You keep it.", 0, "pennant", 300, use: 0);
        Item(NEWCOMERS_PASS_ITEM_KIND, "Newcomer's Pass",
            "As long as you hold it nobody raids your harbour. It ends at castle level 7.",
            eITEM_TYPE.ITEM_TYPE_TICKET, "letter", use: 1, grade: 3);
        Ticket(4019, "Wardrobe Key", "Your lord keeps seven sets of equipment instead of one, and changes them with one click.",
            (int)eTICKET_TYPE.TICKET_EQUIP_PRESET_OPEN, "key", 900, use: 0);
        Ticket(4021, "Nightmare Token", "Opens the nightmare below the cave for one visit.",
            (int)eTICKET_TYPE.TICKET_TOWEROFCHALLENGE_NIGHTMARE, "skull", 200);
        Ticket(4022, "Votive Candle", "Pays for part of a ship's blessing.", (int)eTICKET_TYPE.TICKET_MERIDIA_TOKEN, "icon_Blessing", 10);
        Item(FLOTSAM_ITEM_KIND, "Flotsam", "Floats about where ships have fought. The traders of the flotsam market want it; nobody knows why.",
            eITEM_TYPE.ITEM_TYPE_EVENT_ITEM, "crate", grade: 2);
        Ticket(4300, "Navigator's Codex", "Old sea lore. Alliances build with it, and silver lures are made of two.", 0, "book", 300);
        Ticket(4400, "Salvage Tackle", "Saves gold when a large ship is raised from the bottom of the sea.", (int)eTICKET_TYPE.TICKET_SHIP_RECOVERY_TOOL, "icon_BackUpTool", 20);
        Ticket(SHIP_MATE_SPECIAL_VISIT_ITEM_KIND, "Tavern Invitation", "Brings a navigator, if possible one you have not met.",
            (int)eTICKET_TYPE.TICKET_SHIP_MATE_INVITE, "letter", 600);
        Ticket(SHIP_MATE_SPECIAL_VISIT_ITEM_KIND2, "Sealed Invitation", "Brings a famous navigator, if possible one you have not met.",
            (int)eTICKET_TYPE.TICKET_SHIP_MATE_INVITE, "letter", 2000);
        Ticket(TRADECITY_QUOTES_TICKET_ITEM_KIND, "Merchant's Newsletter", "Shows today's prices of all cities.",
            (int)eTICKET_TYPE.TICKET_TRADECITY_QUOTES, "scroll", 60);
        for (var i = 0; i < 3; i++)
            Item(4501 + i, $"{new[] { "Bronze", "Silver", "Golden" }[i]} Lure", "Calls a sea monster that an alliance hunts together.",
                eITEM_TYPE.ITEM_TYPE_RAID_TICKET,
                "monster", 1, i + 1, v6: 200 * (i + 1), v7: i < 2 ? i + 1 : 0, grade: 2 + i);
        for (var i = 1; i <= 2; i++)
            Of<TableCombinationItemInfo>().Add(new { Kind = i, NeedItems = DataText.List((4500 + i, 3)),
                RewardItems = DataText.List((4501 + i, 1)), SelectCount = 0 });

        Item(33000, "Enhancing Stone", "Upgrades equipment to the next tier.", eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL, "gem",
            v1: 1001, grade: 4);
        Item(33100, "Bloody Gold", "Taken from pirates. The flotsam market gives an hourglass for each, and asks nothing.",
            eITEM_TYPE.ITEM_TYPE_EVENT_ITEM, "coin", grade: 4);
        Item(33251, "Insurance Bond", "You lose only half of what raiders carry off. It comes with the harbour charter.",
            eITEM_TYPE.ITEM_TYPE_INSURANCE, "scroll", grade: 3);
        string[] vessels = ["Mammoth Galleon", "Glory of Poseidon", "Eye of the Storm", "Blue Siren"];
        eITEM_TYPE[] types = [eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_VULCAN, eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_POSEIDON_GLORY,
            eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_EYEOFSTORM,
            eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_BLUESIREN];
        for (var i = 0; i < 4; i++)
        {
            Item(302001 + i, $"Plans of the {vessels[i]}", $"Your shipwrights can turn your {_ships[OrdinaryShips - 1 + i]} into her.",
                types[i], $"blueprint_{13 + i:D3}", 1, 13 + i, 1, i + 1, grade: 6);
            Of<TableSwapItemInfo>().Add(new { Kind = i + 1, NeedItems = DataText.List((302001 + i, 2)),
                RewardItems = DataText.List((302001 + (i + 1) % 4, 1)), SelectCount = 1 });
        }
        for (var i = 1; i <= LastStripes; i++)
            Item(Stripes + i, $"{new[] { "Private", "Corporal", "Sergeant", "Ensign", "Lieutenant", "Captain" }[i - 1]}'s Stripes",
                $"Promotes one of your troops from tier {i} to tier {i + 1}.",
                eITEM_TYPE.ITEM_TYPE_UNITUPGRADE, "medal", 1, i, grade: i);
        Item(Blueprint, "Shipwright's Blueprint", "Drawn in the shipyard. Many make the plans of a great ship.",
            eITEM_TYPE.ITEM_TYPE_TICKET, "blueprint", 0,
            (int)eTICKET_TYPE.TICKET_SHIP_BLUEPRINT, grade: 4);
        for (var kind = 1; kind < OrdinaryShips; kind++)
            Item(ShipPlans + kind, $"Plans of a {_ships[kind]}", $"Your shipwrights can turn a {_ships[kind - 1]} into a {_ships[kind]}.",
                eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE,
                $"blueprint_{kind + 1:D3}", 1, kind, grade: 1 + kind / 3);
    }

    /// <summary>Above every level.</summary>
    const int NotMade = 99;

    /// <summary>The first level at which a forge makes arms of that tier.</summary>
    static int OpensAt(int forge, int tier) => tier < (forge == KIND_BUILD_FORGE ? FirstWeapon : FirstGun) ? NotMade
        : Enumerable.Range(1, BuildingLevels).First(level => _buildings[forge].Values(level)[0] >= tier);

    void Munitions()
    {
        string[] weapons = ["Boarding Pikes", "Cutlasses", "Flintlocks", "Halberds", "Broadswords", "Muskets", "Winged Spears",
            "Sabres", "Rifled Muskets",
            "Storm Pikes", "Storm Blades", "Storm Muskets"];
        for (var i = 0; i < weapons.Length; i++)
            Item(Weapons + i, weapons[i], i + 1 < FirstWeapon ? "Whoever joins brings one." : $"Arms troops of tier {i + 1}.", eITEM_TYPE.ITEM_TYPE_MUNITION, $"forge_Simple_{i + 1:D3}",
                (int)eITEM_USE_TYPE.FORGE_PIKE + i % 3,
                Curve(1, 1.3, i + 1), Curve(3, 1.3, i + 1), v4: (int)Curve(1, 1.2, i + 1), v5: 1 + i / 2,
                v6: OpensAt(KIND_BUILD_FORGE, i + 1), v7: i + 1, grade: 1 + i / 2);
        string[] guns = ["Swivel Gun", "Falconet", "Minion", "Saker", "Carronade", "Culverin", "Demi-Cannon", "Cannon Royal", "Basilisk",
            "Thunderer", "Man-of-War Gun"];
        for (var i = 0; i < guns.Length; i++)
            Item(i < 10 ? Cannons + i : 32013, guns[i], i + 1 < FirstGun ? "Small ships come with theirs." : $"Arms ships of tier {i + 1}.", eITEM_TYPE.ITEM_TYPE_MUNITION,
                $"icon_Canon{i + 1:D2}", (int)eITEM_USE_TYPE.FORGE_CANNON,
                0, Curve(60, 1.45, i + 1), v4: (int)Curve(20, 1.45, i + 1), v5: 10 + 5 * i, v6: OpensAt(KIND_BUILD_BOOMHOUSE, i + 1),
                v7: i + 1, grade: 1 + i / 2);
        // Tiers are looked up kind by kind, so none may be missing before the last gun. Nobody makes powder in this age.
        string[] powders = ["Coarse Powder", "Fine Powder", "Corned Powder"];
        for (var i = 0; i < powders.Length; i++)
            Item(Cannons + 10 + i, powders[i], "For guns.", eITEM_TYPE.ITEM_TYPE_MUNITION, "barrel",
                (int)eITEM_USE_TYPE.FORGE_GUNPOWDER, v6: NotMade);
        for (var i = 0; i < 2; i++)
        {
            var name = i == 0 ? "Powder Torpedo" : "Greek Fire Torpedo";
            Item(31501 + i, name, "A small boat full of powder.", eITEM_TYPE.ITEM_TYPE_TORPEDO, "torpedo", 101 + i,
                v7: i + 1, grade: 2 + i * 2);
            Of<TableTorpedoInfo>().Add(new
            {
                Kind = 101 + i, Tier = i + 1, Name = name, Torpedo_Type = i + 1, Torpedo_GunpowerToShip = 20 + i * 15,   // of the wall, in hundredths
                Torpedo_GunpowerToTroop = 300 + i * 500,
                Torpedo_Cannon_Cnt = 1 + i,
                TorpedoBread = 500 * (1 + i * 3), TorpedoWood = 2000 * (1 + i * 3), TorpedoIron = 1500 * (1 + i * 3),
                TorpedoSilver = 300 * (1 + i * 3),
                TorpedoTime = 600 * (1 + i * 2), Torpedo_Unlock_BuildingLevel = 1 + i * 10,
            });
        }
    }

    void Equipment()
    {
        Percent(RESOURCE_CRAFT_ENCHANT_GOLD_SALE, 1);   // the server gives it after tries in vain
        var number = 1;
        for (var part = 0; part < 6; part++)
            for (var i = 0; i < 3; i++, number++)
                for (var grade = 0; grade < 6; grade++)
                    Item(Materials + part * 100 + i + grade * 1000, _materials[part][i],
                        $"For equipment: {_parts[part + 1].ToLowerInvariant()}.",
                        eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL, _materials[part][i].Replace(" ", "").ToLowerInvariant(),
                        v1: grade == 0 ? number : number + grade * 100, grade: grade + 1);

        (string Name, string Icon, eBUFF_STAT_KIND First, eBUFF_STAT_KIND Second)[] sets =
            [("Builder", "hammer", TIME_BUILD, RESOURCE_BUILD), ("Scholar", "book", TIME_RESEARCH, RESOURCE_RESEARCH),
             ("Buccaneer", "swords", BATTLE_TROOP_ATTACK, BATTLE_TROOP_HEALTH),
             ("Gunner", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, BATTLE_SHIP_ARMOR),
             ("Merchant", "barrel", AMOUNT_PRODUCE_RESOURCE, SPEED_COLLECT_ISLE),
             ("Lamplighter", "light", TIME_BUILD, TIME_RESEARCH), ("Commodore", "medal", BATTLE_SHIP_GUNPOWER_SHIP, BATTLE_TROOP_ATTACK)];
        string[] pieces = ["", "Hat", "Coat", "Gloves", "Boots", "Blade", "Charm"],
            icons = ["", "hat", "armour", "glove", "boot", "sword", "ring"];
        for (var set = 1; set <= sets.Length; set++)
        {
            var (name, icon, first, second) = sets[set - 1];
            uint one = Percent(first, 0.5), two = Percent(second, 0.5);
            var (type, rank) = set > PlainSets ? (2, set - 3) : (1, set);
            Of<TableCraftEquipmentSetInfo>().Add(new
            {
                _setKind = set, setType = type, atlasName = "Atlas_Item", setIconName = icon, level = SetLevel(set),
                setName = $"{name}'s Set",
                setInstruction = $"The whole set strengthens what a {name.ToLowerInvariant()} does best.",
                buffsPerTier = Enumerable.Repeat($"({OfSet(first)}:{OfSet(second)})", 8),
            });
            for (var part = 1; part <= 6; part++)
            {
                var kind = 60000 + set * 100 + part;
                Item(kind, $"{name}'s {pieces[part]}", $"Part of the {name}'s Set.", eITEM_TYPE.ITEM_TYPE_EQUIPMENT, icons[part], 0,
                    PieceLevel(set), part, grade: rank);
                var group = (part - 1) * 3;
                Of<TableCraftEquipmentRecipeInfo>().Add(new
                {
                    _ceKind = kind, _setKind = set, setType = type, buffLevel = rank,
                    _materialgroup = Enumerable.Range(1, 3).Select(i => $"({group + i}:{rank * 2 - 1})"),
                    _bufUidSlots = new[] { Option(first), Option(second) }, tierGrade = Math.Min(rank, type == 1 ? 5 : 4),
                });
                Of<TableEquipmentGrowInfo>().Add(new
                {
                    ceKind = kind, uidSlots = new[] { one, two }, maxLevel = new[] { 10, 10 }, growItemKind = 33000,
                    growNeedNum = string.Join(';', Enumerable.Range(1, 10)),
                    redistributeItemKind = 33000, redistributeNeedNum = "1;2;3", maxGrowLv = 10, itemSellRate = 5000,
                });
            }
        }
        for (var type = 1; type <= 2; type++)
            for (var tier = 1; tier <= 10; tier++)   // half a day is time enough to sail after the raiders; gold saves the way
            {
                var some = Enumerable.Range(1, sets.Length).Where(set => set > PlainSets == (type == 2)).ToList();
                Of<TableBootyInfo>().Add(new
                {
                    ID = type * 100 + tier, SetType = type, Tier = tier, GetPer = 5000,
                    dicGetNeedGold = DataText.List(some.Select(set => (SetLevel(set), 20 + 4 * PieceLevel(set) + 10 * tier))),
                    dicGetNeedTime = DataText.List(some.Select(set => (SetLevel(set), 12 * 3600))),
                });
            }
        int[] odds = [5000, 2500, 1300, 700, 350, 150];   // of the six tiers that a set can have
        for (var grade = 1; grade <= 5; grade++)
            Of<TableManufactureRatio>().Add(new { grade,
                tratios = Enumerable.Range(1, 10).Select(tier => odds.ElementAtOrDefault(tier - Math.Min(grade, 3))) });
        for (var parts = 1; parts <= 6; parts++)
            Of<TableMixCraftMaterialInfo>().Add(new { Kind = parts, TierValue = Enumerable.Repeat(80, 8),
                TierMatValue = new[] { 6 / parts, 36 / parts, 72 / parts } });
        // grades of material, levels of sets
        (int Type, int Set, int Level)[] works = [.. new[] { 1, 2, 3, 4, 5, 6, 10, 15, 20, 25 }.Select(level => (1, level, level)),
            .. Enumerable.Range(PlainSets + 1, sets.Length - PlainSets).Select(set => (2, SetLevel(set), PieceLevel(set)))];
        foreach (var (type, set, level) in works)
            Of<TableWorkshopInfo>().Add(new
            {
                _id = type == 1 ? level : 100 + set, _setType = type, _optionLevel = set,
                _requireSilver = Levels(10, i => Curve(500 * level, 1.5, i)),
                _requireSecond = Levels(10, i => Curve(60 * level, 1.6, i)), noticeGuildLv = 5, noticeFacebookLv = 6,
                _giveupSiler = 200 * level, _rewarditemkind = 33000, _tier_per_itemcount = Levels(10, i => i), sellSilverRatio = 3000,
                sellGemkind = 33000,
                sellGemNums = Levels(10, i => i), needGemkind = 33000, needGemNums = Levels(10, i => i * level),
            });
    }

    /// <summary>Later sets are masterpieces.</summary>
    const int PlainSets = 5;

    /// <summary>The level of the workshop that can make a set, or of the master; the first set is for beginners.</summary>
    static int SetLevel(int set) => set > PlainSets ? 2 + 3 * (set - PlainSets - 1) : Math.Max(1, set * 5 - 5);
    static int PieceLevel(int set) => set > PlainSets ? 5 * (set - 2) : SetLevel(set);

    static string Levels(int count, Func<int, long> value) => string.Join(':', Enumerable.Range(1, count).Select(value));

    void Treasure()
    {
        for (var i = 0; i < _treasures.Length; i++)
        {
            var (name, piece, stat, icon) = _treasures[i];
            int number = i + 1, kind = Treasures + number, set = i / SetSize + 1;
            Item(kind, name, "A treasure of the old sea lords. Its pieces make it stronger.", eITEM_TYPE.ITEM_TYPE_TREASURE, icon,
                set, grade: 6);
            for (var j = 1; j <= 7; j++)
                Item(TreasurePieces + number * 10 + j, $"{piece} {"I II III IV V VI VII".Split(' ')[j - 1]}", $"Belongs to: {name}.",
                    eITEM_TYPE.ITEM_TYPE_TREASUREITEM,
                    icon, set, kind, 10 * j, grade: 1 + j * 5 / 7);
            Of<TableTreasureInfo>().Add(new
            {
                treasureKind = kind, _TextKeyTreasureName = new Say(name), treasureSetKind = set,
                _TextKeytreasureSetName = new Say(_sets[set - 1].Name),
                treasurePosition = i % SetSize + 1, treasureBuffKinds = Percent(stat, 1),
                listLevelInfo = Enumerable.Range(1, 14).Select(level => $"({(level == 1 ? 10 : Curve(100, 1.3, level - 1))}:{level})"),
                _TextKeybuffName = new Say(_stats[stat]),
                illustName = icon, listDropMonsterKinds =
                    string.Join(':', Enumerable.Range(1, MonsterLevels).Where(monster => PieceOf(monster) / 10 % 100 == number)),
            });
        }
        uint[][] buffs =
        [
            [Plus(TIME_BUILD, 1800)], [Plus(TIME_BUILD, 1800)],   // of work, and of growth
            [Percent(SPEED_SAIL, 3), Percent(SPEED_COLLECT_ISLE, 2), Percent(BATTLE_SHIP_ARMOR, 1)],
            [Percent(BATTLE_SHIP_GUNPOWER_SHIP, 3), Percent(BATTLE_TROOP_ATTACK, 2)],
            [Percent(BATTLE_SHIP_ARMOR, 3), Percent(BATTLE_TROOP_HEALTH, 2)],
        ];
        for (var i = 0; i < _sets.Length; i++)
        {
            var (name, about, skill, does, first, second, icon) = _sets[i];
            var set = i + 1;
            Of<TableTreasureCollectionInfo>().Add(new
            {
                SkillKind = set * 100, BuffUIDs = string.Join(':', buffs[i]), TreasureSkillName = skill, CooldownTime = 86400,
                SkillDuration = 3600, TreasureSkillComment = does,
                TreasureSkillIcon = icon, TreasureSetName = name,
                TreasurePosition = Levels(SetSize, place => Treasures + i * SetSize + place), IllustName = "chest",
                Sequence = set, TreasureSetComment = about, TreasureSetKind = set, Desc1 = first, Desc2 = second == "" ? first : second,
            });
        }
    }

    /// <summary>The piece that a monster has swallowed.</summary>
    static int PieceOf(int monster) => TreasurePieces + ((monster - 1) % 25 + 1) * 10 + 1 + monster % 7;

    void Buffed()
    {
        // The price is about what an effect saves or brings at its best. How much it is stands in the item's text alone.
        (string Name, string Does, eBUFF_STAT_KIND Stat, double Step, int Level, int Hours, int Price, string Icon)[] items =
        [
            ("Truce Flag (8\u00a0h)", "Nobody may attack your harbour", ITEM_PROTECT, 1, 1, 8, 130, "shield"),
            ("Truce Flag (24\u00a0h)", "Nobody may attack your harbour", ITEM_PROTECT, 1, 1, 24, 290, "shield"),
            ("Truce Flag (3\u00a0d)", "Nobody may attack your harbour", ITEM_PROTECT, 1, 1, 72, 770, "shield"),
            ("Fog Bank", "Scouts and watchtowers see nothing, and raiders come weaker", ITEM_INTERRUPTSCOUT, 1, 1, 24, 50, "eye"),
            ("War Drums", "Your troops attack {0}harder", BATTLE_TROOP_ATTACK, 1, 20, 24, 100, "swords"),
            ("Oak Shields", "Your troops stand {0}firmer", BATTLE_TROOP_DEFENSE, 1, 20, 24, 100, "shield"),
            ("Gatherers' Nets", "Gathering at sea is {0}faster", SPEED_COLLECT_ISLE, 1, 50, 24, 150, "fish"),
            ("Harvest Home", "Each harvest brings {0}more", AMOUNT_PRODUCE_RESOURCE, 1, 25, 24, 290, "wheat"),
            ("Short Rations", "Your troops eat {0}less", RESOURCE_TROOP_FOODCONSUMPTION, 1, 50, 24, 30, "bread"),
            ("Carpenters' Beer", "Buildings take {0}less time", TIME_BUILD, 1, 15, 24, 145, "hammer"),
            ("Master Builder's Plans", "Buildings take {0}less time", TIME_BUILD, 1, 30, 24, 290, "blueprint"),
        ];
        for (var i = 0; i < items.Length; i++)
        {
            var (name, does, stat, step, level, hours, price, icon) = items[i];
            var time = hours switch { 24 => "a day", 72 => "three days", _ => $"{hours} hours" };
            Item(3000 + i, name, $"{string.Format(does, $"{level * step}% ")} for {time}.", eITEM_TYPE.ITEM_TYPE_BUFF, icon, i < 3 ? (int)eITEM_USE_TYPE.BUFF_SHIELD : 1, Percent(stat, step),
                level, v4: hours * 3600,
                v6: price, v7: level, grade: 2 + i % 4);
            if (i > 0 && items[i - 1].Stat == stat) continue;
            // Shields stand with the harbour's effects alone, all else on both pages.
            Of<TableCityBuffInfo>().Add(new
            {
                City_Buff_Kind = i == 0 ? 100 : i + 1, City_Buff_Icon = icon, City_Buff_Atlas = "Atlas_Item", City_Buff_Name = _stats[stat],
                City_Buff_Comment = $"{string.Format(does, "")}.",
                City_Buff_Tip = "An item starts it, or lengthens it.",
                items = DataText.All([.. Enumerable.Range(i, items.Length - i).Where(item => items[item].Stat == stat)
                    .Select(item => (3000 + item, 1))]),
                City_Buff_Tab = i == 0 ? 0 : 2,
            });
        }
        Item(WINNERS_LIGHT_ITEM_KIND, "Winner's Light", "For a day your harbour shines where everybody at sea can see it.",
            eITEM_TYPE.ITEM_TYPE_BUFF,
            "light", 1, "", v4: 24 * 3600, v6: 100, grade: 5);
        Item(GATHERERS_TRUCE_ITEM_KIND, "Fishermen's Truce", "For two hours nobody attacks your fleets that gather.",
            eITEM_TYPE.ITEM_TYPE_BUFF,
            "flag", 1, "", v4: 2 * 3600, v6: 3, grade: 2);
        Of<TableCityBuffInfo>().Add(new
        {
            City_Buff_Kind = 101, City_Buff_Icon = "flag", City_Buff_Atlas = "Atlas_Item", City_Buff_Name = new Say("Gathering in peace"),
            City_Buff_Comment = "Nobody attacks your fleets while they gather.", City_Buff_Tip = "One flag flies over all your fleets.",
            items = DataText.All([(GATHERERS_TRUCE_ITEM_KIND, 1)]), City_Buff_Tab = 2,
        });
        Of<TableSpecialRewardInfo>().Add(new { kind = WINNERS_LIGHT_ITEM_KIND, isleEffect = 5, shipEffect = 5, imageName = "light" });
        Of<TableCityBuffInfo>().Add(new
        {
            City_Buff_Kind = 11002, City_Buff_Icon = "light", City_Buff_Atlas = "Atlas_Item",
            City_Buff_Name = new Say("Light of the harbour"),
            City_Buff_Comment = "Your harbour shines at sea.", City_Buff_Tip = "Whoever wins the race of the day gets one.",
            items = DataText.All([(WINNERS_LIGHT_ITEM_KIND, 2)]), City_Buff_Tab = 0,
        });
        Of<TableCityBuffInfo>().Add(new
        {
            City_Buff_Kind = 11001, City_Buff_Icon = "scroll", City_Buff_Atlas = "Atlas_Item", City_Buff_Name = new Say("Insurance"),
            City_Buff_Comment = "You lose only half of what raiders carry off.", City_Buff_Tip = "It comes with the harbour charter.",
            items = DataText.All([(INSURANCE_ITEM_KIND, 0)]), City_Buff_Tab = 0,
        });
        Item(3550, "Keg of Rum", "For an hour the whole harbour works gladly: each harvest brings 10% more.", eITEM_TYPE.ITEM_TYPE_BUFF, "bottle", 1,
            Percent(AMOUNT_PRODUCE_RESOURCE, 1), 10, v4: 3600, v6: 20, v7: 1);
        Item(LargerCup, "Larger Glass", "For three days twice as much rum fits into the glass.", eITEM_TYPE.ITEM_TYPE_BUFF, "bottle", 1,
            Percent(RUM_GLASS_SIZE, 50), 2, v4: 3 * 24 * 3600, v6: CellarShelf, v7: 41, grade: 3);
        Of<TableCityBuffInfo>().Add(new
        {
            City_Buff_Kind = 102, City_Buff_Icon = "bottle", City_Buff_Atlas = "Atlas_Item", City_Buff_Name = _stats[RUM_GLASS_SIZE],
            City_Buff_Comment = "Twice as much rum fits into it.", City_Buff_Tip = "The cellarman sells larger ones.",
            items = DataText.All([(LargerCup, 0)]), City_Buff_Tab = 2,
        });
    }
}
