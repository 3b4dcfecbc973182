namespace GaleHarbour;

// Notices about the port's ground.
public sealed partial class PopUpAlarmDlg
{
    public static PopUpAlarmDlg? OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_MESSAGE() =>
        Tell(Text("UI_MYCITY_RESOURCE_FIELD_UNLOCK_MESSAGE"));

    /// <summary>Says what clears the forest.</summary>
    public static PopUpAlarmDlg? OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_CONDITION_MESSAGE(TerritoryForest? forest)
    {
        if (forest is not { NeedBuildingKind: > 0, NeedBuildingLevel: var level }) return Tell(Text("ERROR_BUILDING_LOCKED"));
        return AtLevel("UI_MYCITY_RESOURCE_FIELD_UNLOCK_CONDITION_MESSAGE", level);
    }

    /// <summary>Says which castle allows more buildings.</summary>
    public static PopUpAlarmDlg? OpenUIForm_UI_MYCITY_RESOURCE_FIELD_MAX_CONDITION_MESSAGE()
    {
        PublicSoundMethod.PlayClickFail();
        return Territory.Instance.GetCastleLevel_NextResourceStep() is > 0 and var level
            ? AtLevel("UI_MYCITY_RESOURCE_FIELD_MAX_CONDITION_MESSAGE", level) : null;
    }

    static PopUpAlarmDlg? AtLevel(string text, int level) =>
        Tell(string.Format(Text(PublicMethod.IsGoldLevel(level) ? text + "_SLEVEL" : text), PublicUIMethod.GetConvertSLevel(level)));
}
