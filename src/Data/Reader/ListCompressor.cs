namespace NPatch;

/// <summary>Shortens the names in the patch server's long list: words that are often in them become single letters.</summary>
public static class ListCompressor
{
    /// <summary>The order counts: what is coded first must not hold what comes later.</summary>
    static readonly (string Word, string Code)[] _words =
    [
        ("mobile_and", "\"A\""), ("mobile_ios", "\"I\""), ("map_tileinfo", "MTI"), ("battlemap_cellatbinfo", "BMCI"),
        ("assetbundle", "AB"), ("customizing", "CU"), ("footstep", "FS"), ("scimitar", "SC"), ("greeting", "GR"),
        ("monster", "MO"), ("monarch", "MN"), ("master", "MA"), ("sword", "SW"), ("spear", "SP"), ("general", "G"),
        ("greed", "R"), ("vehicle", "V"), ("dungeon", "D"), ("attack", "A"), ("event", "E"), ("quest", "Q"),
        ("sound", "S"), ("magic", "M"), ("normal", "O"), ("weapon", "W"), ("troop", "T"), ("none", "N"),
        ("hero", "H"), ("item", "I"), ("battle", "B"), ("skill", "K"), ("female", "<"), ("male", ">"), ("hit", "*"),
    ];

    public static string Compress(string name)
    {
        name = name.ToLowerInvariant();
        foreach (var (word, code) in _words) name = name.Replace(word, code);
        return name;
    }

    public static string Expand(string name)
    {
        foreach (var (word, code) in _words) name = name.Replace(code, word);
        return name;
    }
}
