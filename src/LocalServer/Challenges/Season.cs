namespace GaleHarbour.Server;

/// <summary>A season of a challenge. They follow each other by the calendar, so that nobody has to open them.</summary>
public readonly record struct Season(int Number, long Start, long End)
{
    /// <summary>The first of January 2025.</summary>
    const long First = 1735689600;

    /// <param name="rest">Days at its end when the next is awaited.</param>
    public static Season At(long now, int days, int rest = 0) => Of((int)Math.Max(0, (now - First) / (days * OneDay)) + 1, days, rest);

    public static Season Of(int number, int days, int rest = 0)
    {
        var start = First + (number - 1L) * days * OneDay;
        return new(number, start, start + (days - rest) * OneDay);
    }

    /// <summary>The season that runs; between two of them the next one.</summary>
    public static Season Next(long now, int days, int rest) => At(now, days, rest) is var season && season.Runs(now) ? season
        : At(now + rest * OneDay, days, rest);

    public bool Runs(long now) => now >= Start && now < End;
}
