namespace GaleHarbour.Tests;

/// <summary>The report of a battle that never was, from sides written down as plainly as can be.</summary>
sealed record TestReport(TestReport.Fighter[] Attackers, TestReport.Fighter[] Defenders,
    TestReport.Wall? Port = null, TestReport.Crew[]? Troops = null, int Seed = 4711)
{
    public record Crew(int Count, int Attack = 10, int Defence = 0, int Health = 10, int Kind = 1, int Speed = 10000);

    public record Wall(int Hull, int Turrets = 0, int Power = 0, int Armour = 0, int Focus = 0);

    public record Effect(eBATTLE_EFFECT Does, int Value = 10000, int Turns = 0)
    {
        public eBATTLE_CONDITION_TARGET Tested = eBATTLE_CONDITION_TARGET.ENEMY;
        public eBATTLE_TARGET_TYPE Reached = eBATTLE_TARGET_TYPE.CONPASS;
        public eBATTLE_SKILL_CONDITION Condition = eBATTLE_SKILL_CONDITION.APPLY_RATE;
        public int Limit = 10000;
    }

    public record Skill(int Kind, params Effect[] Effects)
    {
        public eBATTLE_SKILL_TYPE Type = eBATTLE_SKILL_TYPE.ACTIVE;
        public eBATTLE_SITUATION When = eBATTLE_SITUATION.ATTACK;
        public int Pause;
    }

    /// <summary>Never turns away and never hits critically, unless she is told to.</summary>
    public record Fighter(int Hull = 10000, int Power = 1000, int Speed = 10000, int Gunpowder = 1000)
    {
        public int? Left;
        public int TroopPower, Armour, Element, Turning = -1, Critical = -1;
        public Crew[] Crews = [new(100)];
        public Skill[] Skills = [Shot];
    }

    /// <summary>What every ship can do: fire at the ship she aims at, and at the crew with the same shot.</summary>
    public static readonly Skill Shot = new(1000, new(eBATTLE_EFFECT.COMMON_POWER_TO_SHIP),
        new(eBATTLE_EFFECT.COMMON_POWER_TO_TROOP)
        {
            Tested = eBATTLE_CONDITION_TARGET.TARGET0, Condition = eBATTLE_SKILL_CONDITION.CONDITION0,
        });

    /// <summary>Any sides, with any skills there could be.</summary>
    public static TestReport Any(int seed)
    {
        var dice = new System.Random(seed);
        T[] Some<T>(int least, int most, Func<T> make) => [.. Enumerable.Range(0, dice.Next(least, most + 1)).Select(_ => make())];
        T Value<T>() where T : struct, Enum => dice.GetItems(Enum.GetValues<T>(), 1)[0];
        Crew AnyCrew() =>
            new(dice.Next(1, 2000), dice.Next(50), dice.Next(50), dice.Next(1, 50), dice.Next(1, 5), dice.Next(10) > 0 ? 10000 : 0);
        Effect AnyEffect() => new(Value<eBATTLE_EFFECT>(), dice.Next(-5000, 10001), dice.Next(4))
        {
            Tested = Value<eBATTLE_CONDITION_TARGET>(), Reached = Value<eBATTLE_TARGET_TYPE>(),
            Condition = Value<eBATTLE_SKILL_CONDITION>(), Limit = dice.Next(10001),
        };
        Skill AnySkill() => new(dice.Next(1001, 1010), Some(1, 3, AnyEffect))
        {
            Type = Value<eBATTLE_SKILL_TYPE>(), When = Value<eBATTLE_SITUATION>(), Pause = dice.Next(4),
        };
        Fighter AnyShip() => new(dice.Next(1000, 200000), dice.Next(30000), dice.Next(20) == 0 ? 0 : dice.Next(5000, 30000), dice.Next(300))
        {
            TroopPower = dice.Next(3000), Armour = dice.Next(5000), Element = dice.Next(6),
            Turning = dice.Next(500), Critical = dice.Next(5000),
            Crews = Some(dice.Next(30) == 0 ? 0 : 1, 4, AnyCrew),
            Skills = [Shot, .. Some(0, 4, AnySkill)],
        };
        Fighter[] attackers = Some(1, 20, AnyShip), defenders = Some(1, 20, AnyShip);
        if (dice.Next(2) == 0) return new(attackers, defenders, Seed: dice.Next(1, 1 << 28));
        var wall = new Wall(dice.Next(2) * 100000, dice.Next(10), dice.Next(10000), dice.Next(2000), dice.Next(10000));
        return new(attackers, dice.Next(2) == 0 ? [] : defenders, wall, Some(0, 4, AnyCrew), dice.Next(1, 1 << 28));
    }

    public GS_MAIL_BATTLE_REPORT Write() => TestReportWriter.Write(this);
}
