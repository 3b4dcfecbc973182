namespace GaleHarbour;

/// <summary>The sea maps that stand in the scene, and which of them the player is on.</summary>
public static partial class FieldMapManager
{
    static readonly PerWorld<FieldMapMono?[]> _fieldDatum = new(() => new FieldMapMono?[Enum.GetValues<FieldType>().Length]);
    static readonly PerWorld<eSCENE_TYPE> _sceneType = new(() => eSCENE_TYPE.SCENE_TERRITORY);

    public static FieldMapMono? Get(FieldType fieldType) => OrNull(_fieldDatum.Value[(int)fieldType]);
    public static void Add(FieldType fieldType, FieldMapMono map) => _fieldDatum.Value[(int)fieldType] = map;

    public static void Switch(eSCENE_TYPE type) => _sceneType.Value = type;
    public static bool IsSceneTerritory => _sceneType.Value == eSCENE_TYPE.SCENE_TERRITORY;
    public static bool IsSceneField => _sceneType.Value == eSCENE_TYPE.SCENE_FIELD;
    public static bool IsSceneStory => _sceneType.Value == eSCENE_TYPE.SCENE_STORY;

    /// <summary>Shows a sea: where somebody wants to go, else where the player was, else the own isle.</summary>
    public static void SwitchField(FieldType type, GameCameraController.CamComponentType camera, Type stage)
    {
        var (me, rig) = (User.Instance, GameCameraController.Instance);
        var place = PublicUIMethod.GetHomeCamPos(type);
        if (me.ForceField_Pos_X >= 0 && me.ForceField_Pos_Y >= 0)
        {
            place = new(me.ForceField_Pos_X + me.ForceField_Add.X, 0, me.ForceField_Pos_Y + me.ForceField_Add.Y);
            me.ForceField_Pos_X = -1;
            me.ForceField_Pos_Y = -1;
            me.ForceField_Add = default;
        }
        else if (type == FieldType.PVP) place = rig?.LoadFieldCamPos(place) ?? place;
        rig?.SetCurComponent(camera, true);
        rig?.SetPosition(place);
        GameMain.Instance.SetActiveMapRoot(stage);
        Get(type)?.SetCameraCallback(true);
    }

    /// <summary>Asks the server for what lies around the camera, on the sea that the player sees.</summary>
    public static void RequestFieldData()
    {
        if (GameMain.IsFieldStage || GameMain.IsStoryStage) Get(User.Instance.Field_Type)?.SendRequestFieldData();
    }

    /// <summary>Whether a world boss lies at most so many cells from there.</summary>
    public static bool IsNearWorldBoss(FieldType fieldType, Vector3 at, int distance)
    {
        if (Get(fieldType) is not { } sea) return false;
        foreach (var thing in sea.fManager.FieldObjects)
            if (thing.foBuild.isWorldBoss && Vector3.Distance(thing.Node.Pos, at) <= distance) return true;
        return false;
    }

    /// <summary>The trading port on a cell of the sea that all share, or -1.</summary>
    public static int GetTradePortID(int posKey) => Get(FieldType.PVP)?.fMap.GetTradePortID(posKey) ?? -1;

    /// <summary>Where the camera looks at a trading port: the middle of its isle.</summary>
    public static Vector3 GetTradePortCamPosition(int port)
    {
        if (Get(FieldType.PVP)?.fMap is not { } sea) return default;
        var quay = sea.GetTradePortPosition(port);
        var (x, y, size) = sea.GetCovering((int)quay.X, (int)quay.Y);
        return new Vector3(x + size / 2f, 0, y + size / 2f);
    }

    /// <summary>The recycle key of the isle that a trading port belongs to; 0 when this sea does not have it.</summary>
    public static int GetTradePortModel(int port)
    {
        if (Get(FieldType.PVP)?.fMap is not { } sea || !sea.IsContainPortPosition(port)) return 0;
        var quay = sea.GetTradePortPosition(port);
        var (x, y, _) = sea.GetCovering((int)quay.X, (int)quay.Y);
        return sea[x, y].instanceId is > 0 and var kind ? KindId.GetKindValue(RecycleType.Object, kind) : 0;
    }

    /// <summary>What stands where a fleet sails to.</summary>
    public static Occupancy GetOccupancyState(Fleet fleet)
    {
        if (fleet.Target != default) return fleet.Target;
        if (fleet.Goes is GOTO_FLEET_SUPPORT or GOTO_RECONNAISSANCE_USER or GOTO_BATTLE_TORPEDO or GOTO_RESOURCE_GUILDOBJECT
            || fleet.Returns == RETURN_RESOURCE) return Occupancy.Isle;
        return fleet.Command switch
        {
            eFIELD_COMMAND_TYPE.RALLY or eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT => Occupancy.Isle,
            eFIELD_COMMAND_TYPE.TRADE_CITY => Occupancy.TradeCity,
            eFIELD_COMMAND_TYPE.BATTLE_MONSTER => Occupancy.Monster,
            eFIELD_COMMAND_TYPE.STORY_ISLE => Occupancy.StoryIsle,
            eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE => Occupancy.FixtureIsland,
            _ => Occupancy.Resource,
        };
    }

    /// <summary>What one sees a fleet do; <see cref="FleetState.None"/> when it is not to be seen.</summary>
    /// <param name="remainTime">Seconds until it is done with it.</param>
    public static FleetState GetFleetStateFormMoveType(byte commandType, byte moveType, long remainTime)
    {
        var command = (eFIELD_COMMAND_TYPE)commandType;
        return moveType switch
        {
            (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK => FleetState.None,   // the rally's own fleet sails in its place
            >= 1 and < 25 => FleetState.GoTo,
            (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON when command != eFIELD_COMMAND_TYPE.RALLY => FleetState.Combat,
            (byte)eFIELD_MOVE_COMBAT.COMBAT_RALLY_FLEETS => FleetState.Combat,
            >= 50 and < 75 when remainTime > 0 => FleetState.Return,
            (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE when command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT => FleetState.Collect,
            (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE_GUILD_OBJECT when command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT =>
                FleetState.Collect,
            >= 75 and < 100 => FleetState.Occupancy,
            >= 100 and < 125 => FleetState.Collect,
            125 => FleetState.ForceReturn,
            _ => FleetState.None,
        };
    }
}
