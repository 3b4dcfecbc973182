namespace GaleHarbour;

/// <summary>Marks a column whose numbers, unless 0, must be keys of the same table.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class RefersAttribute(Type? table = null) : Attribute
{
    public Type? Table => table;
}

/// <summary>Marks a column whose numbers, unless 0, must be keys of another table.</summary>
public sealed class RefersAttribute<TTable>() : RefersAttribute(typeof(TTable));
