using System.Collections;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Introduces a building that has just been opened or improved for the first time.</summary>
[Form(NoSwipe = true, Above = 1000)]
public sealed class OpenBuildingDlg : UIForm
{
    public enum OpenType { LockBuild, UpgradeBuild, ConstructBuild }
    public enum Components { Label_BuildingName, Label_SubTitle, Label_Detail, TopRound, Back_Collider, Sheet, Sprite_Building }

    const float Solemn = 0.9f;   // seconds before a tap can end it

    Node? _effect;
    bool _isClick;

    public bool GetIsClick() => _isClick;

    public override void Init() => ignoreOpenCheck = true;

    public void SetBuildingKind(int kind, OpenType type)
    {
        SetText(Components.Label_BuildingName, Text(TableBuildingInfo.Instance.Get(kind, 1, 0)?.buildingName ?? ""));
        SetText(Components.Label_SubTitle, Text(type switch
        {
            OpenType.LockBuild => $"BUILDING_KIND_{kind}_FUNCTION",
            OpenType.ConstructBuild => "BUILDING_COMPLETE_CONSTRUCT",
            _ => "BUILDING_COMPLETE_UPGRADE",
        }));
        SetText(Components.Label_Detail, Text($"BUILDING_KIND_{kind}_DESC"));
        SetSprite(Components.Sprite_Building, $"icon_Building_{kind:D2}");
        Node.Get<Cell>()?.Lay();
    }

    public void StartOpenBuildingEvent()
    {
        CamController_TerritoryShip.Leave();
        Run(Present());
    }

    IEnumerator Present()
    {
        _effect = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_CastleLevelUp, GetGameObject(Components.TopRound),
            manageTimeLife: false);
        yield return Yielders.GetWaitForSeconds(Solemn);
        PublicUIMethod.MainUI(true);
        BindButton(Components.Back_Collider, Tap);
        BindButton(Components.Sheet, Tap);
    }

    void Tap()
    {
        _isClick = true;
        PublicUIMethod.Active_HeadUpIcon(true);
        TellLesson(Components.Back_Collider);
        Close();
    }

    public override void Close_End()
    {
        if (Ok(_effect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_CastleLevelUp, _effect);
        _effect = null;
        base.Close_End();
    }

    /// <summary>
    /// After the first upgrade of a building. Nothing comes between the player and another dialog; who is at sea hears of it at home.
    /// True when it says at once all that there is to say.
    /// </summary>
    public static bool WorkComplete(WORK_INFO work)
    {
        if (work.COMMANDTYPE != (byte)eCOMMAND_TYPE.EXTEND_TYPE || GameMain.IsTerritoryStage && !UIFormManager.Instance.IsStandBy())
            return false;
        if (TerritoryController.Instance?.GetBuildingController_ByIdx(work.TARGET_IDX)?.BuildingData
            is not { Level: 2, IsResource: false, IsLocked: false, kind: not KIND_BUILD_CASTLE } building) return false;
        EventDirectionQueueManager.Instance.Add(new Improved(building.kind));
        return GameMain.IsTerritoryStage;
    }

    sealed class Improved(int kind) : FormDirection<OpenBuildingDlg>
    {
        public override bool CanStart => InPort && base.CanStart;

        protected override void Fill(OpenBuildingDlg form)
        {
            form.SetBuildingKind(kind, OpenType.UpgradeBuild);
            form.StartOpenBuildingEvent();
        }
    }
}
