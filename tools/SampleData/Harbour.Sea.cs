using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    /// <summary>
    /// With the element that only the elders of a kind have. Light and dark hurt each other alike: against them no navigator would help.
    /// </summary>
    static readonly (string Name, string About, eSHIPMATE_ATTRIBUTE Element)[] _monsters =
    [
        ("Reef Crab", "Its claws go through planks.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER),
        ("Lantern Eel", "Follow its light and you follow it down.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE),
        ("Barnacle Giant", "Mistaken for a rock, once.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER),
        ("Sea Hag", "Sells wind by the knot.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND),
        ("Hammer Ray", "Rams first.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE),
        ("Ink Serpent", "The water turns black before it comes.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER),
        ("Coral Golem", "Grows a little every year.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE),
        ("Storm Petrel", "As large as a mainsail.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND),
        ("Drowned Crew", "Still waiting for their pay.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND),
        ("Kraken", "Older than the charts.", eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER),
    ];

    /// <summary>
    /// Farther out the same kinds come back, older and stronger, with a hide and an element, and what is told of them is another story.
    /// </summary>
    static readonly string[] _older = ["", "Grey ", "Deep ", "Black "];
    static readonly string[][] _laterOnes =
    [
        ["The barnacles on it have names.", "The light went out. The eel did not.", "Ships have moored at it.", "Her knots are free. The untying is not.",
            "It has a collection of figureheads.", "It writes. Nobody has answered.", "Two reefs ago it was smaller.", "It nests in topmasts, and takes them home.",
            "They have elected a new captain.", "It remembers your grandfather's ship."],
        ["It walks where there is no bottom.", "Somebody down there has hung up lamps.", "The tide goes round it.", "She no longer sells. She collects.",
            "You hear the dent before the blow.", "The ink has not faded since the old wars.", "Divers have found a door in it.", "It does not land. It settles.",
            "They row without water.", "The charts show it as an isle."],
        ["The others make room for it.", "At night the sea is darker around it.", "It has swallowed an anchorage.", "Even the wind asks her first.",
            "There is nothing left that it has not rammed.", "Whole letters are missing from the alphabet.", "It has stopped growing. It had enough.",
            "When it flies, the lamps are lit at noon.", "Nobody has told them that it is over.", "It was here first."],
    ];

    static readonly (string Name, string Icon, int Price, double Volume)[] _goods =
    [
        ("Salt Fish", "fish", 12, 1), ("Sailcloth", "sailcloth", 20, 1), ("Ale", "barrel", 15, 1.5), ("Olive Oil", "oliveoil", 28, 1),
        ("Honey", "honey", 35, 1),
        ("Wool", "wool", 18, 2), ("Tin", "tin", 40, 1), ("Copper", "copper", 48, 1), ("Glass", "glassware", 60, 1),
        ("Paper", "sheets", 44, 0.5),
        ("Tea", "tea", 75, 0.5), ("Coffee", "coffee", 82, 0.5), ("Sugar", "sugar", 66, 1), ("Pepper", "pepper", 95, 0.5),
        ("Silk", "silk", 140, 0.5),
        ("Porcelain", "porcelain", 160, 1), ("Ivory Chessmen", "chessmen", 180, 0.5), ("Clocks", "clock", 210, 1),
        ("Saffron", "saffron", 260, 0.2), ("Pearls", "pearls", 320, 0.1),
    ];

    /// <summary>The cities with what people say there.</summary>
    static readonly (string Name, string Rumour)[] _cities =
    [
        ("Port Amaranth", "Somebody has bought every lamp in the city. He paid in feathers."),
        ("Saltmere", "The old people pack a bag each autumn. Ask why, and they unpack it again."),
        ("Vessany", "The glassblower once made five bottles large enough for ships. Nobody has wanted a sixth."),
        ("Old Harrow", "One night is missing from the city's register. The page was cut out with great care."),
        ("Tarn Quay", "The yard still has an order for a ship that must not creak. Paid, and never signed."),
        ("Belisande", "All clocks here strike three long, two short at midnight. Nobody sets them so."),
        ("Cape Wren", "The lighthouse is to burn again. A woman with a lantern has bought all the nails."),
        ("Mirador", "On clear nights there is a star too low in the west. The pilots call it the Window."),
        ("Skerrivore", "The seals whistle here. Always the same five notes."),
        ("Lowenport", "The Company has an office with twelve doors. On each it says: next door."),
        ("Santa Dorna", "When the choir sings of the Tenacity, the oldest ones weep at a verse that is not there."),
        ("Quillon Bay", "Divers hear a bell under the bay. The fish keep time."),
    ];

    /// <summary>Pirates whom everybody knows by name.</summary>
    static readonly (string Name, string About)[] _pirates =
    [
        ("Polite Marrow", "He knocks before he boards."),
        ("Widow Sallow", "Nobody has ever met a husband."),
        ("Nine-Finger Osk", "He says that the tenth is buried with the silver."),
        ("Mother Brine", "Her crew calls her Mother. So do her debtors."),
        ("Quiet Lambert", "He has not said a word since he took the bishop's ship."),
        ("Old Half-Past", "He is never on time, and always there."),
    ];

    void Sea()
    {
        for (var level = 1; level <= 40; level++)
        {
            var which = (level - 1) % _monsters.Length;
            var again = (level - 1) / _monsters.Length;
            var (name, about, element) = _monsters[which];
            Monster(level, $"{_older[again]}{name}", again == 0 ? about : _laterOnes[again - 1][which], 1, level, 1500 * level, which + 1,
                element: again == 0 ? 0 : element);
        }
        for (var i = 0; i < 6; i++) Monster(MIN_VETERAN_KIND + i,
            new[] { "Imperial Patrol", "Imperial Hunters", "Imperial Veterans" }[i / 2],
            "They come every three hours, and leave on the stroke of the bell.", 1, 6 + i * 4, 2500 * (6 + i * 4), VeteranShip);
        foreach (var (i, (name, about)) in _pirates.Index())
            Monster(MIN_PIRATE_KIND + i, name, about, 1, 8 + i * 4, 2500 * (8 + i * 4), PirateShip);
        string[] merchants = ["Coaster", "Grain Barge", "Wine Ship", "Spice Trader", "Silk Convoy", "Silver Fleet", "Crown Packet",
            "Tea Clipper", "Ivory Merchant",
            "Treasure Galleon"];
        for (var i = 0; i < merchants.Length; i++)
            Monster(MIN_MERCHANT_KIND + i, merchants[i], "Deep in the water, and slow.", 1, 1 + i, 4000 * (i + 1), MerchantShip, 11);
        for (var i = 0; i < 6; i++) Monster(MIN_RAID_MONSTER_KIND + i * 50,
            $"{new[] { "Wild", "Raging", "Ancient" }[i / 2]} {_monsters[9 - i].Name}",
            "Old, large and out of temper.", 2, 5 + i * 5, 500_000 * (i + 1), RaidModels + 10 - i, 10 - i);
        // One after the other within an hour; an alliance gets as far as it is strong
        (string Name, int Health, int Ship)[] sirens =
        [
            ("Coral", 12_000, 4), ("Pearl", 30_000, 6), ("Moon", 80_000, 7), ("Amber", 160_000, 9),
            ("Storm", 350_000, 10), ("Silver", 600_000, 12),
        ];
        foreach (var (i, (name, health, ship)) in sirens.Index())
            Monster(MERMAIDISLE_RAID_MONSTER_KIND_MIN + i, $"{name} Siren", "Guards the mermaids' isle.", 1,
                6 + i * 4, health, SirenModel, 12, ship);
        // Neighbours take three quarters of its health while it stays; a lord with a castle of that level one part in forty at a time
        (string Name, string About, int Level, int Health, int Ship)[] bosses =
        [
            ("Leviathan's Calf", "Playful, and as long as your pier.", 10, 75_000, 6),
            ("Leviathan", "The sea itself seems to rise.", 17, 220_000, 8),
            ("Leviathan's Mother", "She has heard about the calf.", 24, 540_000, 11),
            ("Leviathan's Grandmother", "Leaves before she has arrived.", 31, 1_000_000, 13),
        ];
        foreach (var (i, (name, about, level, health, ship)) in bosses.Index())
            Monster(WORLDBOSS_KIND_MIN + i, name, about, 1, level, health, BossModel, 13, ship);
        for (var i = 1; i <= 5; i++)
            Of<TableMonsterPirateInfo>().Add(new { MonsterKind = i,
                MonsterName = $"Pirate {new[] { "Skiff", "Sloop", "Brig", "Frigate", "Flagship" }[i - 1]}",
                MonsterType = 1, MonsterLevel = i * 5, MonsterExp = i * 100, MonsterDropItem = new[] { 1101, 1201, 33100 },
                MonsterRecyclerKind = 1,
                MonsterInstruction = "Flies no flag you would want to salute." });

        for (var level = 1; level <= 15; level++)
        {
            var (resource, place, amount) = new[] { (1, "Fishing Ground", 5000), (2, "Driftwood Bank", 5000), (4, "Silver Wreck", 2000),
                (5, "Sunken Gold", 3) }[(level - 1) % 4];
            var rich = 1 + (level - 1) / 4;
            Of<TableFieldResourceInfo>().Add(new { kind = level, name = place,
                scatter = 10, level = rich, resourceType = resource, resourceSize = Curve(amount, 1.5, rich), limitTime = 7200,
                limitLord = 1 + rich / 2,   // allies share what is worth it
                monstertKind = level, instruction = "Send a fleet to gather here.", alramLevel = 3 * rich - 2, bonusName = "",
                sacking = rich > 1 ? 1 : 0 });   // worth a fight
            // An empty place for a ship takes one column, a ship takes two.
            var cells = new List<string> { $"({Math.Min(12, level)}:{1 + level / 3})", DataText.List((Math.Min(10, level), 50 * level)) };
            cells.AddRange(Enumerable.Repeat("", 9));
            cells.Add(DataText.List((Math.Min(10, level), 100 * level)));
            cells.Add($"({KIND_BUILD_CASTLE}:{level}:1)");
            Isle(level, $"Imperial {new[] { "Outpost", "Fort", "Citadel" }[(level - 1) / 5]}", cells);
        }
        for (var i = 1; i <= 5; i++) Of<TableChaoticInfo>().Add(new { Kind = i, LevelGap = i * 2, IncreaseTime = i * 600 });

        for (var i = 0; i < _goods.Length; i++) Of<TableTradeItemInfo>().Add(new { Kind = 500 + i, Name = _goods[i].Name,
            Icon = _goods[i].Icon, Cost = _goods[i].Price,
            Volume = _goods[i].Volume * 10, Output = 1, Consumption = 1 });
        eBUFF_STAT_KIND[] gifts = [AMOUNT_PRODUCE_RESOURCE, TRADE_TAX, SPEED_COLLECT_ISLE, TIME_BUILD];
        for (var i = 0; i < _cities.Length; i++)
            Of<TableTradeCityInfo>().Add(new
            {
                Kind = i + 1, Name = _cities[i].Name, Type = 1, AffectedGroup = i % gifts.Length + 1,
                Population = 20_000 + i * 7_000, Tax = 3, Fluctuations = 10,
                TerritorryCount = i + 1, TerritorryHour = 24, Massage = _cities[i].Rumour,
                dictValues = Enumerable.Range(0, 8).Select(j => Good((i * 3 + j * 2 + j / 4) % _goods.Length, i, j < 4 ? 1 : 2)),
                Image = 60 + i, buffElems = $"{Percent(gifts[i % gifts.Length], 2)}", BuffIcon = "flag",
                BuffName = $"Keys of {_cities[i].Name}",
                BuffExplain = "Your alliance holds the city.",
            });
        // The free city trades with nobody, and stands by whoever holds its harbour.
        var favour = Percent(AMOUNT_PRODUCE_RESOURCE, 3);
        Of<TableTradeCityInfo>().Add(new { Kind = BRACKHAVEN_PORT, Name = "Brackhaven", Type = BRACKHAVEN_CITY_TYPE, AffectedGroup = 5,
            Population = 120_000, TerritorryCount = 13, TerritorryHour = 24, Massage = "Nobody rules Brackhaven. They take turns.",
            Image = 60, buffElems = favour,
            BuffIcon = "castle", BuffName = "Favour of Brackhaven", BuffExplain = "The free city stands by you." });
        Of<TableBrackhavenInfo>().Add(new { Kind = BRACKHAVEN_PORT, Name = "Brackhaven", Type = 1, Population = 120_000, buffElems = favour,
            BuffIcon = "castle", BuffName = "Favour of Brackhaven", BuffExplain = "The free city stands by you." });
        BattleSkills();
    }

    /// <summary>
    /// What a town sells (1) or buys (2): one round brings two hours of the port's silver, and more in the far towns.
    /// </summary>
    static string Good(int good, int town, int state) =>
        $"({500 + good}:{Math.Max(5, 6 * Yield(30, 18 + town * 3 / 4) / _goods[good].Price)}:{state})";

    // Which model of the sea's monsters is shown, counted from the first.
    const int VeteranShip = 24, PirateShip = 23, SirenModel = 41, MerchantShip = 61, BossModel = 71, RaidModels = 80;

    /// <summary>One for each merchant: the farther he lives, the more is in it.</summary>
    const int CaptainsPurse = 1406;
    static readonly int[] _inPurse = [1000, 1200, 1500, 2000, 2500, 3200, 4000, 5000, 6500, 8000];

    void Monster(int kind, string name, string about, int type, int level, long health, int model, int? portrait = null, int body = 0,
        eSHIPMATE_ATTRIBUTE element = 0)
    {
        var (merchant, raid) = (model == MerchantShip, type == 2);
        var strength = NrMonsterDataInfo.StrengthOf(kind, type, level);
        // An element is to be met with the right navigators
        if (body > 0 || TableMonsterInfo.IsPirate(kind)) element = (eSHIPMATE_ATTRIBUTE)(kind % 3 + 1);   // fire, water or wind
        // All that a piece of equipment is made of; neighbours have what others take
        var cloth = Materials + (kind - 1) % 6 * 100;
        // The largest merchant has the last two plans; whom one hunts for a licence names it, and surely leaves it
        const int licence = 4011;
        int[] rarest = TableMonsterInfo.IsPatrol(kind) ? [PieceOf(kind), licence] : !merchant ? [PieceOf(raid ? kind / 50 : kind)]
            : level < 10 ? [ShipPlans + level] : [ShipPlans + level, ShipPlans + OrdinaryShips - 1];
        int[] drops = [merchant ? CaptainsPurse + level - 1 : 1100, 1200,   // how much bread and wood there is grows by itself
            .. Enumerable.Range(cloth, rarest.Length > 1 ? 2 : 3), .. rarest];
        Of<TableMonsterInfo>().Add(new
        {
            MonsterKind = kind, MonsterName = new Say(name, $"MONSTER_KIND_{kind}_NAME"), MonsterType = type, MonsterLevel = level,
            MonsterExp = (raid ? 75 : 50) * (merchant ? level : strength),   // hunting together is worth the trouble
            kind = drops, icon = drops.Select(item => _items[item].Icon), name = drops.Select(item => new Say(_items[item].Name)),
            MonsterRecyclerKind = model,
            MonsterPortrait = portrait ?? model, ShipPortrait = Math.Min(12, 1 + strength / 3),
            MonsterInstruction = about, MonsterHP = health, SummonTime = raid ? 3600 : 0,
            Attribute = (int)element,
            GuildHonorPoint = raid ? 100 * level : 0,
            MonsterVariation = kind <= 40 ? (level - 1) / _monsters.Length : 0,
        });
        if (body > 0)   // a single one, as strong as such a ship
        {
            Of<TableMonsterFleetInfo>().AddCells([kind, level, body, DataText.List((1, 100)), "", ""]);
            return;
        }
        Of<TableMonsterFleetInfo>().AddCells([kind, level, .. FleetOf(strength), "", ""]);
    }

    /// <summary>The ships of a monster with their crews; their kinds add up to its strength.</summary>
    static IEnumerable<object> FleetOf(int strength)
    {
        var fleet = Math.Min(5, 1 + (strength - 1) / 3);
        var crew = DataText.List((Math.Clamp(strength / 3, 1, 12), Hands(strength)));
        return Enumerable.Range(0, fleet).SelectMany(i => new object[] { ClassOf(strength, i, fleet), crew });
    }

    /// <summary>The kind of one of so many ships. The far sea's monsters keep up with the shipyards.</summary>
    static int ClassOf(int strength, int ship, int fleet) => (strength + Math.Max(0, (strength - 14) * 5 / 4) + ship) / fleet;

    /// <summary>The crew of each of a monster's ships.</summary>
    static int Hands(int level) => level < 15 ? 20 + level * 10 : level < 30 ? 16 * level - 70 : 30 * level - 580;

    void Isle(int kind, string name, List<string> cells) => Of<TableFieldIsleInfo>().AddCells([kind, new Say(name), kind, 1, .. cells]);

    /// <summary>What a navigator can do in battle. Each level does a step more, or succeeds more often.</summary>
    /// <param name="Lasting">How its effect is called that stays for some turns.</param>
    /// <param name="Chance">In ten-thousandths, at first and with each level.</param>
    sealed record BattleSkill(string Name, string Icon, eBATTLE_TARGET_TYPE Target, eBATTLE_EFFECT Effect, string About,
        int Value = 1000, int Step = 300, int Turns = 1, string Lasting = "", (int First, int Step) Chance = default,
        bool IsPassive = false);

    const int Riposte = 13;

    void BattleSkills()
    {
        BattleSkill[] skills =
        [
            new("Broadside", "cannon", eBATTLE_TARGET_TYPE.TARGET_ENEMY, eBATTLE_EFFECT.DAMAGE_POWER_TO_SHIP_RATE,
                "One ship takes all guns at once.", 800, 350),
            new("Chain Shot", "bomb", eBATTLE_TARGET_TYPE.TARGET_ENEMY_2, eBATTLE_EFFECT.DAMAGE_FIRE_SPEED_RATE,
                "Tears the rigging of two ships.", 5, 3),
            new("Patch the Hull", "hammer", eBATTLE_TARGET_TYPE.TARGET_SELF, eBATTLE_EFFECT.HEAL_SHIP_MAX_HP_RATE,
                "The carpenter earns his rum.", 300, 110),
            new("Grapeshot", "target", eBATTLE_TARGET_TYPE.TARGET_ENEMY, eBATTLE_EFFECT.POWER_TO_SHIP_TROOP_COUNT_RATE,
                "Her gunners duck, and fewer serve her guns.", -800, -500, 2, "Short of gunners"),
            new("Rally", "flag", eBATTLE_TARGET_TYPE.TARGET_OUR_ALL, eBATTLE_EFFECT.HEAL_SHIP_HP_RATE, "The whole fleet takes heart.",
                75, 25),
            new("Fire Ship", "fire", eBATTLE_TARGET_TYPE.TARGET_ENEMY_ALL, eBATTLE_EFFECT.DAMAGE_SHIP_MAX_HP_RATE,
                "Nobody likes to see one coming.", 40, 20),
            new("Burning Pitch", "fire", eBATTLE_TARGET_TYPE.TARGET_ENEMY, eBATTLE_EFFECT.DAMAGE_PER_TURNS_SHIP_MAX_HP_RATE,
                "It sticks, and it burns on.", 120, 50, 3, "Burning"),
            new("Iron Plates", "shield", eBATTLE_TARGET_TYPE.TARGET_OUR_ALL, eBATTLE_EFFECT.DEFENCE_SHIP_ARMOR_RATE,
                "Every hull takes a little more.", 2500, 1200, 3, "Armoured"),
            new("Cut Rigging", "ship", eBATTLE_TARGET_TYPE.TARGET_ENEMY, eBATTLE_EFFECT.FIRE_SPEED_FIRE_SPEED_RATE,
                "A ship that cannot turn cannot aim.", -3000, -1000, 2, "Slowed"),
            new("Bell Ringer", "bell", eBATTLE_TARGET_TYPE.TARGET_ENEMY, eBATTLE_EFFECT.STUN,
                "One ball, well placed, and nobody over there hears an order.", 1, 0, 2, "Stunned", (700, 400)),
            new("Fog Bank", "wind", eBATTLE_TARGET_TYPE.TARGET_SELF, eBATTLE_EFFECT.IMMUNE_DAMAGE,
                "They fire where she was.", 1, 0, 1, "Hidden in fog", (1000, 550)),
            new("Old Hands", "anchor", eBATTLE_TARGET_TYPE.TARGET_OUR_ALL, eBATTLE_EFFECT.POWER_TO_SHIP_POWER_TO_SHIP_RATE,
                "Gunners who have done this before, from the first shot on.", 120, 120, 99, "Well drilled", IsPassive: true),
        ];
        // What every ship does: at a ship, and with the same ball at her crew. A skill comes with it, never in place of it
        (string[] Condition, string[] Target, string[] When, int[] Value, string[] Effect, int[] Strength, int[] Turns) shot =
            (["ENEMY", "TARGET0"], ["CONPASS", "CONPASS"], ["APPLY_RATE", "CONDITION0"], [10000, 0],
            ["COMMON_POWER_TO_SHIP", "COMMON_POWER_TO_TROOP"], [10000, 10000], [0, 0]);
        foreach (var (i, skill) in skills.Index())
        {
            T[] With<T>(T[] shots, T own) => skill.IsPassive ? [own] : [.. shots, own];
            Of<TableSkillBaseInfo>().Add(new { battle_skill_kind = i + 1, SkillName = skill.Name, SkillTextKey = skill.Name,
                IconName = skill.Icon, AtlasName = "Atlas_Item", max_level = 5, skill_type = skill.IsPassive ? "PASSIVE" : "ACTIVE",
                situation = "ATTACK",
                condition = With(shot.Condition, "SELF"), target = With(shot.Target, $"{skill.Target}") });
            for (var level = 1; level <= 5; level++)
                Of<TableSkillDetailInfo>().Add(new { battle_skill_kind = i + 1, skill_level = level, skill_Desc = skill.About,
                    cooltime = skill.IsPassive ? 0 : 3, condition = With(shot.When, "APPLY_RATE"),
                    value = With(shot.Value, skill.Chance.First == 0 ? 10000 : skill.Chance.First + level * skill.Chance.Step),
                    effect_effect = With(shot.Effect, $"{skill.Effect}"),
                    effect_effect_value = With(shot.Strength, skill.Value + level * skill.Step),
                    effect_duration = With(shot.Turns, skill.Turns) });
            var stays = skill.Lasting != "";
            var name = stays ? skill.Lasting : skill.Name;
            Of<TableSkillIconInfo>().Add(new { effectDefine = $"{skill.Effect}", effType = stays ? 3 : 1, buffIconName = skill.Icon,
                buffAltName = "Atlas_Item", buffName = new Say(name), deBuffIconName = skill.Icon, deBuffAltName = "Atlas_Item",
                deBuffName = new Say(name) });
        }

        // For a ship that is hit, and so seldom that it decides no more fights than other skills do
        Of<TableSkillBaseInfo>().Add(new { battle_skill_kind = Riposte, SkillName = "Riposte", SkillTextKey = "Riposte",
            IconName = "swords", AtlasName = "Atlas_Item", max_level = 5, skill_type = "ACTIVE", situation = "TARGETED",
            condition = new[] { "ENEMY" }, target = new[] { "CONPASS" } });
        for (var level = 1; level <= 5; level++)
            Of<TableSkillDetailInfo>().Add(new { battle_skill_kind = Riposte, skill_level = level,
                skill_Desc = "Now and then a hit is returned, with an apology.", cooltime = 0,
                condition = new[] { "APPLY_RATE" }, value = new[] { 700 + level * 150 },
                effect_effect = new[] { "DAMAGE_POWER_TO_SHIP_RATE" }, effect_effect_value = new[] { 5000 },
                effect_duration = new[] { 0 } });

        Of<TableSkillBaseInfo>().Add(new { battle_skill_kind = 1000, SkillName = "Shot", SkillTextKey = "Shot", IconName = "cannon",
            AtlasName = "Atlas_Item",
            max_level = 1, skill_type = "ACTIVE", situation = "ATTACK", condition = shot.Condition, target = shot.Target });
        Of<TableSkillDetailInfo>().Add(new { battle_skill_kind = 1000, skill_level = 1, skill_Desc = "All guns that bear.", cooltime = 0,
            condition = shot.When, value = shot.Value, effect_effect = shot.Effect, effect_effect_value = shot.Strength,
            effect_duration = shot.Turns });
    }
}
