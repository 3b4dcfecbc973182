using static GaleHarbour.GameDefine;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    static readonly string[] _troops =
        ["Salty Dogs", "Swordsmen", "Gunbirds", "Shielders", "Amazons", "Musketeers", "Pauldrons", "Berserkers", "Hawkeyes", "Ironskulls",
            "Corsair Guards", "Tide Reavers"];

    void Troops()
    {
        for (var kind = 1; kind <= _troops.Length; kind++) Troop(kind, kind, _troops[kind - 1], 2);
        for (var kind = 57; kind <= 62; kind++) Troop(kind, kind - 50, $"Undying {_troops[kind - 51]}", 10);

        void Troop(int kind, int tier, string name, int type)
        {
            var immortal = type == 10;
            var armed = !immortal && tier > 2;   // the forge comes later than the barracks
            var (strength, price) = immortal ? (1.3, 3) : (1, 1);
            var role = (tier - 1) % 3 + 1;
            Of<TableBarrackInfo>().Add(new
            {
                Kind = kind, Tier = tier, Name = name, Army_Type = type, Army_Class = role,
                // Large numbers: what is better by a hundredth is to be felt, and they are counted in whole points
                Army_Attack = Curve((role == 3 ? 140 : 100) * strength, 1.28, tier),
                Army_Defense = Curve((role == 1 ? 120 : 80) * strength, 1.28, tier),
                Army_Health = Curve((role == 2 ? 500 : 400) * strength, 1.26, tier),
                Army_AttackSpeed = 100 + role * 10, Army_Labor = 5 + tier,
                HireBarrackLevel = Math.Max(1, (int)Math.Ceiling((tier - 1) * 30 / 11.0)),
                HireBread = Curve(4 * price, 1.3, tier), HireWood = Curve(2 * price, 1.3, tier),
                HireSilver = tier < 4 ? 0 : Curve(price, 1.5, tier - 3),
                HireItemKind = armed ? Weapons + tier - 1 : 0, HireItemCount = armed ? 1 : 0, HireTime = Curve(4, 1.12, tier),
                CureTime = Curve(2, 1.06, tier),
                CoaxTime = Curve(8, 1.3, tier),
                Instruction = immortal ? "Falls, and rises again." : new[] { "Pikes hold the line.", "Blades decide a boarding.",
                    "Muskets strike from afar." }[role - 1], SkillKind = immortal ? "" : TroopPlan(tier), ConsumeBread = 15 * tier,
                ReleaseRatio = 5000,
            });
            if (tier > 1)
                Of<TableArmyTierupInfo>().Add(new
                {
                    ArmyKind = kind, Bread = Curve(2, 1.3, tier), Wood = Curve(1, 1.3, tier),
                    Silver = tier < 4 ? 0 : Curve(0.5, 1.5, tier - 3), Time = Curve(2, 1.12, tier),
                    NeedArmyKind = immortal ? DataText.List((tier, 1)) : DataText.List((kind - 1, 1)),
                    NeedWeaponKind = DataText.List((Weapons + tier - 1, 1)),
                });
        }
    }
}
