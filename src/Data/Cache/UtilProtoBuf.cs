using System.Reflection;
using ProtoBuf.Meta;

namespace GaleHarbour;

/// <summary>Describes rows, tables and data sets to the Protocol Buffers encoding, and keeps them in files.</summary>
static class UtilProtoBuf
{
    const int FirstRowField = 2, FirstSubType = 100, FirstConstant = 5000;

    static RuntimeTypeModel NewModel()
    {
        var model = RuntimeTypeModel.Create();
        model.UseImplicitZeroDefaults = false;   // a 0 that a table holds must win over the default of its field
        return model;
    }

    public static RuntimeTypeModel RowModel(Type row)
    {
        var model = NewModel();
        AddProtoMembers(model, row);
        return model;
    }

    /// <summary>The numbers follow the order of the sets, so a file can be read only where the same sets are registered.</summary>
    public static RuntimeTypeModel SetModel(IReadOnlyList<GameData> sets)
    {
        var model = NewModel();
        model.Add(typeof(GameData), false).Add(1, nameof(GameData.m_tables))[1].OverwriteList = true;
        model[typeof(GameData)].Callbacks.AfterDeserialize = typeof(GameData).GetMethod(nameof(GameData.OnAfterDeserialize),
            BindingFlags.Instance | BindingFlags.NonPublic);
        model.Add(typeof(TableBase), false).Add(2, nameof(TableBase.Files))[2].OverwriteList = true;

        foreach (var set in sets)
        {
            var number = FirstConstant;
            if (AddSubType(model, typeof(GameData), set.GetType()) is { } type)
                foreach (var constant in ConstDatas.Fields(set.GetType())) type.AddField(number++, constant.Name);
        }
        foreach (var table in sets.SelectMany(set => set.Tables))
        {
            if (AddSubType(model, typeof(TableBase), table.GetType()) == null) continue;
            var holder = model[table.GetType().BaseType!];
            if (holder[1] == null) holder.AddField(1, "m_table").OverwriteList = true;
            AddProtoMembers(model, table.ValueType!);
        }
        return model;
    }

    /// <summary>Ties a class to its base with the classes between them; none when it was tied before.</summary>
    static MetaType? AddSubType(RuntimeTypeModel model, Type root, Type type)
    {
        if (model.IsDefined(type)) return null;
        var added = Add(type);
        for (var at = type; at != root; at = at.BaseType!)
        {
            var parent = model.IsDefined(at.BaseType!) ? model[at.BaseType!] : null;
            var known = parent != null;
            parent ??= Add(at.BaseType!);
            parent.AddSubType(FirstSubType + parent.GetSubtypes().Length, at);
            if (known) break;
        }
        return added;

        MetaType Add(Type made)
        {
            var meta = model.Add(made, false);
            meta.IgnoreListHandling = true;   // tables can be walked, yet are more than their rows
            return meta;
        }
    }

    /// <summary>Numbers the public fields of a row class, and of the classes that they hold.</summary>
    static void AddProtoMembers(RuntimeTypeModel model, Type type)
    {
        if (type.IsEnum || model.CanSerializeBasicType(type) || model.IsDefined(type)) return;
        var meta = model.Add(type, false);
        var number = FirstRowField;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => !field.IsInitOnly))
        {
            var member = meta.AddField(number++, field.Name);
            var held = field.FieldType;
            if (held.IsArray || held.IsGenericType) member.OverwriteList = true;
            foreach (var part in held.IsArray ? [held.GetElementType()!] : held.IsGenericType ? held.GetGenericArguments() : [held])
                AddProtoMembers(model, part);
        }
    }

    public static void Write(string path, object value, RuntimeTypeModel model)
    {
        var bytes = new MemoryStream();
        model.Serialize(bytes, value);
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        File.WriteAllBytes(path, bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
    }

    public static object Read(string path, Type type, RuntimeTypeModel model)
    {
        using var file = File.OpenRead(path);
        if (file.Length == 0) throw new InvalidDataException("it is empty");
        return model.Deserialize(type, file);
    }
}
