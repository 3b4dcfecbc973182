/*
 * Adds and scales costs part by part, without rounding. Time scales along with the resources: 10
 * wood and 60 seconds times 3 make 30 wood and 180 seconds.
 */
namespace GaleHarbour;

/// <summary>What a production costs: four resources and time in seconds.</summary>
public record struct RequireToProduce(double bread, double wood, double iron, double silver, double timeSec)
{
    public static RequireToProduce operator +(RequireToProduce a, RequireToProduce b) =>
        new(a.bread + b.bread, a.wood + b.wood, a.iron + b.iron, a.silver + b.silver, a.timeSec + b.timeSec);
    public static RequireToProduce operator *(RequireToProduce one, double times) =>
        new(one.bread * times, one.wood * times, one.iron * times, one.silver * times, one.timeSec * times);
}
