namespace GaleHarbour;

/// <summary>The least and the most of something.</summary>
public struct PAIR_RANGE(int minimum, int maximum)
{
    public int minimum = minimum, maximum = maximum;
}
