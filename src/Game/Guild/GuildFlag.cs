namespace GaleHarbour;

/// <summary>An alliance's flag: a field with a sign on it.</summary>
public static class GuildFlag
{
    public static void Show(BoundPart part, Enum field, Enum sign, int flagID, int symbolID)
    {
        part.SetSprite(field, TableGuildFlagInfo.Instance.Get((short)flagID)?.SprName ?? "Flag_Guild");
        part.SetSprite(sign, TableGuildSymbolInfo.Instance.Get((short)symbolID)?.SprName ?? "");
    }
}
