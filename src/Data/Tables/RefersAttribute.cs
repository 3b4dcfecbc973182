namespace GaleHarbour;

/// <summary>Marks a column whose number, unless 0, must be a key of another table.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersAttribute<TTable> : Attribute;
