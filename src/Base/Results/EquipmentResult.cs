namespace GaleHarbour;

/// <summary>Why pieces of equipment cannot be given away or taken apart.</summary>
public static class EquipmentResult
{
    public const int InUse = 7053;
}
