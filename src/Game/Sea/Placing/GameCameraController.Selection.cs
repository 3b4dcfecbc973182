namespace GaleHarbour;

// What the player has chosen in a guild dialog, to be put on the sea map.
public sealed partial class GameCameraController
{
    /// <summary>The guild's object that is meant; 0 for a new one.</summary>
    public long SELECT_FIELDOBJECTID { get; set; }
    /// <summary>The kind of the guild building to be placed; 0 for none.</summary>
    public int SELECT_GUILDBUILDKIND { get; set; }
    public int SELECT_GUILDBUILDLEVEL { get; set; }
    public int SELECT_ASSET_INDEX { get; set; }
    /// <summary>Its preview shall show as soon as the player is on the sea map.</summary>
    public bool SELECT_TO_WORLD { get; set; }

    public void UnSelectFieldObject()
    {
        SELECT_FIELDOBJECTID = 0;
        SELECT_GUILDBUILDKIND = 0;
        SELECT_GUILDBUILDLEVEL = 0;
        SELECT_ASSET_INDEX = 0;
        SelectGuildClear();
    }

    /// <summary>Nothing is to be placed any more.</summary>
    public void SelectGuildClear()
    {
        if (SELECT_GUILDBUILDKIND == 0) UIFormManager.Instance.CloseUIForm<N3DWorkInfoDlg>();
    }

    /// <summary>Shows the preview of the chosen guild building, where the camera looks.</summary>
    public void ShowSelectFieldObject()
    {
        if (!SELECT_TO_WORLD) return;
        if (TableGuildBuildingInfo.Instance.Get(SELECT_GUILDBUILDKIND) is not { } row)
        {
            NDebug.LogError($"There is no guild building of the kind {SELECT_GUILDBUILDKIND} to place");
            return;
        }
        var at = new Vector3((int)Node.Pos.X, 0, (int)Node.Pos.Z);
        if (N3DWorkInfoDlg.OpenAt(new(N3DWorkInfoDlg.WorkInfoFlag.GuildBuilding), at) is not { } ring) return;
        ring.SetFieldObjectInfo(KindId.GetKindValue(RecycleType.Object, SELECT_GUILDBUILDKIND), row.SIZE_X,
            AllianceWaters.ReachOf(SELECT_GUILDBUILDKIND),
            AllianceWaters.NeedsWaters(SELECT_GUILDBUILDKIND) ? GUILD_REGION_CHECK_TYPE.IN_OUR_REGION : GUILD_REGION_CHECK_TYPE.NONE);
        ring.SeekPlace();
    }
}
