namespace GaleHarbour;

/// <summary>Materials come in grades: some of one grade become one of the next.</summary>
public static class MaterialGrade
{
    public const int ForNext = 4;
    /// <summary>Between the kinds of two grades.</summary>
    public const int Step = 1000;
}
