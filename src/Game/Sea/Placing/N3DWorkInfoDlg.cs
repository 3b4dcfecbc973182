namespace GaleHarbour;

/// <summary>
/// The few buttons and gauges over a place of the sea map: to put something there, to aim a cannon tower, to help with a guild building.
/// Open it with <see cref="OpenAt"/>; for what is put there, then call <see cref="SetFieldObjectInfo"/>.
/// </summary>
[Form(Kept = true, BesideOthers = true, InFilms = true)]
public sealed partial class N3DWorkInfoDlg : UIForm
{
    public enum WorkInfoFlag { None, GuildBuilding, SummonRaidMonster, IsleMove, AssaultIsleMove, GuildCannon, GuildCannonShoot,
        GuildCannonTimer, GuildErection, GuildRepair }

    public enum Components
    {
        GuildBuilding, Button_Confirm, Button_Cancel, Label_Confirm, Label_Cancel,
        Course_Move, Button_Confirm_2, Button_Cancel_2, Label_Confirm_1, Label_Confirm_2, Label_Cancel_2, Price, Sprite_Gord, Sprite_Item,
        GuildCannon, Button_Confirm2, Button_Left, Button_Right, GuildCannonLaunch, Button_Launch,
        GuildCannonTimer, Rotation_Time, Button_Rotation_Time_Gage, Label_Time_Rotation, Launch_Time, Button_Launch_Time_Gage,
        Label_Time_Launch,
        GuildErection, Button_GuildErection, GuildRepair, Button_GuildRepair, Label_Repair_Price,
    }

    const float Scale = 0.034f;

    static readonly Dictionary<WorkInfoFlag, Components> _groups = new()
    {
        [WorkInfoFlag.GuildBuilding] = Components.GuildBuilding, [WorkInfoFlag.SummonRaidMonster] = Components.GuildBuilding,
        [WorkInfoFlag.IsleMove] = Components.Course_Move, [WorkInfoFlag.AssaultIsleMove] = Components.Course_Move,
        [WorkInfoFlag.GuildCannon] = Components.GuildCannon, [WorkInfoFlag.GuildCannonShoot] = Components.GuildCannonLaunch,
        [WorkInfoFlag.GuildCannonTimer] = Components.GuildCannonTimer,
        [WorkInfoFlag.GuildErection] = Components.GuildErection, [WorkInfoFlag.GuildRepair] = Components.GuildRepair,
    };

    int _coordX, _coordY;
    /// <summary>Of a sign over an alliance's building.</summary>
    Node? _guildButton;

    public N3DWorkInfo? WorkInfo { get; private set; }

    public override void Init() => IsStatic = true;

    public override void BindUIEvents()
    {
        // Names and price belong to their buttons: beside these a tap calls it off
        foreach (var part in (Components[])[Components.Button_Confirm, Components.Label_Confirm, Components.Button_Confirm_2,
            Components.Label_Confirm_1, Components.Price]) BindButton(part, Confirm);
        foreach (var part in (Components[])[Components.Button_Cancel, Components.Label_Cancel, Components.Button_Cancel_2,
            Components.Label_Cancel_2]) BindButton(part, Cancel);
        BindGuild();
    }

    /// <summary>Opens the one ring that players work with, over a place of the sea that they see.</summary>
    public static N3DWorkInfoDlg? OpenAt(N3DWorkInfo info, Vector3 at)
    {
        if (FieldMapManager.Get(User.Instance.Field_Type) is not { } map) return null;
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        UIFormManager.Instance.FindUIForm<OperateFleetDlg>()?.Unfold(false);   // it would lie on the buttons
        var ring = UIFormManager.Instance.OpenUIForm3DPosition<N3DWorkInfoDlg>(nameof(N3DWorkInfoDlg), map.Node, at);
        ring?.SetWorkInfo(info);
        return ring;
    }

    /// <summary>Shows what fits the purpose.</summary>
    public void SetWorkInfo(N3DWorkInfo info)
    {
        CancelCalls();
        ReleaseFieldObject();
        WorkInfo = info;
        _guildButton = info.Flag switch
        {
            WorkInfoFlag.GuildErection => GetGameObject(Components.Button_GuildErection),
            WorkInfoFlag.GuildRepair => GetGameObject(Components.Button_GuildRepair),
            _ => null,
        };
        foreach (var group in _groups.Values) SetActive(group, false);
        var needsGuild = info.Flag is WorkInfoFlag.GuildErection or WorkInfoFlag.GuildRepair;
        if (_groups.TryGetValue(info.Flag, out var shown) && (!needsGuild || User.Instance.HasGuild())) SetActive(shown, true);
        switch (info.Flag)
        {
            case WorkInfoFlag.GuildBuilding: SetText(Components.Label_Confirm, Text("UI_COMMON_CONSTRUCT")); break;
            case WorkInfoFlag.SummonRaidMonster: SetText(Components.Label_Confirm, Text("UI_RAID_SUMMON_BUTTON")); break;
            case WorkInfoFlag.IsleMove or WorkInfoFlag.AssaultIsleMove: ShowCost(); break;
            case WorkInfoFlag.GuildCannon: Call(ShowAim, 0, 0.3f); break;   // the menu that was there before takes it away late
            case WorkInfoFlag.GuildCannonTimer: Call(UpdateCannonTimer, 0, 1); break;
        }
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>The cell that the buttons of a guild's building are about.</summary>
    public void SetCoord(int x, int y) => (_coordX, _coordY) = (x, y);

    public override void Open()
    {
        base.Open();
        Node.Get<Panel>()?.Depth = 3;   // before the signs over other things
    }

    protected override void LateFrame()
    {
        if (Ok(_preview)) Node.Pos = _preview.Middle;
        SceneSign.Face(Node, Scale / SceneSign.Size, steady: 1);   // its buttons must be hit from everywhere
        // Beside the bars of the screen, or the buttons of a menu, it would be taken for one of theirs
        if (_guildButton != null) SceneSign.GiveWay(_guildButton, new(50, 60));
    }

    public override void CloseProcess()
    {
        ReleaseFieldObject();
        CancelCall(ShowAim);
        if (WorkInfo?.Flag == WorkInfoFlag.GuildCannon) LeaveTower();
    }
}
