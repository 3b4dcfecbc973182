using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>What castle and embassy make besides their own work, and torpedoes.</summary>
public sealed class CraftTests : IDisposable
{
    const int Codex = 4300, Lure = 4502, Torpedo = 31501;

    readonly TestClient _client = new();
    readonly Server.Player _ann;

    public CraftTests()
    {
        var (server, settle) = (_client.Server, _client.Server.Settle);
        server.Settle = player =>
        {
            settle!(player);
            player.Buildings.Add(Server.Building.New(server.State, 15, KIND_BUILD_TORPEDO));
        };
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    void Show(ItemMakingDlg.Craft craft)
    {
        ItemMakingDlg.Show(craft);
        _client.Run(1);
    }

    static bool Open => UIFormManager.Instance.isShow<ItemMakingDlg>();

    [Fact]
    public void A_codex_is_begun_called_off_and_bought_at_once()
    {
        var silver = _ann.Silver;
        Show(ItemMakingDlg.Craft.Codex);
        _client.Tap("Button_Acceleration");
        _client.Run(1);
        Assert.False(Open);
        Assert.Equal((silver - 600, Codex), (_ann.Silver, Assert.Single(_ann.Works).Kind));

        Show(ItemMakingDlg.Craft.Codex);
        _client.Tap("Button_Cancel");
        _client.Tap("Button_Yes");
        _client.Run(1);
        Assert.False(Open);
        Assert.Equal((silver, 0), (_ann.Silver, _ann.Works.Count));

        Show(ItemMakingDlg.Craft.Codex);
        _client.Tap("Button_ImmBuilt");
        _client.Run(1);
        Assert.Equal((1, 1L), (_ann.Items.GetValueOrDefault(Codex), Inventory.Instance.GetItemKindNum(Codex)));
        Assert.False(UIFormManager.Instance.isShow<AccelerationObtentionDlg>());   // the next one can be ordered
    }

    [Fact]
    public void A_lure_takes_two_codices()
    {
        Show(ItemMakingDlg.Craft.Summon);
        _client.Tap("Button_Acceleration");   // there are none
        _client.Run(1);
        Assert.True(Open);
        Assert.Empty(_ann.Works);

        _ann.Items[Codex] = 3;
        Inventory.Instance.SetItemNum(0, Codex, 3);
        _client.Tap("Button_Acceleration");
        _client.Run(1);
        Assert.Equal((1, Lure), (_ann.Items[Codex], Assert.Single(_ann.Works).Kind));
    }

    [Fact]
    public void While_a_house_makes_one_thing_its_page_for_others_says_so()
    {
        Show(ItemMakingDlg.Craft.Codex);
        _client.Tap("Button_Acceleration");
        _client.Run(1);
        Show(ItemMakingDlg.Craft.Summon);
        Assert.Contains("Work is already going on here.",
            Node.FindActive(nameof(ItemMakingDlg))!.AllBelow<RequirementRow>().Select(row => row.Record.Caption));
    }

    [Fact]
    public void A_torpedo_is_ordered_and_waits_to_be_fetched()
    {
        UIFormManager.Instance.OpenUIForm<TorpedoProduceDlg>();
        _client.Run(1);
        _client.Tap("Button_Hire");
        _client.Until(() => _ann.Results.Count > 0, 700);
        User.Instance.SendGS_WORK_REWARD_REQ(_ann.Results[0].Id);
        _client.Run(0.5f);
        Assert.Equal((1, 1), (_ann.Items.GetValueOrDefault(Torpedo), PublicMethod.GetAllTorpedoCount()));
    }
}
