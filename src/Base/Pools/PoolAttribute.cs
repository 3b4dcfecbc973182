namespace GaleHarbour;

/// <summary>How many objects of a class its pool starts with, and how many it makes when it runs dry.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PoolAttribute(int capacity, int increment) : Attribute
{
    public int Capacity => capacity;
    public int Increment => increment;
}
