namespace GaleHarbour;

/// <summary>Marks a column that may not be empty in the shipped data.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FilledAttribute : Attribute;
