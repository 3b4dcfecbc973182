using static GaleHarbour.GameDefine;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>What the alliance has built at sea, and what it can build next.</summary>
public sealed class GuildBuildingListDlg2 : GuildForm
{
    public enum Components { Button_Return, Label_Title, Sprite_Question, Label_Point_2, Label_Point_Time,
        Waits, Label_Point_Retime, Grid_BuildList }

    static readonly int[] _kinds =
        [KIND_BUILD_GUILD_FORTRESS, KIND_BUILD_GUILD_CANNON_TOWER, KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_DEPOT, KIND_BUILD_GUILD_BUOY];

    Rows<GuildHouseLine> _houses = null!;

    public override void BindUIControls() => _houses = BindList<GridItem_GuildBuildList, GuildHouseLine>(Components.Grid_BuildList);

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildBuildQuestionDlg.OpenAt(KIND_BUILD_GUILD_FORTRESS));
    }

    public override void Open()
    {
        base.Open();
        GuildManager.AskAnew();   // the next building may take stronger members
        Call(ShowPoints, 0, 1);
    }

    /// <summary>
    /// Each kind with what there is of it; where there is room for one more, that comes last. Walls are many, and
    /// have one line.
    /// </summary>
    public override void Refresh()
    {
        IEnumerable<GuildHouseLine> Of(int kind)
        {
            if (kind == KIND_BUILD_GUILD_FENCE) return [new(kind, null)];
            var standing = Mine.GetGuildBuildList().Where(house => house.Kind == kind).Select(house => new GuildHouseLine(kind,
                house)).ToList();
            if (kind == KIND_BUILD_GUILD_FORTRESS ? standing.Count == 0 : Mine.CheckBuildLimit(kind,
                standing.Count)) standing.Add(new(kind, null));
            return standing;
        }
        _houses.SetData([.. _kinds.SelectMany(Of)], toStart: false);
    }

    /// <summary>Whether the alliance has what one more takes.</summary>
    public static bool CanBegin(int kind) => GuildHouseNeeds.OfNext(kind).AreMet;

    void ShowPoints()
    {
        var points = Mine.GetRelocationPoint();
        SetText(Components.Label_Point_2, $"{points}/{MovePoints.Most}");
        SetText(Components.Label_Point_Time, points >= MovePoints.Most ? ""
            : PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(Mine.GetRelocationTime() + MovePoints.Seconds))));
        var wait = Mine.GetMemberInfoFromPersonID(User.Instance.UID)?.GetBuildCoolTime_RemainSec() ?? 0;
        var left = Math.Max(0, wait - GuildGift.LongestWait);   // until then he may go on
        SetActive(Components.Waits, left > 0);
        SetText(Components.Label_Point_Retime, PublicMethod.TimeToString(left));
    }

    /// <summary>The player chooses a place on the sea map, with the building before his eyes.</summary>
    public static void Place(GuildHouseLine line)
    {
        if (line.House != null && Mine.GetRelocationPoint() < line.Row?.RELOCATIONPOINT)
        {
            Refuse("ERROR_GUILDBUILDING_NOT_ENOUGH_RELOCATION_POINT");
            return;
        }
        if (GameMain.IsStoryStage || !User.Instance.CheckCanMoveToField() || GameCameraController.Instance is not { } camera) return;
        camera.SELECT_FIELDOBJECTID = line.House?.FieldObjectID ?? 0;
        camera.SELECT_GUILDBUILDKIND = line.Kind;
        camera.SELECT_GUILDBUILDLEVEL = line.House?.Level ?? 0;
        camera.SELECT_TO_WORLD = true;
        GoTo(StartOf(line.Kind));
        if (GameMain.IsFieldStage) camera.ShowSelectFieldObject();
    }

    public static void GoTo(Vector3 place)
    {
        UIFormManager.Instance.CloseUIForm<GuildBuildingListDlg2>();
        UIFormManager.Instance.CloseUIForm<GuildMenuDlg>();
        User.Instance.ForceMoveFieldStage(FieldType.PVP, place);
    }

    /// <summary>What needs the alliance's waters begins at its fortress, all else at home.</summary>
    static Vector3 StartOf(int kind)
    {
        var me = User.Instance;
        return AllianceWaters.NeedsWaters(kind) && Mine.GetBuildInfoFromIndex(KIND_BUILD_GUILD_FORTRESS, 0) is { } fortress
            ? new(fortress.Cell_X + 3, 0, fortress.Cell_Y) : new(me.Field_Pos_X(FieldType.PVP) + 4, 0, me.Field_Pos_Y(FieldType.PVP));
    }

    /// <summary>Rings of buttons stand over the sea: the player is taken there first.</summary>
    public static void TurnGuns(int x, int y)
    {
        if (!May(eGUILD_AUTH_TURN_GUNS))
        {
            Refuse("UI_GUILD_BUILD_AUTHORITY");
            return;
        }
        if (GameMain.IsStoryStage)
        {
            Refuse("ERROR_STORYMODE_ITEM_UNAVAILABLE");
            return;
        }
        if (Mine.GetLocationBuildInfoFromCell(x, y) is { } tower && ServerClock.Left(tower.Turned) > 0)
        {
            Refuse("ERROR_GUILDCANNONTOWER_CHANGE_ANGLE_LIMIT_TIME");
            return;
        }
        var place = new Vector3(x + 0.5f, 0, y + 0.5f);
        if (!GameMain.IsFieldStage)
        {
            if (!User.Instance.CheckCanMoveToField()) return;
            Territory.Instance.ReserveFieldChangeEvent(Turn, FieldEventType.eFieldOnUpdate);
            GoTo(place);
            return;
        }
        if (UIFormManager.Instance.isShow<GuildBuildingListDlg2>()) GoTo(place);   // else he has it before him
        Turn();

        void Turn() => N3DWorkInfoDlg.OpenAt(new(N3DWorkInfoDlg.WorkInfoFlag.GuildCannon), place);
    }

    public static void AskToWithdraw(int x, int y, Action done)
    {
        if (Mine.GetLocationBuildInfoFromCell(x, y) is { } house) AskToWithdraw(house, done);
    }

    /// <summary>Only who leads may decide that.</summary>
    public static void AskToWithdraw(FIELD_GUILD_INFO house, Action? done = null)
    {
        const sbyte Stored = (sbyte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION;
        if (!May(eGUILD_AUTH_LOCK_REQUIRE_BUILDING))
        {
            Refuse("UI_GUILD_BUILD_AUTHORITY");
            return;
        }
        // Only what stands is kept
        var line = new GuildHouseLine(house.Kind, house);
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
            line.IsSite ? Text("UI_GUILD_SITE_GIVE_UP") : Text("UI_GUILD_BUILDING_CONFIRM_DELETE_MESSAGE", line.Row?.RELOCATIONPOINT ?? 0),
            Caption.Translate(line.IsSite ? "Give up" : "Take down"),
            () => Ask(b => b.GS_GUILD_BUILD_UPDATE_REQ(User.Instance.GUILDID, house.FieldObjectID, BuildKind: house.Kind,
                CellX: house.Cell_X, CellY: house.Cell_Y, Level: house.Level, Durability: house.HP, Status: Stored),
                _ => done?.Invoke()), Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
