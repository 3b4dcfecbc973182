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
    const int Plenty = 50;
    const float Moment = 0.4f, Patience = 10;

    static readonly int[] _torpedoes = [31501, 31502];

    readonly TestClient _client = new();

    public GrownLord()
    {
        var server = _client.Server;
        server.Chance = new(1);
        server.Settle = player =>
        {
            var grown = new SaveFile(Path.Combine(AppContext.BaseDirectory, "Pace", "GrownLord.json")).Read();
            foreach (var field in typeof(Player).GetFields()) field.SetValue(player, field.GetValue(grown.Players[0]));
            server.State.LastId = grown.LastId;
            Enrich(player);
        };
        _client.EnterPort("pace");
        Me = server.State.Players[0];
        _client.Run(2);
    }

    public void Dispose() => _client.Dispose();

    public Player Me { get; }

    static void Enrich(Player player)
    {
        (player.Bread, player.Wood, player.Silver, player.Gold) = (3_000_000, 3_000_000, 1_000_000, 100_000);
        foreach (var item in TableItemInfo.Instance.Keys.Cast<int>()) player.Items[item] = Plenty;
        foreach (var ship in player.Ships) ship.Durability = ship.Row!.durability;
        foreach (var torpedo in _torpedoes) player.Items[torpedo] = 1;   // the works hold no more than a few
        player.Stored = new() { [1] = 100 };
        player.Wounded = new() { [1] = 300 };
        player.Tutorials = Enumerable.Range(1, 200).ToDictionary(lesson => lesson, _ => (byte)1);
        player.GreetedOn = LocalServer.Now / 86400;
        player.PeaceUntil = LocalServer.Now + 86400;   // nobody attacks him on this day
    }

    // ---- what he does

    /// <summary>Goes there and taps his way, in the words that he reads: "@Castle > Upgrade" is the button in the castle's menu.</summary>
    public void Follow(string way)
    {
        foreach (var step in way.Split(" > "))
        {
            if (step[0] == '@') Visit(step[1..]);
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
        for (var i = 0; i < 12 && !UIFormManager.Instance.isShow<ImportantMessageBoxDlg>(); i++) GoBack();
        if (!UIFormManager.Instance.isShow<ImportantMessageBoxDlg>()) return $"\nHe cannot get back, and reads\n{Reads()}";
        Tap("Button_No");   // he does not want to leave the game
        foreach (var work in Me.Works) work.End = Math.Min(work.End, LocalServer.Now);
        _client.Run(1);
        for (var legs = 0; legs < 12 && Me.Fleets.Count > 0; legs++)
        {
            foreach (var fleet in Sailing()) fleet.End = Math.Min(fleet.End, LocalServer.Now);
            _client.Run(1);
        }
        return null;

        // A rally sets out when all are there who come along
        Server.Fleet[] Sailing()
        {
            var (state, rallies) = (_client.Server.State, _client.Server.Rallies);
            Server.Fleet[] alone = [.. Me.Fleets.Concat(state.Marches.Select(march => march.Fleet).Where(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RALLY))
                .Where(fleet => !rallies.Leads(fleet))];
            return Array.Exists(alone, fleet => fleet.GoesOut) ? alone : [.. alone, .. state.Rallies.Select(rally => rally.Fleet)];
        }

        void GoBack()
        {
            UIFormManager.Instance.onEscape();
            _client.Run(Moment);
            if (UIFormManager.Instance.isShow<BattleReplayDlg>()) Tap("Button_Yes");   // he need not see how it ends
        }
    }

    /// <summary>Goes to a person or a house of the port, to something at sea, or opens the bag at an item.</summary>
    void Visit(string name)
    {
        if (int.TryParse(name, out var item)) MainItemDlg.OpenAt(item);
        else if (_people.TryGetValue(name, out var person)) GameMain.Instance.Run(person());
        else if (_atSea.TryGetValue(name, out var which)) LookAt(_client.Server.Sea.Nearest(Me.IsleX, Me.IsleY, which)!);
        else if (HouseCalled(name) is { } house) house.Focus();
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
    };

    static TerritoryBuildingController? HouseCalled(string name) => TerritoryController.Instance!.getAllBuilding().Values.FirstOrDefault(house =>
        house.BuildingData is { } data && TableBuildingInfo.Instance.Get(data.kind) is { } row && Words(row.buildingName) == name);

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
            button = Open().SelectMany(form => form.Node.AllBelow<Label>()).Where(label => label.Node.OnInScene && label.ProcessedText == what)
                .Select(label => TakerOf(label.Node)).FirstOrDefault(taker => taker != null);
            button ??= Node.FindActive(what) is { } named ? TakerOf(named) : null;
            if (button != null) break;
            if (UIFormManager.Instance.isShow<Guide_BoxDlg>()) UIFormManager.Instance.onEscape();   // he has listened
            _client.Run(Moment);
        }
        Assert.True(button != null, $"'{what}' is not there to be tapped");
        _client.Tap(button!);
    }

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
    public string Reads() => string.Join("\n", Open().Where(form => !form.IsStatic || form is MainBuildSelectDlg).Select(form => $"{form.GetType().Name}: "
        + string.Join(" | ", form.Node.AllBelow<Label>().Where(label => label.Node.OnInScene && label.ProcessedText != "")
            .Select(label => label.ProcessedText.Replace('\n', ' ')))));

    public static string Words(string key) => NTextManager.Instance.GetText(key);
}
