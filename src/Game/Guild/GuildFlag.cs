namespace GaleHarbour;

/// <summary>An alliance's flag: a field with a sign on it.</summary>
public static class GuildFlag
{
    /// <summary>As a cloth in the wind.</summary>
    public static void Fly(BoundPart part, Enum cloth, int flagID, int symbolID)
    {
        if (part.FindControl<Cloth>(cloth) is not { } flag) return;
        (flag.SpriteName, flag.Sign) = (FieldOf(flagID), SignOf(symbolID));
    }

    static string FieldOf(int flagID) => TableGuildFlagInfo.Instance.Get((short)flagID)?.SprName ?? "Flag_Guild";
    static string SignOf(int symbolID) => TableGuildSymbolInfo.Instance.Get((short)symbolID)?.SprName ?? "";

    public static void Show(BoundPart part, Enum field, Enum sign, int flagID, int symbolID)
    {
        part.SetSprite(field, FieldOf(flagID));
        part.SetSprite(sign, SignOf(symbolID));
    }

    /// <summary>The flag of the land that an alliance calls its home.</summary>
    public static string HomeOf(int land) => TableGuildNationalFlagInfo.Instance.Get(land)?._icon ?? "National_Flag_1";

    /// <param name="land">None for who has no alliance.</param>
    public static void ShowHome(BoundPart part, Enum flag, int? land)
    {
        part.SetActive(flag, land != null);
        if (land is { } home) part.SetSprite(flag, HomeOf(home));
    }
}
