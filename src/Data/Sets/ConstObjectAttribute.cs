namespace GaleHarbour;

/// <summary>Marks a class whose fields CONST_… are set by the [CONST] section of a table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConstObjectAttribute : Attribute;
