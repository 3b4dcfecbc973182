namespace GaleHarbour;

// Putting something on the map: the player drags its preview to where it shall lie, and confirms.
public sealed partial class N3DWorkInfoDlg
{
    const int RaidMonsterSize = 2;

    FieldBuildingCellController? _preview;
    int _raidTicketKind;
    long _raidMonsterKind;

    static FieldMapMono? Map => FieldMapManager.Get(User.Instance.Field_Type);

    /// <summary>The player is about to put something on the map.</summary>
    public bool IsPlacing => Ok(_preview) && Visible && !Closing;

    /// <summary>Shows what shall be put on the map.</summary>
    /// <param name="kind">The recycle key of its model.</param>
    /// <param name="regionHalfSize">How far it claims the waters around itself.</param>
    public void SetFieldObjectInfo(int kind, int cellSize, int regionHalfSize, GUILD_REGION_CHECK_TYPE regionCheck)
    {
        ReleaseFieldObject();
        if (Map is not { } map) return;
        _preview = FieldBuildingCellController.Show(map, Node.Pos, kind, cellSize, regionHalfSize, regionCheck);
        var drag = _preview.Node.Get<FieldObjectDrag>()!;
        drag.Cancelled = Cancel;
        drag.Moves = held => Node.Get<Panel>()?.Alpha = held ? 0.25f : 1;
        UIFormManager.Instance.FindUIForm<MainBottomDlg>()?.ShowAlarmInfo();   // it makes room at once
    }

    /// <summary>It begins where it can stay.</summary>
    public void SeekPlace() => _preview?.SeekPlace();

    public void SetRaidMonsterInfo(int kind, int ticketKind, long monsterKind)
    {
        SetFieldObjectInfo(kind, RaidMonsterSize, 0, GUILD_REGION_CHECK_TYPE.NOT_OTHER_REGION);
        (_raidTicketKind, _raidMonsterKind) = (ticketKind, monsterKind);
    }

    /// <summary>Takes the preview away.</summary>
    public void ReleaseFieldObject()
    {
        if (Ok(_preview)) _preview.ReleaseToPool();
        _preview = null;
        Node.Get<Panel>()?.Alpha = 1;
    }

    public override bool GoesBack()
    {
        if (!IsPlacing) return false;
        Cancel();
        return true;
    }

    /// <summary>The player does not want to put it anywhere.</summary>
    internal void Cancel()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        Close();
        if (GameCameraController.Instance is { } camera) Forget(camera);
    }

    /// <summary>Nothing is to be placed any more.</summary>
    static void Forget(GameCameraController camera)
    {
        camera.SELECT_TO_WORLD = false;
        camera.UnSelectFieldObject();
    }

    void Confirm()
    {
        if (!Ok(_preview) || Map is not { } map || Closing) return;
        switch (WorkInfo?.Flag)
        {
            case WorkInfoFlag.GuildBuilding: Build(map, _preview); break;
            case WorkInfoFlag.SummonRaidMonster: Summon(map, _preview); break;
            case WorkInfoFlag.IsleMove: Sail(map, _preview, MoveIsle); break;
            case WorkInfoFlag.AssaultIsleMove: Sail(map, _preview, Assault); break;
        }
    }

    /// <summary>The ring stays until the server has agreed.</summary>
    static void Build(FieldMapMono map, FieldBuildingCellController building)
    {
        var (at, size, reach) = (building.Cell, building.Size, building.RegionHalfSize);
        if (!building.Fits)
        {
            Refuse(!map.IsMovableZone(at, size) ? "ERROR_LOCATION_CANT_BUILD"
                : reach > 0 && !map.IsRegionBuildableZone(at, size, reach) ? "ERROR_GUILDBUILDING_NEAR_OTHER_BUILDING"
                    : "ERROR_GUILDBUILDING_CONSTRUCT_IN_GUILDTERRITORY");
            return;
        }
        PublicSoundMethod.PlayCompleteBuild();
        if (GameCameraController.Instance is { SELECT_GUILDBUILDKIND: > 0 } chosen)
            Questions.Ask(b => b.GS_GUILD_BUILD_UPDATE_REQ(User.Instance.GUILDID, chosen.SELECT_FIELDOBJECTID, chosen.SELECT_GUILDBUILDKIND,
                (short)at.X, (short)at.Z, chosen.SELECT_GUILDBUILDLEVEL), _ => Forget(chosen));
    }

    void Summon(FieldMapMono map, FieldBuildingCellController monster)
    {
        if (_raidMonsterKind == 0 || _raidTicketKind == 0) return;
        if (!monster.Fits)
        {
            Refuse(map.IsMovableZone(monster.Cell, monster.Size) ? "ERROR_RAID_NOT_OTHERAREA" : "ERROR_RAID_SUMMON_FAIL");
            return;
        }
        Questions.Ask(b => b.GS_RAID_TICKET_USE_REQ(_raidTicketKind, (int)Inventory.Instance.GetItemKindNum(_raidTicketKind),
            _raidMonsterKind, (short)monster.GetCellX(), (short)monster.GetCellY()), ack =>
        {
            FieldObject.ReserveRaidAppearDirect(ack.PosX, ack.PosY);
            Close();
            User.Instance.ForceMoveFieldStage(FieldType.PVP, PublicUIMethod.GetFinalCamPos(ack.PosX, ack.PosY));
        });
    }
}
