namespace GaleHarbour.SampleData;

/// <summary>The world of the game as numbers and words. Each subject fills its tables; kinds that others refer to have names.</summary>
sealed partial class Harbour
{
    readonly Texts _texts = new();
    readonly Dictionary<string, Sheet> _sheets = [];

    /// <summary>The sheet of a container's table.</summary>
    Sheet Of<TTable>() where TTable : ITable
    {
        var file = TableFile.For<TTable>();
        return _sheets.TryGetValue(file.Name, out var sheet) ? sheet : _sheets[file.Name] = new(file, _texts);
    }

    public void Write(string folder)
    {
        Items();
        Buildings();
        Troops();
        Ships();
        Blessings();
        Hunger();
        Skills();
        Lords();
        Quests();
        Sea();
        Stories();
        Guild();
        Shop();
        Events();
        Help();
        Leagues(folder);
        foreach (var sheet in _sheets.Values) sheet.Write(folder);
        _texts.Write(folder);
        Constants.Write(folder);
    }

    /// <summary>Fast while the harbour is young, steady up to level 30, slow beyond it.</summary>
    /// <param name="of">The last level of its youth.</param>
    static long Grow(double first, double young, double grown, double gold, int level, int of = 10) =>
        Curve(first * Math.Pow(young, Math.Min(level, of) - 1) * Math.Pow(grown, Math.Clamp(level, of, 30) - of) * Math.Pow(gold,
            Math.Max(level, 30) - 30), 1, 1);

    static long Cost(double first, int level) => Grow(first, 1.6, 1.22, 1.1, level, of: 12);
    static long Time(double first, int level) => Math.Max(5, Grow(first, 2, 1.13, 1.1, level));   // shorter than 5 seconds nobody sees it
    static long Yield(double first, int level) => Grow(first, 1.2, 1.12, 1.06, level);
    /// <summary>Young fields bring more than they would by their level, so that a second one is worth its place on the first day.</summary>
    static long Crop(double first, int level) => Grow(first, 1.084, 1.12, 1.06, level);

    /// <summary>A cost or a time that grows with the level, rounded so that it reads well.</summary>
    static long Curve(double first, double growth, int level)
    {
        var value = first * Math.Pow(growth, level - 1);
        var step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(value, 1))) - 1));
        return (long)(Math.Round(value / step) * step);
    }
}
