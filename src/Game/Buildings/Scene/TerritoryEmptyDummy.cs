using System.Collections;

namespace GaleHarbour;

/// <summary>A plate on which a building stands or may be built; a tap on a free field opens the list of what can be built there.</summary>
public sealed class TerritoryEmptyDummy : Component, IClicked
{
    /// <summary>The last plate whose building is given.</summary>
    const int MAX_FIXED_INDEX = 22;

    static readonly PerWorld<TerritoryEmptyDummy?> _curClickObject = new(() => null);

    /// <summary>The plate that the player last chose to build on.</summary>
    public static TerritoryEmptyDummy? CurClickObject { get => OrNull(_curClickObject.Value); set => _curClickObject.Value = value; }

    public int PosIndex { get; set; }

    public void Visible(bool value) => Node.On = value;

    /// <summary>An occupied plate takes no taps and hides its own ground.</summary>
    internal void EnableTouch(bool enable)
    {
        if (Node.Get<BoxShape>() is { } touch) touch.Enabled = enable;
        if (Node.Get<MeshShow>() is { } ground) ground.Enabled = enable;
    }

    public void OnClick()
    {
        CurClickObject = null;
        if (PosIndex <= MAX_FIXED_INDEX) return;
        var port = Territory.Instance;
        if (port.HasForest(PosIndex))
            PopUpAlarmDlg.OpenUIForm_UI_MYCITY_RESOURCE_FIELD_UNLOCK_CONDITION_MESSAGE(port.GetForestByPosIndex(PosIndex));
        else if (!port.CanBuild()) PopUpAlarmDlg.OpenUIForm_UI_MYCITY_RESOURCE_FIELD_MAX_CONDITION_MESSAGE();
        else
        {
            TutorialManager.Instance.OnClear(TutorialStep_Type.RESOURCEPLATE);
            Focus(OpenUIOnFocusEnd);
        }
    }

    /// <summary>Chooses the plate and brings the camera there: the house stands above the list of what can be built.</summary>
    public void Focus(Action? onFocusEnd)
    {
        CurClickObject = this;
        GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos - new Vector3(1.5f, 0, 1.5f),
            0.3f, true, onFocusEnd);
    }

    public void FocusAndOpenDlg(int buildingKind)
    {
        Focus(null);
        Run(OpenAfter(buildingKind));
    }

    static IEnumerator OpenAfter(int buildingKind)
    {
        yield return Wait.Sec(0.5f);
        UIFormManager.Instance.OpenUIForm<MainBuildDlg>()?.SetTargetByBuildingKind(buildingKind);
    }

    static void OpenUIOnFocusEnd()
    {
        if (PublicMethod.IsNormalServer() && !PublicUIMethod.RepairRampartFirstCheck()) return;
        if (QuestManager.Instance.RecommandQuest?.ConditionKind is (int)eEVENTCONDITION_TYPE.CREATE_BUILDING
            or (int)eEVENTCONDITION_TYPE.RESOURCEBUILD_NUM
            && TutorialManager.Instance.StartWaiting(_ => true)) return;
        UIFormManager.Instance.OpenUIForm<MainBuildDlg>();
    }
}
