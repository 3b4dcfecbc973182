using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace GaleHarbour;

/// <summary>Reads the cells of a row from left to right, each into its field; the field's type says how.</summary>
public readonly struct Columns(Row row, int at, CellWatcher? watcher)
{
    static readonly PerWorld<CellWatcher?> _watcher = new(() => null);

    /// <summary>Told of every cell; only the check of the shipped data listens.</summary>
    public static CellWatcher? Watcher
    {
        get => _watcher.Value;
        set => _watcher.Value = value;
    }

    public Columns Skip(int columns = 1) => new(row, at + columns, watcher);

    public Columns To<T>(ref T field, [CallerArgumentExpression(nameof(field))] string name = "") where T : struct, INumberBase<T> =>
        Done(row.GetColumn(at, ref field), name);

    public Columns To(ref string field, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Done(row.GetColumn(at, ref field), name);

    /// <summary>A flag is written as a number.</summary>
    public Columns To(ref bool field, [CallerArgumentExpression(nameof(field))] string name = "")
    {
        var number = 0;
        var read = row.GetColumn(at, ref number);
        field = number != 0;
        return Done(read, name);
    }

    /// <summary>A date, with or without a time, in UTC.</summary>
    public Columns To(ref DateTime field, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Done(DateTime.TryParse(Cell, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out field), name);

    /// <summary>A member of an enumeration by its exact name; anything else is the member 0.</summary>
    public Columns Name<T>(ref T field, [CallerArgumentExpression(nameof(field))] string name = "") where T : struct, Enum
    {
        field = EnumString.StringToEnum<T>(Cell);
        return Done(field.ToString() == Cell, name);
    }

    /// <summary>A member by its number; a number without one is the member 0.</summary>
    public Columns Code<T>(ref T field, [CallerArgumentExpression(nameof(field))] string name = "") where T : struct, Enum
    {
        var number = 0;
        var read = row.GetColumn(at, ref number);
        field = (T)Enum.ToObject(typeof(T), number);
        if (!Enum.IsDefined(field)) (field, read) = (default, false);
        return Done(read, name);
    }

    /// <summary>One column for each place of the array.</summary>
    public Columns To<T>(T[] fields, [CallerArgumentExpression(nameof(fields))] string name = "") where T : struct, INumberBase<T>
    {
        var next = this;
        for (var i = 0; i < fields.Length; i++) next = next.To(ref fields[i], name);
        return next;
    }

    public Columns To(string[] fields, [CallerArgumentExpression(nameof(fields))] string name = "")
    {
        var next = this;
        for (var i = 0; i < fields.Length; i++) next = next.To(ref fields[i], name);
        return next;
    }

    /// <summary>Numbers as in 3:7:12, 3;7;12 or (3:7:12).</summary>
    public Columns To<T>(ref List<T> field, Bad bad = Bad.Ends,
        [CallerArgumentExpression(nameof(field))] string name = "") where T : struct, IBinaryInteger<T>
    {
        field = [];
        var read = true;
        var cell = Cell.AsSpan().Trim(TableConst.ARRAY_LR);
        if (!cell.IsEmpty)
            foreach (var piece in cell.SplitAny(TableConst.ARRAY_LRCS))
                if ((!cell[piece].IsEmpty || bad == Bad.IsZero) && Number(cell[piece], bad, ref read, out T number)) field.Add(number);
        return Done(read, name);
    }

    /// <summary>Pairs of numbers as in (101:5);(102:3), joined by ; or &amp; or |.</summary>
    public Columns Pairs<T>(ref List<T> field, Func<int, int, T> make, Bad bad = Bad.Ends,
        [CallerArgumentExpression(nameof(field))] string name = "")
    {
        var read = true;
        field = ToPairs(Cell, make, bad, ref read);
        return Done(read, name);
    }

    public static List<T> ToPairs<T>(string cell, Func<int, int, T> make, Bad bad, ref bool read)
    {
        List<T> pairs = [];
        var text = cell.AsSpan();
        foreach (var range in text.SplitAny(";&|"))
            if (Two(text[range], bad, ref read, out int first, out int second)) pairs.Add(make(first, second));
        return pairs;
    }

    /// <summary>Groups of numbers as in (512:1:3);(513:2:2); a shorter group is passed over.</summary>
    public Columns Groups<T>(string name, int size, Action<T[]> add) where T : struct, IBinaryInteger<T>
    {
        var read = true;
        foreach (var entry in Cell.Split(TableConst.SEMICOLON, StringSplitOptions.RemoveEmptyEntries))
        {
            var numbers = new List<T>();
            foreach (var piece in entry.Split([.. TableConst.ARRAY_LRC], StringSplitOptions.RemoveEmptyEntries))
                if (Number(piece, Bad.Ends, ref read, out T number)) numbers.Add(number);
            if (numbers.Count >= size) add([.. numbers]);
            else read = false;
        }
        return Done(read, name);
    }

    /// <summary>One pair as in (1203:4) into two fields; an empty cell leaves both 0.</summary>
    public Columns Pair<T1, T2>(ref T1 first, ref T2 second, Bad bad = Bad.Ends, [CallerArgumentExpression(nameof(first))] string name = "")
        where T1 : struct, IBinaryInteger<T1>
        where T2 : struct, IBinaryInteger<T2>
    {
        var read = true;
        Two(Cell, bad, ref read, out first, out second);
        return Done(read, name);
    }

    /// <summary>Pairs by their first number; the first pair of a kind counts.</summary>
    public Columns To(ref Dictionary<int, int> field, Bad bad = Bad.Ends, [CallerArgumentExpression(nameof(field))] string name = "")
    {
        List<KeyValuePair<int, int>> pairs = [];
        var next = Pairs(ref pairs, KeyValuePair.Create, bad, name);
        field = pairs.Where(pair => pair.Key > 0).DistinctBy(pair => pair.Key).ToDictionary();
        return next;
    }

    public Columns To(ref List<Item> field, Bad bad = Bad.Ends, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Pairs(ref field, (kind, count) => new(kind, count), bad, name);

    public Columns To(ref List<RewardItem> field, Bad bad = Bad.Ends, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Pairs(ref field, (kind, count) => new(kind, count), bad, name);

    public Columns To(ref List<QuestReward> field, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Pairs(ref field, (kind, quantity) => new(kind, quantity), Bad.Ends, name);

    public Columns To(ref List<ReqBuilding> field, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Pairs(ref field, (kind, level) => new(kind, (short)level), Bad.Ends, name);

    public Columns To(ref List<BranchInfo> field, [CallerArgumentExpression(nameof(field))] string name = "") =>
        Pairs(ref field, (x, y) => new((short)x, (short)y), Bad.Ends, name);

    /// <summary>Requirements and the operators between them, as in (101:3)|(102:1)&amp;(103:2).</summary>
    public Columns To(ref List<ReqParent> field, ref List<INode.Operation> operations,
        [CallerArgumentExpression(nameof(field))] string name = "")
    {
        operations = [];
        var cell = Cell;
        for (var i = 1; i < cell.Length; i++)
            if (cell[i - 1] == TableConst.RIGHT_PARENTHESIS && cell[i] is TableConst.VERTICALBAR or TableConst.AMPERSAND)
                operations.Add(cell[i] == TableConst.AMPERSAND ? INode.Operation.AND : INode.Operation.OR);
        return Pairs(ref field, (kind, level) => new(kind, (short)level), Bad.Ends, name);
    }

    /// <summary>Buff elements by their ids; one that the buff table lacks is passed over.</summary>
    public Columns To(ref List<NrBuffElemInfo> field, [CallerArgumentExpression(nameof(field))] string name = "")
    {
        field = [];
        var read = true;
        foreach (var piece in Cell.Split([TableConst.COLON, TableConst.SEMICOLON], StringSplitOptions.RemoveEmptyEntries))
            if (uint.TryParse(piece, out var uid) && TableBuffElemInfo.Instance.Get(uid) is { } elem) field.Add(elem);
            else read = false;
        return Done(read, name);
    }

    /// <summary>The cell as it stands, for a row that reads it in its own way; a missing one is empty.</summary>
    public Columns Text(out string cell, [CallerArgumentExpression(nameof(cell))] string name = "")
    {
        cell = Cell;
        return Done(true, name.Replace("var ", ""));
    }

    string Cell
    {
        get
        {
            var cell = "";
            return row.GetColumn(at, ref cell) ? cell : "";
        }
    }

    Columns Done(bool read, string name)
    {
        watcher?.Invoke(row, at, name, read || Cell == "");
        return Skip();
    }

    static bool Number<T>(ReadOnlySpan<char> piece, Bad bad, ref bool read, out T number) where T : struct, IBinaryInteger<T>
    {
        if (T.TryParse(piece, null, out number)) return true;
        if (bad == Bad.Ends) throw new FormatException($"'{piece}' should be a number.");
        read = false;
        return bad == Bad.IsZero;
    }

    static bool Two<T1, T2>(ReadOnlySpan<char> entry, Bad bad, ref bool read, out T1 first, out T2 second)
        where T1 : struct, IBinaryInteger<T1>
        where T2 : struct, IBinaryInteger<T2>
    {
        (first, second) = (default, default);
        entry = entry.Trim(TableConst.ARRAY_LR);
        var colon = entry.IndexOf(TableConst.COLON);
        var rest = entry[(colon + 1)..];
        if (rest.IndexOfAny(TableConst.ARRAY_LRC) is var end and >= 0) rest = rest[..end];
        if (colon > 0 && !rest.IsEmpty) return Number(entry[..colon], bad, ref read, out first) & Number(rest, bad, ref read, out second);
        read &= entry.IsEmpty;
        return false;
    }
}
