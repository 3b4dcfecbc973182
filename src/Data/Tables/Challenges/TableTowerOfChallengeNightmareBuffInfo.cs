namespace GaleHarbour;

/// <summary>The buffs of the nightmare.</summary>
public sealed class TableTowerOfChallengeNightmareBuffInfo
    : KeyTable<TableTowerOfChallengeNightmareBuffInfo, long, NrTableTowerOfChallengeNightmareBuffInfo>
{
    TableTowerOfChallengeNightmareBuffInfo() : base(row => row.buffUID, Duplicates.Refuse) { }

    public NrTableTowerOfChallengeNightmareBuffInfo? GetByUID(long buffUID) => Get(buffUID);

    /// <summary>One of the icons, each as likely as the others.</summary>
    public bool GetRandomSpriteInfo(out string strName, out string strAtlas)
    {
        var icons = Rows.Values.DistinctBy(row => row.iconName).ToList();
        (strName, strAtlas) = ("", "");
        if (icons.Count == 0) return false;
        var icon = icons[Random.Shared.Next(icons.Count)];
        (strName, strAtlas) = (icon.iconName, icon.iconAtlas);
        return true;
    }
}
