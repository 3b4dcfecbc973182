namespace GaleHarbour;

/// <summary>What a production costs: four resources and time in seconds.</summary>
public record struct RequireToProduce(double bread, double wood, double iron, double silver, double timeSec)
{
    public readonly long Bread => (long)bread;
    public readonly long Wood => (long)wood;
    public readonly long Iron => (long)iron;
    public readonly long Silver => (long)silver;
    public readonly long TimeSec => (long)timeSec;

    public static RequireToProduce operator +(RequireToProduce a, RequireToProduce b) =>
        new(a.bread + b.bread, a.wood + b.wood, a.iron + b.iron, a.silver + b.silver, a.timeSec + b.timeSec);
    public static RequireToProduce operator *(RequireToProduce one, double times) =>
        new(one.bread * times, one.wood * times, one.iron * times, one.silver * times, one.timeSec * times);

    /// <summary>The cost with the owner's buffs, in whole numbers; both the price on screen and the one that is charged.</summary>
    public void Apply(IStatBuff buffs, BuffPredicator pred, eBUFF_STAT_KIND resource, eBUFF_STAT_KIND time, bool closeToZero = false)
    {
        buffs.GetFigure((int)resource, out var cost, pred);
        buffs.GetFigure((int)time, out var duration, pred);
        this = new(Whole(bread, cost), Whole(wood, cost), Whole(iron, cost), Whole(silver, cost), Revise.FarFromZero(Buffed(timeSec, duration)));

        double Whole(double amount, UNITVALUE figure) => closeToZero ? Revise.CloseToZero(Buffed(amount, figure)) : Revise.FarFromZero(Buffed(amount, figure));
        static double Buffed(double amount, UNITVALUE figure) => figure.zero ? amount : IStatBuff.DEFAULT_CALC.Calculate(0, amount, figure);
    }
}
