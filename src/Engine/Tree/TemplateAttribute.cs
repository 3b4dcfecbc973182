namespace GaleHarbour.Engine;

/// <summary>Marks a component's field whose value a clone takes over; on an automatic property write <c>[field: Template]</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateAttribute : Attribute;
