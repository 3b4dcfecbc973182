/*
 * Copies a tree in three steps whose order matters. Node.Copy builds the new nodes and components
 * and pairs old with new in _copies; only then can CopyFields find the counterpart of whatever a
 * field holds, wherever it is in the tree. Enter comes last, so the copy joins its parent with its
 * fields already set.
 */
using System.Collections;
using System.Reflection;

namespace GaleHarbour.Engine;

/// <summary>Copies a subtree by the rules of <see cref="Node.Clone"/>.</summary>
sealed class Cloner
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly PerWorld<Dictionary<Type, FieldInfo[]>> _fields = new(() => []);

    readonly Dictionary<object, object> _copies = [];
    readonly Dictionary<Type, FieldInfo[]> _fieldsOf = _fields.Value;

    public static Node Clone(Node template, Node? parent)
    {
        var cloner = new Cloner();
        var copy = template.Copy(cloner._copies);
        foreach (var (from, to) in cloner._copies)
            if (from is Component) cloner.CopyFields(from, to);
        copy.Enter(parent);
        return copy;
    }

    void CopyFields(object from, object to)
    {
        foreach (var field in FieldsOf(from.GetType())) field.SetValue(to, Carry(field.GetValue(from)));
    }

    /// <summary>Nodes and components of the template become those of the copy; lists and settings are copied, all else is shared.</summary>
    object? Carry(object? value)
    {
        switch (value)
        {
            case null or string or ValueType: return value;
            // One outside the template has no pair in _copies, so the copy points at the same
            // object.
            case Node or Component: return _copies.GetValueOrDefault(value, value);
            case Array { Rank: 1 } array:
                var items = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (var i = 0; i < items.Length; i++) items.SetValue(Carry(items.GetValue(i)), i);
                return items;
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Activator.CreateInstance(type)!;
                foreach (var item in list) copy.Add(Carry(item));
                return copy;
        }
        // A class without template fields is shared. One with them gets a new object from its
        // parameterless constructor, and its unmarked fields keep what that sets.
        if (FieldsOf(value.GetType()).Length == 0) return value;
        var settings = Activator.CreateInstance(value.GetType(), true)!;
        CopyFields(value, settings);
        return settings;
    }

    FieldInfo[] FieldsOf(Type type)
    {
        if (_fieldsOf.TryGetValue(type, out var known)) return known;
        var found = new List<FieldInfo>();
        // GetFields leaves out private fields of base classes, so each class is asked in turn;
        // DeclaredOnly keeps inherited fields from being found twice.
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
            found.AddRange(at.GetFields(Own).Where(f => f.IsDefined(typeof(TemplateAttribute))));
        return _fieldsOf[type] = [.. found];
    }
}
