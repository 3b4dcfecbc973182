namespace GaleHarbour;

/// <summary>Marks a column that names a text: the check of the shipped data looks for it in the text files.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;
