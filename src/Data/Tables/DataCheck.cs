using System.Collections;
using System.Reflection;

namespace GaleHarbour;

/// <summary>Looks through a folder of game data for everything that the game would stumble over.</summary>
public sealed class DataCheck
{
    readonly List<string> _found = [];
    readonly Dictionary<ISetRow, string> _places = [];
    readonly Dictionary<Type, HashSet<long>> _keys = [];

    DataCheck() { }

    /// <summary>One line for each fault, naming file, line and column where it can.</summary>
    public static List<string> Run(string root)
    {
        using var _ = new World().Enter();
        var check = new DataCheck();
        Log.Sink = (_, text) => check._found.Add(text);

        NTextManager.Instance.LoadFromGroupList(root + "/ndt/language/eng/textgrouplist.txt", false, "[TextFiles]");
        TableConstUIData.Instance.Load(root + "/ndt/client/client_const_info.txt", false);
        TableConstData.Instance.Load(root + "/ndt/common/common_const_info.txt", false);
        var rows = TableFile.All.Select(file => (file, check.Load(root, file))).ToList();
        foreach (var (file, own) in rows)
            foreach (var row in own) check.Look(row, check._places[row], file.Table().GetType());
        check.Levels();
        return check._found;
    }

    List<ISetRow> Load(string root, TableFile file)
    {
        List<ISetRow> rows = [];
        var (path, table) = ($"{root}/{file.Path}", file.Table());
        if (!File.Exists(path))
        {
            _found.Add($"{file.Path} is missing.");
            return rows;
        }
        var text = File.ReadAllBytes(path).AsSpan();
        if (!text.StartsWith("\uFEFF"u8) || text.Count((byte)'\n') != text.Count("\r\n"u8))
            _found.Add($"{file.Path} must begin with a byte-order mark and end its lines with CR LF.");

        Columns.Watcher = (row, column, field, read) =>
        {
            _places[rows[^1]] = $"{file.Path}, line {row.LineAtFile}";
            if (column >= row.ColumnCount - 1)
                _found.Add($"{_places[rows[^1]]} ends before column {column + 1} ({field}); its last cell only closes it.");
            else if (!read)
                _found.Add($"{_places[rows[^1]]}, column {column + 1} ({field}): '{row.GetColumn(column)}' makes no sense there.");
        };
        try
        {
            NDataGenericLoader.Load(path, table, () =>
            {
                rows.Add(file.NewRow());
                return rows[^1];
            }, false);
        }
        catch (TableException e)
        {
            _found.Add(e.Message);
        }
        Columns.Watcher = null;

        if (rows.Count == 0 && !file.MayBeEmpty) _found.Add($"{file.Path} has no rows.");
        var keyed = (IKeyed)table;
        if (keyed.Repeated > 0) _found.Add($"{file.Path}: rows with the key of an earlier one: {keyed.Repeated}.");
        _keys[table.GetType()] = [.. keyed.Keys.Cast<object>().Where(key => key is IConvertible and not string).Select(Convert.ToInt64)];
        return rows;
    }

    /// <summary>Checks what the members of a row, and of the records in it, declare of themselves.</summary>
    void Look(object row, string place, Type table)
    {
        foreach (var member in row.GetType().GetMembers(BindingFlags.Public | BindingFlags.Instance))
        {
            var value = member switch
            {
                FieldInfo field => field.GetValue(row),
                PropertyInfo { CanWrite: true } property when property.GetIndexParameters().Length == 0 => property.GetValue(row),
                _ => null,
            };
            if (value == null) continue;
            var parts = value is IDictionary map ? map.Keys : value is IEnumerable list and not string ? list : new[] { value };

            if (member.IsDefined(typeof(FilledAttribute)) && !parts.Cast<object>().Any())
                _found.Add($"{place}: {member.Name} may not be empty.");
            if (member.IsDefined(typeof(TextKeyAttribute)))
                foreach (string key in parts)
                    if (key != "" && !(NTextManager.Instance.GetTextGroup(NTextManager.DEFAULT_GROUP)?.Dic.ContainsKey(key) ?? false))
                        _found.Add($"{place}: there is no text {key} for {member.Name}.");

            if (member.GetCustomAttribute<RefersAttribute>() is not { } refers)
            {
                foreach (var part in parts)
                    if (part is not (null or ISetRow or string) && part.GetType() is { IsEnum: false } type
                        && type.Assembly == GetType().Assembly) Look(part, place, table);
                continue;
            }
            var target = refers.Table ?? table;
            foreach (var number in parts.Cast<object>().SelectMany(Numbers))
                if (number != 0 && !Knows(target, number)) _found.Add($"{place}: {member.Name} names {number}, which {target.Name} lacks.");
        }
    }

    bool Knows(Type table, long key) => table.IsEnum ? Enum.IsDefined(table, (int)key)
        : _keys.GetValueOrDefault(table)?.Contains(key) ?? false;

    /// <summary>A number, numbers in a list, or the first of those that belong together.</summary>
    static IEnumerable<long> Numbers(object value) => value switch
    {
        IConvertible number => [Convert.ToInt64(number)],
        IEnumerable list => list.Cast<object>().SelectMany(Numbers),
        _ => [Convert.ToInt64(value.GetType().GetFields().Select(field => field.GetValue(value))
            .Concat(value.GetType().GetProperties().Select(property => property.GetValue(value))).First())],
    };

    /// <summary>Buildings and ships are asked for level by level from 1 on.</summary>
    void Levels()
    {
        foreach (var (kind, first) in TableBuildingInfo.Instance.GetEnum())
            Follow("building", kind,
                first.listLevelData.Prepend(first).Where(step => step.buildingSubLevel == 0).Select(step => step.buildingLevel));
        foreach (var (kind, levels) in TableShipInfo.Instance.GetAll())
            Follow("ship", kind, levels.Select(row => row.shipLevel));
    }

    void Follow(string what, int kind, IEnumerable<int> levels)
    {
        foreach (var (place, level) in levels.Index())
            if (level != place + 1)
            {
                _found.Add($"Level {level} of the {what} {kind} stands where level {place + 1} belongs.");
                return;
            }
    }
}
