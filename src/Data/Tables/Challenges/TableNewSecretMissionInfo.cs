namespace GaleHarbour;

/// <summary>The secret missions, by kind and levels.</summary>
public sealed class TableNewSecretMissionInfo
    : KeyTable<TableNewSecretMissionInfo, (int kind, int minLevel, int maxLevel), NrNewSecretMissionInfo>
{
    TableNewSecretMissionInfo() : base(row => (row._questKind, row._minLevel, row._maxLevel), Duplicates.Refuse) { }

    public NrNewSecretMissionInfo? Get(int kind, int minLevel, int maxLevel) => Get((kind, minLevel, maxLevel));

    /// <summary>The line and the icon of a stage; empty when there is none.</summary>
    public void GetMissionUIInfo(int kind, int minLevel, int maxLevel, int index, out string content, out string atlasName,
        out string iconName)
    {
        content = "";
        atlasName = "";
        iconName = "";
        if (Get(kind, minLevel, maxLevel) is { } row && index is >= 0 and < 3
            && TableEventConditionUIInfo.Instance.Get(row._imgIdx[index]) is { } icon)
        {
            content = row._contents[index];
            atlasName = icon.AtlasName;
            iconName = icon.IconName;
        }
    }

    public long GetMissionMaxRewardPoint(int kind, int minLevel, int maxLevel) => Get(kind, minLevel, maxLevel)?._targetValues[^1] ?? 0;
}
