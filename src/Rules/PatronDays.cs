namespace GaleHarbour;

/// <summary>The thirty days on which patrons are given a present. Days begin at the same moment for everybody; one that is missed is
/// lost.</summary>
/// <param name="Taken">The last day whose present was taken; 0 for none.</param>
/// <param name="Since">When that was, or when the first day began.</param>
/// <param name="Length">How long a day is: 1 is an hour, 2 a minute.</param>
public readonly record struct PatronDays(int Taken, long Since, int Length)
{
    public const int Days = 30;

    public long Period => Length switch { 1 => 60 * 60, 2 => 60, _ => OneDay };

    int Passed(long now) => (int)(now / Period - Since / Period);

    /// <summary>Today's number; 0 when the thirty are over.</summary>
    public int Today(long now) => Math.Max(1, Taken) + Passed(now) is var today && Taken < Days && today <= Days ? today : 0;

    /// <summary>The last present was taken on this very day.</summary>
    public bool IsToday(long now) => Taken > 0 && Passed(now) < 1;

    /// <summary>There is nothing to be taken now.</summary>
    public bool IsTaken(long now) => IsToday(now) || Today(now) == 0;
}
