using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>
/// Whom the player of <see cref="PaceTests"/> has become after twenty days (GrownLord.json), rich for a day. He does everything by taps
/// and finds his way by what he reads; he never speaks to the server himself.
/// </summary>
sealed class GrownLord : IDisposable
{
    const int Plenty = 50;
    const float Moment = 0.4f;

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
    }

    // ---- what he does

    /// <summary>Goes there and taps his way, in the words that he reads: "@Castle > Upgrade" is the button in the castle's menu.</summary>
    public void Follow(string way)
    {
        foreach (var step in way.Split(" > "))
        {
            if (step[0] == '@') Visit(step[1..]);
            else Tap(step);
            _client.Run(Moment);
        }
        _client.Run(Moment);
    }

    /// <summary>Goes back until nothing is open but the port, and waits until what he has ordered is done.</summary>
    public void Rest()
    {
        for (var i = 0; i < 12 && !UIFormManager.Instance.isShow<ImportantMessageBoxDlg>(); i++) GoBack();
        Tap("Button_No");   // he does not want to leave the game
        foreach (var work in Me.Works) work.End = Math.Min(work.End, LocalServer.Now);
        _client.Run(1);

        void GoBack()
        {
            UIFormManager.Instance.onEscape();
            _client.Run(Moment);
        }
    }

    void Visit(string name)
    {
        var house = TerritoryController.Instance!.getAllBuilding().Values.FirstOrDefault(house =>
            house.BuildingData is { } data && TableBuildingInfo.Instance.Get(data.kind) is { } row && Words(row.buildingName) == name);
        Assert.True(house != null, $"There is no house '{name}'");
        house!.Focus();
        _client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>(), 5);
    }

    /// <param name="what">What is written on a button, or its name where it only has a picture.</param>
    void Tap(string what)
    {
        const float Patience = 3;
        Node? button = null;
        for (var waited = 0f; button == null && waited < Patience; waited += Moment)
        {
            button = Open().SelectMany(form => form.Node.AllBelow<Label>()).Where(label => label.Node.OnInScene && label.ProcessedText == what)
                .Select(label => TakerOf(label.Node)).FirstOrDefault(taker => taker != null);
            button ??= Node.FindActive(what) is { } named ? TakerOf(named) : null;
            if (button == null) _client.Run(Moment);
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

    static string Words(string key) => NTextManager.Instance.GetText(key);
}
