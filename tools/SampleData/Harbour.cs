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
        Skills();
        Lords();
        Quests();
        Sea();
        Guild();
        Shop();
        Events();
        Help();
        Leagues(folder);
        foreach (var sheet in _sheets.Values) sheet.Write(folder);
        _texts.Write(folder);
        Constants.Write(folder);
    }

    /// <summary>A cost or a time that grows with the level, rounded so that it reads well.</summary>
    static long Curve(double first, double growth, int level)
    {
        var value = first * Math.Pow(growth, level - 1);
        var step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(value, 1))) - 1));
        return (long)(Math.Round(value / step) * step);
    }
}
