namespace GaleHarbour;

/// <summary>Has scouts look at what the player has selected before he sends a fleet there.</summary>
public sealed class FieldScoutDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Exit, Sprite_Lord, Sprite_VipLv_Lord01, Label_Name, Button_Coordinate, Label_Coordinate, Label_Distance,
        Label_Time, Button_RecentlyScout, Button_Scout,
    }

    const string Nobody = "Empty_pic";

    IMailTitle? _reconMail;

    static FieldObject? Target => FieldObject.CurFieldObject;

    /// <summary>Who holds a place to gather from, only the server knows.</summary>
    public static void OpenRequest()
    {
        if (Target is not { foBuild: var there } target) return;
        if (target.occupancy == Occupancy.Resource && there.fieldObjStatus != eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NPC_DEFENCE)
            SendBytes(b => b.GS_FIELD_SCOUT_INFO_REQ(User.Instance.Field_StoryID(there.fieldType), there.x, there.y));
        else UIFormManager.Instance.OpenUIForm<FieldScoutDlg>();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Scout, OnClick_Scout);
        BindButton(Components.Button_Coordinate, () =>
        {
            if (Target is { } target) GameCameraController.Instance?.SetTargetPos(target.Middle);
        });
        BindButton(Components.Button_RecentlyScout, () =>
        {
            Close();
            if (_reconMail != null) MailboxDlg.Open(eMAIL_CATEGORY.REPORT, _reconMail.mailID);
        });
    }

    public override void Open()
    {
        base.Open();
        if (Target is not { foBuild: var there } target)
        {
            Close();
            return;
        }
        var lord = target.occupancy is Occupancy.Isle or Occupancy.AssaultIsle
            || there.fieldObjStatus == eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_COLLECT;
        ShowLord(there.IsGuildBuilding ? "" : there.guidNickName, there.title, lord ? there.lordImgIdx : -1, there.lordVipLv);
        if (target.occupancy == Occupancy.StoryIsle) SetSprite(Components.Sprite_Lord, "isle");
        else if (there.IsGuildBuilding)
            SetSprite(Components.Sprite_Lord, TableGuildBuildingInfo.Instance.Get(there.ndtKind, 1)?.ICONNAME ?? "");
        else if (there.fieldObjStatus == eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NPC_DEFENCE)
            ShowLord("", Text("UI_FIELD_RESOURCE_GATHER_OCCUPIED_ACC_LABEL"), -1, 0);
        SetText(Components.Label_Coordinate, $"{there.x}:{there.y}");
        var way = User.Instance.CellsFromHome(there.fieldType, new(there.x, there.y));
        SetText(Components.Label_Distance, PublicUIMethod.GetDistanceString(way));

        _reconMail = User.Instance.mailBox.GetReconMail(there, SCOUT_REFRESH_SEC);
        Grey(Components.Button_RecentlyScout, _reconMail == null);
        SetText(Components.Label_Time, Text("UI_FIELD_MENU_SCOUT_DATA_NONE"));
        if (_reconMail != null) Call(UpdateTimer, 0, 1);
    }

    void ShowLord(string guild, string name, int image, int vip)
    {
        var isPirate = PublicMethod.IsNotoriousPirate(name) || name.Contains('@') && guild == GameDefine.NOTORIOUS_PIRATE_GUILD;
        SetSprite(Components.Sprite_Lord, isPirate ? PublicUIMethod.GetPirateSmallImage()
            : name.Contains('@') ? PublicUIMethod.GetEmpireMailImage() : image > 0
            ? PublicUIMethod.GetLordPicName(image) : Nobody);
        SetText(Components.Label_Name, PublicUIMethod.MergeGuildAndLrodName(guild, TableAINameInfo.Instance.Parse(name)));
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord01), image > 0 ? vip : 0);
    }

    /// <summary>The server has said who gathers there.</summary>
    public void SetScoutInfo(Fb.GS_FIELD_SCOUT_INFO_ACK ack)
    {
        if (Target is { foBuild: var there } && (ack.CellX, ack.CellY) == (there.x, there.y) && ack.LordName is { Length: > 0 } name)
            ShowLord(ack.GuildNickName, name, ack.LoadImageIdx, there.lordVipLv);
    }

    void UpdateTimer()
    {
        var ago = PublicUIMethod.GetRelativeTime(_reconMail!.sendTime);
        var (count, unit) = ago < 60 ? (Math.Max(0, ago), "MEASURE_SECOND_COUNT") : (ago / 60, "MEASURE_MINUTE_COUNT");
        SetText(Components.Label_Time, string.Format(Text("MEASURE_TIME_AGO_FORMAT"), $"{count} {Text(unit)}"));
    }

    void OnClick_Scout()
    {
        if (!MessageBoxDlg.Check_CreateFleet())
        {
            PublicSoundMethod.PlayClickFail();
            return;
        }
        if (Target is not { foBuild: var there } target)   // it is gone
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MAIL_SCOUT_BLOCKED_TITLE"));
            Close();
            return;
        }
        // Whoever looks at other players gives up his own truce.
        var asks = there.fieldType == FieldType.PVP && Territory.Instance.Works.IsleStateShield()
            && (target.occupancy != Occupancy.Resource || FieldMenu.SpotOf(target).GetEnemyFleet(FleetState.Collect) != null);
        if (asks)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_ITEM_PROTECT_CONFIRM_CLEAR_ALERT"),
                Caption.Translate("Go on"), SendScout, Text("UI_COMMON_CONFIRM_CANCEL"));
        else SendScout();

        void SendScout()
        {
            new FieldOrder(eFIELD_COMMAND_TYPE.RECONNAISSANCE, eFIELD_MOVE_GOTO.GOTO_RECONNAISSANCE_RESOURCE, there.x, there.y).Send();
            if (Alive) Close();
        }
    }
}
