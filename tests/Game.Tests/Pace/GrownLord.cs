using GaleHarbour.Engine;
using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>
/// Whom the player of <see cref="PaceTests"/> has become after twenty days (GrownLord.json), rich for a day. He does everything by taps
/// and finds his way by what he reads; he never speaks to the server himself.
/// </summary>
sealed class GrownLord : IDisposable
{
    const string Login = "pace";
    const int Plenty = 50, Brigantine = 4, BestTroops = 7, OneAgainstNine = 31;
    const float Moment = 0.4f, Patience = 12;

    static readonly int[] _torpedoes = [31501, 31502];

    readonly TestClient _client = new();

    public GrownLord()
    {
        var server = _client.Server;
        server.Chance = new(1);
        server.Settle = player =>
        {
            Grow(server, player);
            Enrich(player);
        };
        _client.EnterPort(Login);
        _client.Run(2);
    }

    public void Dispose() => _client.Dispose();

    public TestClient Client => _client;

    /// <summary>As he is on the sea where he sails now.</summary>
    public Player Me => Here.State.Players.Find(player => player.Login == Login)!;

    LocalServer Here => _client.Server.State.Players.Exists(player => player is { Login: Login, IsAbroad: true })
        ? _client.Server.Abroad! : _client.Server;

    /// <summary>Makes a new player what he has become.</summary>
    public static void Grow(LocalServer server, Player player)
    {
        var grown = new SaveFile(Path.Combine(AppContext.BaseDirectory, "Pace", "GrownLord.json")).Read();
        foreach (var field in typeof(Player).GetFields()) field.SetValue(player, field.GetValue(grown.Players[0]));
        server.State.LastId = grown.LastId;
    }

    static void Enrich(Player player)
    {
        player.Bread = 3_000_000;
        player.Wood = 3_000_000;
        player.Silver = 1_000_000;
        player.Gold = 100_000;
        foreach (var item in TableItemInfo.Instance.Keys.Cast<int>()) player.Items[item] = Plenty;
        foreach (var ship in player.Ships)
        {
            ship.Durability = ship.Row!.durability;
            if (ship.Crew.Values.Sum() is > 0 and var hands) ship.Crew = new() { [BestTroops] = hands };
        }
        player.Ships.Find(ship => ship.Kind == Brigantine)!.Durability /= 2;
        foreach (var torpedo in _torpedoes) player.Items[torpedo] = 1;   // the works hold no more than a few
        player.Stored = new() { [1] = 100 };
        player.TalesDone.Remove(OneAgainstNine);   // he shall hear something new
        player.Wounded = new() { [1] = 300 };
        // All lessons, and the greetings of all troops: nobody takes the word while he chooses
        player.Tutorials = Enumerable.Range(1, (int)eTUTORIAL_TYPE.UNIT_FIRST_RECRUIT_TIER_13)
            .ToDictionary(lesson => lesson, _ => (byte)1);
        player.GreetedOn = LocalServer.Now / 86400;
        player.PeaceUntil = LocalServer.Now + 86400;   // nobody attacks him on this day
    }

    // ---- what he does

    /// <summary>
    /// Goes there and taps his way, in the words that he reads: "@Castle > Upgrade" is the button in the castle's menu, and
    /// "!Dock" the sign that hangs over the dock. What stands in quotes he types. At "..." he waits until his works are done, and each of
    /// his fleets has come to the end of its way, or of its stay.
    /// </summary>
    public void Follow(string way)
    {
        foreach (var step in way.Split(" > "))
        {
            if (step[0] == '@') Visit(step[1..]);
            else if (step[0] == '!') Answer(step[1..]);
            else if (step[0] == '"') Type(step.Trim('"'));
            else if (step == "...") LetPass();
            else Tap(step);
            _client.Run(step[0] == '@' ? 1 : Moment);   // until the camera rests
        }
        _client.Run(Moment);
    }

    /// <summary>Lets the world go on without him.</summary>
    public void Wait(Action<LocalServer, Player> meanwhile)
    {
        _client.Server.After(0, () => meanwhile(_client.Server, Me));
        _client.Run(1);
    }

    /// <summary>Gives the server, or a neighbour who has to think about it, a few seconds.</summary>
    public void Await(Func<bool> done)
    {
        for (var waited = 0f; waited < Patience && !done(); waited += Moment) _client.Run(Moment);
    }

    /// <summary>Goes back until nothing is open but the port, and waits until what he has ordered is done.</summary>
    /// <returns>What keeps him from it.</returns>
    public string? Rest()
    {
        for (var waited = 0f; waited < 2 * Patience && !UIFormManager.Instance.isShow<ImportantMessageBoxDlg>(); waited += Moment) GoBack();
        if (!UIFormManager.Instance.isShow<ImportantMessageBoxDlg>()) return $"\nHe cannot get back, and reads\n{Reads()}";
        Tap("Button_No");   // he does not want to leave the game
        LetPass();
        for (var legs = 1; legs < 12 && Me.Fleets.Count > 0; legs++) LetPass();
        return null;

        void GoBack()
        {
            Listen();
            UIFormManager.Instance.onEscape();
            _client.Run(Moment);
            if (UIFormManager.Instance.isShow<BattleReplayDlg>() && UIFormManager.Instance.isShow<MessageBoxDlg>())
                Tap("Button_Yes");   // he need not see how it ends
        }
    }

    /// <summary>Does what a sign over a house calls for.</summary>
    void Answer(string name)
    {
        var house = HouseCalled(name)!;
        house.Focus(onlymove: true);
        _client.Run(1);
        _client.Tap(HeadupDlg.GetHeadup(house.Node)!.GetGameObject(HeadupDlg.Components.Button_Icon)!);
    }

    void LetPass()
    {
        foreach (var work in Me.Works) work.End = Math.Min(work.End, LocalServer.Now);
        foreach (var fleet in Sailing()) fleet.End = Math.Min(fleet.End, LocalServer.Now);
        _client.Run(1);

        // A rally sets out when all are there who come along
        Server.Fleet[] Sailing()
        {
            var (state, rallies) = (Here.State, Here.Rallies);
            Server.Fleet[] alone = [.. Me.Fleets.Concat(state.Marches.Select(march => march.Fleet)
                .Where(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RALLY))
                .Where(fleet => !rallies.Leads(fleet))];
            return Array.Exists(alone, fleet => fleet.GoesOut) ? alone : [.. alone, .. state.Rallies.Select(rally => rally.Fleet)];
        }
    }

    void Type(string text) => Open()[0].Node.AllBelow<TextInput>().First().Value = text;

    /// <summary>Hears out whoever talks to him.</summary>
    void Listen()
    {
        if (UIFormManager.Instance.isShow<Guide_BoxDlg>()) UIFormManager.Instance.onEscape();
        while (UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>() is { Visible: true, IsComplete: false } box)
        {
            _client.Tap(box.GetGameObject(StoryDialogBoxDlg.Components.Back_Collider)!);
            _client.Run(Moment);
        }
    }

    /// <summary>Goes to a person or a house of the port, to something at sea, or opens the bag at an item.</summary>
    void Visit(string name)
    {
        if (int.TryParse(name, out var item)) MainItemDlg.OpenAt(item);
        else if (_people.TryGetValue(name, out var person)) GameMain.Instance.Run(person());
        else if (_atSea.TryGetValue(name, out var which)) LookAt(Here.Sea.Nearest(Me.IsleX, Me.IsleY, which)!);
        else if (name == "A foe") Meet();
        else if (HouseCalled(name) is { } house) house.Focus();
        else if (ShipCalled(name) is { } ship) ship.Focus();
        else LookAtPort(name);
        _client.Until(() => Open().Exists(form => form is RingMenu || !form.IsStatic), 8);
    }

    static readonly Dictionary<string, Func<System.Collections.IEnumerator>> _people = new()
        { ["The lord"] = PublicMethod.CoSetMyLordCameraPos, ["Rook"] = () => PublicMethod.CoSetRookCameraPos() };

    static readonly Dictionary<string, Func<SeaThing, bool>> _atSea = new()
    {
        ["A monster"] = thing => thing is { What: Occupancy.Monster, Level: 20 } && !TableMonsterInfo.IsMerchant(thing.Kind),
        ["A great monster"] = Rallies.IsRaid,
        ["A merchant"] = thing => thing.What == Occupancy.Monster && TableMonsterInfo.IsMerchant(thing.Kind),
        ["A forest"] = thing => thing is { What: Occupancy.Resource, Kind: 2 },
        ["A neighbour"] = thing => thing.IsHarbour,
        ["A weak neighbour"] = thing => thing is { IsHarbour: true, Level: < 15 },
    };

    static TerritoryBuildingController? HouseCalled(string name) =>
        TerritoryController.Instance!.getAllBuilding().Values.FirstOrDefault(house =>
        house.BuildingData is { } data && TableBuildingInfo.Instance.Get(data.kind) is { } row && Words(row.buildingName) == name);

    static TerritoryObjectController? ShipCalled(string name) =>
        TerritoryController.Instance!.GetShipControllerArray().FirstOrDefault(ship => ship.ObjectDta?.Record?.GetShipName() == name);

    /// <summary>In a story somebody always bars the way, once all is said and his ships are back.</summary>
    void Meet()
    {
        static FieldObject? Foe() => FieldMapManager.Get(FieldType.STORY)?.fManager.FieldObjects.FirstOrDefault(thing =>
            thing.occupancy == Occupancy.Monster);
        for (var waited = 0f; waited < 2 * Patience && (Foe() == null || Me.Fleets.Count > 0); waited++)
        {
            Listen();
            LetPass();
        }
        Assert.True(Foe() != null, "There is nobody to fight");
        Foe()!.OnClick();
    }

    void LookAt(SeaThing thing)
    {
        Sail(thing.X, thing.Y);
        FieldObject? There() => FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(thing.X, thing.Y);
        _client.Until(() => There() != null, 10);
        There()!.OnClick();
    }

    void LookAtPort(string name)
    {
        Sail(Me.IsleX, Me.IsleY);
        var port = FieldMapManager.Get(FieldType.PVP)!.Node.AllBelow<FieldFixture>().FirstOrDefault(port => port.PortName == name);
        Assert.True(port != null, $"There is no '{name}', neither in port nor at sea");
        Sail((int)port!.Quay.X, (int)port.Quay.Y);
        port.OnClick();
    }

    void Sail(int x, int y)
    {
        User.Instance.ForceMoveFieldStage(FieldType.PVP, new(x, 0, y));
        _client.Until(() => GameMain.IsFieldStage && FieldStage._InitComplete);
        _client.Run(1);
    }

    /// <param name="what">What is written on a button, or its name where it only has a picture.</param>
    void Tap(string what)
    {
        Node? button = null;
        for (var waited = 0f; button == null && waited < Patience; waited += Moment)
        {
            button = Open().SelectMany(form => form.Node.AllBelow<Label>()).Where(label => Says(label) == what)
                .Select(label => TakerOf(label.Node)).FirstOrDefault(taker => taker != null);
            button ??= Node.FindActive(what) is { } named ? TakerOf(named) : null;
            if (button != null) break;
            Listen();
            _client.Run(Moment);
        }
        Assert.True(button != null, $"'{what}' is not there to be tapped{InTheWay(what)}");
        _client.Tap(button!);
    }

    static string InTheWay(string what) =>
        Open().SelectMany(form => form.Node.AllBelow<Label>()).FirstOrDefault(label => Says(label) == what) is not { } label ? ""
            : $": {TestClient.Aim(label.Node).InTheWay ?? "its form"} takes the taps at {TestClient.Aim(label.Node).Pixel:0}";

    /// <summary>The button that this is or stands on, unless something else lies over it.</summary>
    Node? TakerOf(Node node)
    {
        for (var above = node; above != null; above = above.Parent)
            if (above.Get<Listener>() is { Click: not null }) return _client.CanTap(above) ? above : null;
        return null;
    }

    /// <summary>Uses one thing from his bag.</summary>
    /// <returns>What went wrong.</returns>
    public string? Use(int item)
    {
        Follow($"@{item}");
        var (held, before) = (Me.Items.GetValueOrDefault(item), Reads());
        if (Node.FindActive("Button_Ext") is not { } use || TakerOf(use) == null)
        {
            Rest();
            return null;   // it is of use elsewhere
        }
        _client.Tap(use);
        _client.Run(1);
        var (after, left) = (Reads(), Me.Items.GetValueOrDefault(item));
        var fault = left < held || after != before || !GameMain.IsTerritoryStage ? null : $"nothing happens. He reads {before}";
        Rest();
        return fault;
    }

    // ---- what he sees

    /// <summary>Open forms, the topmost first.</summary>
    static List<UIForm> Open()
    {
        List<UIForm> open = [];
        UIFormManager.Instance.AnyOpen(form =>
        {
            open.Insert(0, form);
            return false;
        });
        return open;
    }

    /// <summary>All that is written in the windows before him.</summary>
    public string Reads() => string.Join("\n",
        Open().Where(form => !form.IsStatic || form is MainBuildSelectDlg).Select(form => $"{form.GetType().Name}: "
        + string.Join(" | ", form.Node.AllBelow<Label>().Select(Says).Where(text => text != ""))));

    /// <summary>What one reads there, wherever its lines end.</summary>
    static string Says(Label label) => label.Node.OnInScene ? label.ProcessedText.Replace('\n', ' ').Replace('\u00a0', ' ') : "";

    /// <summary>What he is shown of all that he has, wherever it is not what he has.</summary>
    public string? Miscounted()
    {
        var me = User.Instance;
        (string What, long Shown, long Has)[] books =
        [
            ("bread", me.Bread, Me.Bread), ("wood", me.Wood, Me.Wood), ("silver", me.Silver, Me.Silver), ("gold", me.Gold, Me.Gold),
            .. from item in TableItemInfo.Instance.GetAll().Values where LiesInTheBag(item)
               select (Words(item.itemName), (long)Inventory.Instance.GetItemNum(item.itemKind),
                   (long)Me.Items.GetValueOrDefault(item.itemKind)),
            .. from troops in TableBarrackInfo.Instance.GetAll().Values let kind = troops.Kind
               from place in ((string, long, Dictionary<int, int>)[])
               [
                   ("the camp", Territory.Instance.GetUnitCount(kind, out var here) ? here : 0, Me.Troops),
                   ("the cave", me.Cave_.GetStorageCaveUnitCount(kind), Me.Stored),
                   ("the hospital", me.Hospital_.Units.GetValueOrDefault(kind).Hurt, Me.Wounded),
               ]
               select ($"{Words(troops.Name)} in {place.Item1}", place.Item2, (long)place.Item3.GetValueOrDefault(kind)),
            ("places for troops", PublicMethod.GetFreePlaces(immortal: false), Here.SessionOf(Me).At<TroopsDesk>().FreePlaces(false)),
            ("beds", Hospital.Beds, Here.SessionOf(Me).At<WoundedDesk>().Beds),
            ("ships", me.Ships._dicShipInfo.Count, Me.Ships.Count),
            .. Me.Ships.Select(ship => ($"hands aboard ship {ship.Id}", (long)(me.Ships.GetShipFromShipID(ship.Id)?.GetUnitCount() ?? 0),
                (long)ship.Crew.Values.Sum())),
        ];
        string[] wrong = [.. books.Where(entry => entry.Shown != entry.Has)
            .Select(entry => $"{entry.What}: {entry.Shown} shown, {entry.Has} there"), .. StrengthTests.Misjudged(Here, Me)];
        return wrong.Length == 0 ? null : string.Join("; ", wrong);
    }

    static bool LiesInTheBag(NrItemDataInfo item) =>
        (eITEM_TYPE)item.itemType is not (eITEM_TYPE.ITEM_TYPE_EQUIPMENT or eITEM_TYPE.ITEM_TYPE_TREASURE or eITEM_TYPE.ITEM_TYPE_TREASUREITEM);

    public static string Words(string key) => NTextManager.Instance.GetText(key);
}
