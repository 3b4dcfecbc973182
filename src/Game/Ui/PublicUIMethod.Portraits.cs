namespace GaleHarbour;

// The persons of the story, and those who speak in it.
public static partial class PublicUIMethod
{
    /// <summary>The faces of the story's persons, and of its shades, whose pictures only have numbers.</summary>
    static readonly (string Who, int Face)[] _faces =
    [
        ("TobinMarsh", 14018), ("RookVannor", 8), ("Ilvesa", 29), ("Wick", 42), ("Cinderhook", 33), ("MorrowKell", 41), ("Grimsald", 43),
        ("Corvane", 24), ("EddHollis", 31), ("Lieutenant", 61),
        ("CA_Lord_98", 8), ("CA_Lord_96", 41), ("CA_Lord_93", 43), ("CA_Lord_94", 24),
    ];

    /// <summary>
    /// The picture that a portrait's path stands for, such as "Npc/Npc_Story_Ilvesa" or "Monster/CA_Monster_07"; "0" is the player's lord.
    /// </summary>
    public static string GetPortraitName(string path)
    {
        if (path == "0") return Lord.GetPortraitImageName(User.Instance.LORD.GetImage());
        foreach (var (who, face) in _faces)
            if (path.Contains(who)) return $"ca_npc_{face:00}";
        return path[(path.LastIndexOf('/') + 1)..];
    }

    /// <summary>
    /// Puts a portrait into a sprite; grey for somebody who cannot be hired yet. A path that is empty leaves the place empty.
    /// </summary>
    public static void SetPortrait2D(Node? holder, string path, bool canHire = true)
    {
        if (holder?.Get<Sprite>() is not { } sprite) return;
        holder.On = path != "";
        if (path != "")
        {
            sprite.Atlas = AtlasManager.Instance.Get(Theme.Atlas);
            sprite.SpriteName = GetPortraitName(path);
            sprite.IsGrey = !canHire;
        }
    }
}
