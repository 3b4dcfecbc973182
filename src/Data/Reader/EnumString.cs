namespace GaleHarbour;

/// <summary>Finds members of enumerations by the names that tables hold.</summary>
public static class EnumString
{
    /// <summary>The member of exactly that name, else the zero member; a number is no name.</summary>
    public static T StringToEnum<T>(string szCode) where T : struct, Enum =>
        Enum.IsDefined(typeof(T), szCode) ? Enum.Parse<T>(szCode) : default;
}
