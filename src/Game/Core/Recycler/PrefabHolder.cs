namespace GaleHarbour;

/// <summary>Where the template of a recycle key lies, and under which node its copies are parked.</summary>
/// <param name="Fit">Adds the game's own components to a model as its maker gives it.</param>
public sealed record PrefabHolder(int kind, string path, Node root, Action<Node>? Fit)
{
    sealed record Range(KIND_OBJ First, KIND_OBJ Last, string Folder, string Root, Action<Node>? Fit = null);

    const string Port = "Recycler_Port", Map = "Recycler_Map", Effects = "Recycler_Effects", Forms = "Recycler_UI";

    // Templates below Territory, Char, Replay and UI are loaded when they are first needed, all others ahead of it.
    static readonly Range[] _ranges =
    [
        new(KIND_OBJ.Empty, KIND_OBJ._TBUILDING_END_, "Background/Territory/Prefabs/", Port, AddSlate),
        new(KIND_OBJ._TSHIP_BEG_, KIND_OBJ._LORD_END_, "Char/3D_Prefabs/", Port, AddDye),
        new(KIND_OBJ.T_RookVannor, KIND_OBJ.T_RookVannor_Intro, "Char/3D_Prefabs/", Port),
        new(KIND_OBJ._FISLE_BEGIN_, KIND_OBJ._FISLE_END_, "Background/Field/Prefabs/", Map, AddPlate<IsleNamePlate>),
        new(KIND_OBJ._FMOB_BEGIN_, KIND_OBJ._FMOB_END_, "Background/Field/Prefabs/", Map, AddMonster),
        new(KIND_OBJ._FRES_BEG_, KIND_OBJ._FRES_END_, "Background/Field/Prefabs/", Map, AddPlate<ResourceIsleNamePlate>),
        new(KIND_OBJ._F_TORPEDO_BEG, KIND_OBJ._F_SHIP_END, "Background/Field/Prefabs/", Map, AddSailing),
        new(KIND_OBJ._FFIXTURE_BEG_, KIND_OBJ._FFIXTURE_END_NON_PORT_, "Background/Field/Prefabs/", Map),
        new(KIND_OBJ.F_TradingIsland_01, KIND_OBJ._FFIXTURE_END_, "Background/Field/Prefabs/", Map, AddSign<TradeCityNamePlate>),
        new(KIND_OBJ._FGUILD_BEG_, KIND_OBJ._F_TORPEDO_BEG, "Background/Field/Prefabs/", Map, AddGuns),
        new(KIND_OBJ.R_Ship_BEG, KIND_OBJ.R_Ship_END, "Background/Replay/Prefabs/", Map),
        new(KIND_OBJ._U_F_SHIP_BEG, KIND_OBJ._U_F_SHIP_END, "Background/Field/Prefabs/", Map, AddSailing),
        new(KIND_OBJ._U_T_SHIP_BEG, KIND_OBJ._U_T_SHIP_END, "Char/3D_Prefabs/", Port, AddDye),
        new(KIND_OBJ.FX_F_BattleLine, KIND_OBJ.FX_F_BattleLine, "Effects/Prefabs/Field/", Effects,
            line => line.GetOrAdd<BezierPathRenderer>()),
        new(KIND_OBJ._FX_ALL_BEGIN_, KIND_OBJ._FX_BATTLE_END_, "Effects/Prefabs/Field/", Effects),
        new(KIND_OBJ._FX_TERRITORY_BEGIN_, KIND_OBJ._FX_TERRITORY_END_, "Effects/Prefabs/Territory/", Effects),
        new(KIND_OBJ._FX_FIELD_BEGIN_, KIND_OBJ._FX_FIELD_END_, "Effects/Prefabs/Field/", Effects),
        new(KIND_OBJ._FX_UI_BEGIN_, KIND_OBJ._FX_UI_END_, "Effects/Prefabs/UI/", Effects),
        new(KIND_OBJ._UI_BEGIN_, KIND_OBJ._UI_END_, "UI/Prefabs/", Forms),
    ];

    /// <summary>All of them, by the names of the kinds; the parking nodes are made below the manager's node.</summary>
    public static List<PrefabHolder> MakeAll(Node manager)
    {
        var all = new List<PrefabHolder>();
        foreach (var name in Enum.GetNames<KIND_OBJ>())
        {
            if (IsMark(name)) continue;
            var kind = Enum.Parse<KIND_OBJ>(name);
            if (Array.Find(_ranges, range => kind >= range.First && kind <= range.Last) is not { } range) continue;
            var file = kind == KIND_OBJ.UI_CatleInfoDlg ? "CastleInfoDlg" : range.Root == Forms ? name["UI_".Length..] : name;
            all.Add(new(KindId.GetKindValue(kind), range.Folder + file, Root(range.Root), range.Fit));
        }
        // Everybody with a portrait can walk about
        for (var face = KIND_OBJ._FACE_BEGIN_ + 1; face <= KIND_OBJ._FACE_END_; face++)
            all.Add(new(KindId.GetKindValue(face), $"Char/3D_Prefabs/Lord_{face - KIND_OBJ._FACE_BEGIN_:00}", Root(Port), null));
        foreach (var kind in Enum.GetValues<KIND_TD_OBJ>())
            all.Add(new(KindId.GetKindValue(RecycleType.T_Dummy, (int)kind), $"Territory/{kind}", Root(Port), null));
        // Holders on the map go by what stands on the cell.
        foreach (var name in Enum.GetNames<Occupancy>().Except([nameof(Occupancy.Empty), nameof(Occupancy.Max)]))
            all.Add(new(KindId.GetKindValue(RecycleType.F_Dummy, (int)Enum.Parse<Occupancy>(name)), "Field/FD_" + name, Root(Map), null));
        return all;

        Node Root(string name) => manager.Find(name) ?? new Node(name, manager);
    }

    /// <summary>Some names only begin or end a range.</summary>
    static bool IsMark(string name) =>
        name == nameof(KIND_OBJ.Empty) || name.StartsWith('_') || name.EndsWith("_Start") || name.EndsWith("Rank_End")
            || name is "R_Ship_BEG" or "R_Ship_END";

    static void AddDye(Node model)
    {
        if (model.Find("Sails") != null) model.GetOrAdd<ShipDyeController>();
    }

    static void AddSlate(Node house) => house.Find("Slate")?.GetOrAdd<TerritoryBuildingEvent_WareHouse>();

    static void AddSailing(Node model)
    {
        model.GetOrAdd<ShipAniController>();
        AddDye(model);
    }

    static void AddMonster(Node model)
    {
        model.GetOrAdd<MonsterAniController>();
        if (model.Name[0] is 'F' or 'S') AddPlate<MonsterNamePlate>(model);   // the others are fought together, under a larger sign
        else AddAnchors(model);
    }

    static void AddPlate<T>(Node model) where T : INamePlate, new()
    {
        AddAnchors(model);
        AddSign<T>(model);
    }

    /// <summary>Hangs the sign with the name before a model.</summary>
    static void AddSign<T>(Node model) where T : INamePlate, new()
    {
        if (Assets.Load<Node>("UI/Prefabs/" + typeof(T).Name)?.Clone(model.Find("DM_IsleNamePlate") ?? model) is not { } sign) return;
        sign.On = false;
        sign.Add<T>();
    }

    static void AddGuns(Node building)
    {
        AddAnchors(building);
        if (building.Find("GuildCannonTowerGuide") != null) building.GetOrAdd<CannonTowerController>();
    }

    static void AddAnchors(Node model)
    {
        var anchors = model.GetOrAdd<ObjectDialogInfo>();
        anchors.DM_CastleInfo = model.Find("DM_CastleInfo");
        anchors.DM_TradeInfo = model.Find("DM_TradeInfo");
        anchors.DM_IsleNamePlate = model.Find("DM_IsleNamePlate");
    }
}
