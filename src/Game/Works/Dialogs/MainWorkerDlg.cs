using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The two workers at the edge of the screen: what they do, for how long, and who may be hired.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true)]
public sealed class MainWorkerDlg : UIForm
{
    public enum Components
    {
        Button_Worker1, Button_Worker2, Button_Stolen, Button_Plunder, Sprite_Worker1, Sprite_Worker2, Sprite_Stolen, Sprite_Plunder,
        Label_Time1, Label_Time2, Label_Time3, Label_Time4,
        Sprite_Free1, Sprite_Free2, Sprite_LastTime, Label_LastTime, Sprite_Time1Back, Sprite_Time2Back, Sprite_Time3Back,
        Sprite_Time4Back, Sprite_Lock2, Sprite_Ready, Edge,
    }

    const float Interval = 0.25f;

    readonly Node?[] _idle = new Node?[2];

    public override eGameEvent[] updateEventIDs => [eGameEvent.WorksUpdated];

    public override void BindUIEvents()
    {
        for (var i = 0; i < 2; i++)
        {
            var index = i;
            BindButton(Components.Button_Worker1 + i, () => WorkerButtonClick(index));
        }
        BindButton(Components.Button_Stolen, () => UIFormManager.Instance.OpenUIForm<EquipmentLootDlg>());
        BindButton(Components.Button_Plunder, () => UIFormManager.Instance.OpenUIForm<EquipmentBootyDlg>());
    }

    public override void Init()
    {
        IsStatic = true;
        SetActive(Components.Sprite_LastTime, false);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
        if (!IsCalling(Refresh)) Call(Refresh, Interval, Interval);
    }

    public void SetActive(bool active) => Node.On = active;

    /// <summary>Leaves the side of the screen to somebody else, or comes back.</summary>
    public void ShowButtons(bool show) => SetActive(Components.Edge, show);

    public override void Refresh()
    {
        bool? calls = null;
        for (var i = 0; i < 2; i++)
        {
            if (Territory.Instance.Workers.GetWorkSlot(i) is not { } slot) continue;
            slot.UpdateState();
            var (text, free) = Caption(slot);
            SetText(Components.Label_Time1 + i, text);
            SetActive(Components.Sprite_Time1Back + i, text != "");
            SetActive(Components.Sprite_Free1 + i, free);
            SetSpriteGray(Components.Sprite_Worker1 + i, slot.State == WorkSlot.WORKSLOT_STATE.SLEEPING);
            ShowIdle(i, slot.State == WorkSlot.WORKSLOT_STATE.WAITING
                && (calls ??= TerritoryController.Instance == null || Wanted != null));
        }
        SetActive(Components.Sprite_Lock2, Territory.Instance.Workers.GetWorkSlot(1)?.State == WorkSlot.WORKSLOT_STATE.SLEEPING);
        ShowCarriedOff();
    }

    /// <summary>Equipment that somebody has carried off, with the time until it is out of reach or at home.</summary>
    void ShowCarriedOff()
    {
        var (port, me) = (Territory.Instance, User.Instance.UID);
        foreach (var gone in port.Plunder.WorkPlunderEquipDic.Values.Where(piece => piece.VALUE1 == me && piece.WorkID == 0).ToArray())
            port.Plunder.RemoveWorkPlunderEquipData(gone._EquipItem._id);
        Show(0, port.Plunder.GetStolenEquipCnt(me), piece => piece.VALUE1 == me);
        Show(1, port.Plunder.GetPlunderEquipCnt(me), piece => piece.UserID == me);

        void Show(int button, int count, Func<PLUNDER_EQUIP_INFO, bool> which)
        {
            SetActive(Components.Button_Stolen + button, count > 0);
            if (count == 0) return;
            var left = ServerClock.Left(port.Plunder.WorkPlunderEquipDic.Values.Where(which).Min(piece => piece.COMPLETETIME));
            SetText(Components.Label_Time3 + button, left > 0 ? PublicMethod.TimeToString(left) : "");
            SetActive(Components.Sprite_Time3Back + button, left > 0);
            SetActive(Components.Sprite_Ready, button == 1 && left <= 0);
        }
    }

    /// <summary>A skill has hurried this work: its button flashes.</summary>
    public void AttachSkillEffect(long workid)
    {
        for (var i = 0; i < _idle.Length; i++)
            if (Territory.Instance.Workers.GetWorkSlot(i)?.Work?.IDX == workid)
                FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Button_WorkerTime, GetGameObject(Components.Button_Worker1 + i));
    }

    /// <summary>Who has nothing to do catches the eye.</summary>
    void ShowIdle(int worker, bool idle)
    {
        if (idle == Ok(_idle[worker])) return;
        if (idle)
            _idle[worker] = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Button_Worker,
                GetGameObject(Components.Button_Worker1 + worker), manageTimeLife: false);
        else
        {
            FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Button_Worker, _idle[worker]!);
            _idle[worker] = null;
        }
    }

    static (string Text, bool Free) Caption(WorkSlot slot)
    {
        if (slot.Work is not { } work) return ("", false);
        var left = work.Left;
        return left > Territory.Instance.GetBuildUpgradeFreeTimeSec()
            ? (PublicMethod.TimeToString(left), false) : (Text("UI_COMMON_FREE"), true);
    }

    /// <summary>Goes to the building that he works on, and finishes what is free; or hires him.</summary>
    public void WorkerButtonClick(int index)
    {
        if (Territory.Instance.Workers.GetWorkSlot(index) is not { } slot) return;
        switch (slot.State)
        {
            case WorkSlot.WORKSLOT_STATE.WORKING when TerritoryController.Instance?.GetBuildingController_ByIdx(slot.Work!.TARGET_IDX) is { } building:
                building.Focus(onlymove: true);
                if (!Caption(slot).Free) break;
                var id = slot.Work!.IDX;
                SendBytes(b => b.GS_COMMAND_FREE_COMPLETE_REQ(id));
                break;
            case WorkSlot.WORKSLOT_STATE.SLEEPING:
                OfferWorker(slot);
                break;
            case WorkSlot.WORKSLOT_STATE.WAITING when Wanted is { } house:
                house.OnClick();
                break;
            case WorkSlot.WORKSLOT_STATE.WAITING:
                PublicSoundMethod.PlayClickFail();
                PublicUIMethod.SetPopUpAlarmMsg(Text("UI_WORK_NOTHING_TO_UPGRADE"));
                break;
            default:
                PublicSoundMethod.PlayClickFail();
                break;
        }
    }

    /// <summary>
    /// Where hands are wanted: at a house that the next castle waits for, else at the castle; where they cannot begin there, wherever they can.
    /// </summary>
    static TerritoryBuildingController? Wanted
    {
        get
        {
            if (TerritoryController.Instance is not { } port || port.GetBuildingController_ByKind(KIND_BUILD_CASTLE) is not { } castle)
                return null;
            if (castle.BuildingData?.GetNextUpgradeBuildingInfo() is not { } next) return port.FindUpgradableBuilding();
            List<TerritoryBuildingController?> missing = [.. next.dicNeedBuilding
                .Where(need => !port.IsExistBuilding(need.Key, need.Value)).Select(need => port.GetBuildingController_ByKind(need.Key))];
            // The castle's page leads to what is still to be built
            return missing.Find(IsFree) ?? (IsFree(castle) && missing.TrueForAll(house => house == null) ? castle : port.FindUpgradableBuilding());

            static bool IsFree(TerritoryBuildingController? house) =>
                house?.BuildingData is { } data && Territory.Instance.Works.GetWorkInfoByTargetIDX(data.idx) == null;
        }
    }

    static void OfferWorker(WorkSlot slot)
    {
        slot.SetHireTimeAndNeedGold(0);
        var offer = string.Format(Text("UI_MYCITY_CONSTRUCT_QUEUE_CONFIRM_HIRE"), slot.NeedDay / PublicMethod.ONE_DAY);
        var box = UIFormManager.Instance.GetUIForm<MessageBoxDlg>();
        box?.SetPurchase(Text("UI_MYCITY_CONSTRUCT_QUEUE_TITLE"), offer, slot.NeedGold, eRESOURCE_TYPE.eGOLDMINE,
            Text("UI_MYCITY_CONSTRUCT_QUEUE_BUTTON_HIRE"), slot.HireWorkSlot);
        box?.Open();
    }
}
