namespace ZUzuZi.Net.Serialization;

/// <summary>Fixes how many characters of a text, or elements of an array, are written.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LengthAttribute(int length) : Attribute
{
    public int Length => length;
}
