using System.Collections;
using System.Reflection;

namespace GaleHarbour;

/// <summary>Compares rows by what they hold, down to the last field.</summary>
public static class TableTrace
{
    /// <summary>Whether two values are equal; else the field where they first differ, none when they differ as a whole.</summary>
    public static bool ValueEquals(object? a, object? b, out FieldInfo? field)
    {
        field = null;
        if (a == null || b == null) return a == b;
        if (a.GetType() != b.GetType()) return false;
        switch (a)
        {
            case IDictionary left:
                var right = (IDictionary)b;
                if (left.Count != right.Count) return false;
                foreach (DictionaryEntry entry in left)
                    if (!right.Contains(entry.Key) || !ValueEquals(entry.Value, right[entry.Key], out field)) return false;
                return true;
            case IList list:
                var other = (IList)b;
                if (list.Count != other.Count) return false;
                for (var i = 0; i < list.Count; i++)
                    if (!ValueEquals(list[i], other[i], out field)) return false;
                return true;
        }
        if (a is string || a.GetType().IsPrimitive
            || a.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance) is not { Length: > 0 } fields) return a.Equals(b);
        foreach (var member in fields)
            if (!ValueEquals(member.GetValue(a), member.GetValue(b), out field))
            {
                field ??= member;
                return false;
            }
        return true;
    }
}
