using System.Numerics;
using System.Reflection;

namespace GaleHarbour;

/// <summary>Sets the named constants of one object from table texts; a constant that no text names keeps its default.</summary>
public sealed class ConstDatas
{
    public const string Prefix = "CONST_";

    delegate bool Read(Row row, out object value);

    static readonly Dictionary<Type, Read> Reads = new()
    {
        [typeof(int)] = Number<int>,
        [typeof(short)] = Number<short>,
        [typeof(long)] = Number<long>,
        [typeof(float)] = Number<float>,
        [typeof(double)] = Number<double>,
        [typeof(string)] = (Row row, out object value) => { var v = ""; var read = row.GetColumn(1, ref v); value = v; return read; },
        [typeof(Vector2)] = (Row row,
            out object value) => { Vector2 v = default; var read = row.GetColumn(1, ref v); value = v; return read; },
        [typeof(Vector3)] = (Row row,
            out object value) => { Vector3 v = default; var read = row.GetColumn(1, ref v); value = v; return read; },
        [typeof(Vector4)] = (Row row,
            out object value) => { Vector4 v = default; var read = row.GetColumn(1, ref v); value = v; return read; },
        [typeof(Color)] = (Row row, out object value) => { Color v = default; var read = row.GetColumn(1, ref v); value = v; return read; },
    };

    readonly Dictionary<string, FieldInfo> m_dics_constValues = [];
    object? m_ConstObject;

    public bool UseConstDatas => m_dics_constValues.Count > 0;

    /// <summary>Takes the constants of an object, if its class is marked as having some.</summary>
    public void BindConstFields<T>(T constObject) where T : class
    {
        m_ConstObject = constObject;
        foreach (var field in Fields(typeof(T))) m_dics_constValues[field.Name[Prefix.Length..]] = field;
    }

    internal static IEnumerable<FieldInfo> Fields(Type type) =>
        type.IsDefined(typeof(ConstObjectAttribute), true)
            ? type.GetFields().Where(field => field.Name.StartsWith(Prefix) && !field.IsStatic) : [];

    /// <summary>Sets every constant that the [CONST] section names; one without a readable value becomes 0 and is reported.</summary>
    public bool LoadConst(NDataReader reader)
    {
        if (!reader.BeginSection("CONST")) return true;
        foreach (var row in reader)
        {
            if (!m_dics_constValues.TryGetValue(row.GetColumn(0), out var field)
                || !Reads.TryGetValue(field.FieldType, out var read)) continue;
            if (!read(row, out var value))
                NDebug.LogError($"{reader.FileName}, line {row.LineAtFile}: '{row.GetColumn(1)}' is no value for {field.Name}.");
            field.SetValue(m_ConstObject, value);
        }
        return true;
    }

    static bool Number<T>(Row row, out object value) where T : struct, INumberBase<T>
    {
        T v = default;
        var read = row.GetColumn(1, ref v);
        value = v;
        return read;
    }
}
