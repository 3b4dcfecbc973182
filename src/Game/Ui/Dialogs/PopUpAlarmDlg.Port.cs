namespace GaleHarbour;

// Notices about the port's ground.
public sealed partial class PopUpAlarmDlg
{
    public static PopUpAlarmDlg? OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_MESSAGE() => Tell(NTextManager.Instance.GetText("UI_MYCITY_RESOURCE_FIELD_UNLOCK_MESSAGE"));

    /// <summary>Says what clears the forest.</summary>
    public static PopUpAlarmDlg? OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_CONDITION_MESSAGE(TerritoryForest? forest)
    {
        if (forest is not { NeedBuildingKind: > 0, NeedBuildingLevel: var level }) return Tell(NTextManager.Instance.GetText("ERROR_BUILDING_LOCKED"));
        var text = NTextManager.Instance.GetText("UI_MYCITY_RESOURCE_FIELD_UNLOCK_CONDITION_MESSAGE" + (PublicMethod.IsGoldLevel(level) ? "_SLEVEL" : ""));
        return Tell(string.Format(text, PublicUIMethod.GetConvertSLevel(level)));
    }
}
