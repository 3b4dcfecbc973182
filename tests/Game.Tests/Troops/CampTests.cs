using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Troops who are hurt, held, hidden or out of place, and the rum that keeps them happy.</summary>
public sealed class CampTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Player _ann;

    public CampTests()
    {
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    void Open<T>(Action ask) where T : UIForm
    {
        ask();
        _client.Until(() => UIFormManager.Instance.isShow<T>());
        _client.Run(0.7f);
    }

    static int Troops(int kind) => Territory.Instance.GetUnitCount(kind, out var count) ? count : 0;

    [Fact]
    public void The_wounded_are_cured_for_the_price_on_the_screen_and_come_back()
    {
        var (hurt, fit) = (_ann.Wounded.ToDictionary(), Troops(1));
        Open<HospitalDlg>(() => HospitalDlg.Visit(0));
        var wood = _ann.Wood;
        var price = long.Parse(UIFormManager.Instance.FindUIForm<HospitalDlg>()!.Node.AllBelow<RequirementRow>()
            .Single(row => row.Record.Icon == eRESOURCE_TYPE.eWOOD.GetSpriteName()).Record.Caption.Split('/')[1].Replace(",", ""));
        _client.Tap("Button_Care");
        _client.Run(0.5f);
        Assert.Equal(wood - price, _ann.Wood);
        Assert.Equal((0, hurt[1]), User.Instance.Hospital_.Units[1]);

        _client.Until(() => _ann.Results.Count > 0, 600);
        User.Instance.SendGS_WORK_REWARD_REQ(_ann.Results[0].Id);
        _client.Run(0.5f);
        Assert.Equal((fit + hurt[1], 0), (Troops(1), User.Instance.Hospital_.GetUnitTotalCount()));
    }

    [Fact]
    public void Troops_are_dismissed_from_their_card_and_the_mess_hall_knows()
    {
        var (held, fed) = (Troops(1), Territory.Instance.Fed(immortal: false));
        BarrackDetailDlg.Show(1);
        _client.Tap("Button_Sprite_Plus");
        _client.Tap("Button_Ext");
        _client.Run(0.5f);
        Assert.Equal((held - 1, held - 1, fed - 1), (_ann.Troops[1], Troops(1), Territory.Instance.Fed(immortal: false)));
    }

    [Fact]
    public void Prisoners_go_home_for_a_ransom_and_an_empty_camp_closes()
    {
        var (held, bread) = (_ann.Prisoners[1], User.Instance.Bread);
        Open<POWcampDlg>(POWcampDlg.Visit);
        Assert.False(TutorialManager.Instance.IsOpen((int)eTUTORIAL_TYPE.POWCAMP));   // he has found the way by himself
        _client.Tap("Button_Minus");
        var ransom = long.Parse(_client.Text("Label_NeedBread").Replace(",", ""));
        _client.Tap("Button_Change");
        _client.Run(0.5f);
        Assert.Equal((1, bread + ransom, _ann.Bread), (_ann.Prisoners[1], User.Instance.Bread, User.Instance.Bread));
        Assert.True(held > 2 && ransom > 0);

        _client.Tap("Button_Change");
        _client.Run(0.7f);
        Assert.False(UIFormManager.Instance.isShow<POWcampDlg>());
    }

    [Fact]
    public void Who_gets_bread_stops_starving_at_once()
    {
        _ann.Bread = 0;
        _client.Until(() => Territory.Instance.IsHungryTroops, 600);
        _ann.Bread = 1000;
        _client.Run(3);
        Assert.False(Territory.Instance.IsHungryTroops);
    }

    [Fact]
    public void The_cave_gives_back_troops_and_what_is_left_of_the_stocks()
    {
        var (fit, hidden, bread) = (Troops(1), _ann.Hidden[1], User.Instance.Bread);
        Open<MainShelterDlg>(() => PublicUIMethod.OpenDlg(nameof(MainShelterDlg)));
        _client.Tap("Button_Return2");
        _client.Run(0.5f);
        Assert.Equal((fit + hidden, _ann.Bread), (Troops(1), User.Instance.Bread));
        Assert.InRange(User.Instance.Bread, bread + 1, bread + 400);
        Assert.False(User.Instance.Cave_.HasCave());

        var (waiting, here) = (_ann.Stored[2], Troops(2));
        _client.Run(0.7f);   // an empty cave closes
        Open<CaveStorageDlg>(() => PublicUIMethod.OpenDlg(nameof(CaveStorageDlg)));
        _client.Tap("Button_Sprite_Minus");   // all are chosen who find a place
        _client.Tap("Button_Storage");
        _client.Run(0.7f);
        Assert.Equal((1, here + waiting - 1, 1), (User.Instance.Cave_.GetStorageCaveUnitCount(2), Troops(2), _ann.Stored[2]));
    }

    [Fact]
    public void Who_waits_in_the_cave_stays_there_while_the_camp_is_full()
    {
        var waiting = _ann.Stored[2];
        Open<CaveStorageDlg>(() => PublicUIMethod.OpenDlg(nameof(CaveStorageDlg)));
        _ann.Troops[1] = (int)PublicMethod.GetCampRoom(immortal: false);   // others have come before them
        _client.Tap("Button_Storage");
        _client.Tap("Button_Yes");   // it leads to the mess hall
        Assert.Equal(waiting, _ann.Stored[2]);
        _client.Until(() => TerritoryBuildingController.CurBuildingController?.BuildingData?.kind == KIND_BUILD_MEALPLACE);
    }

    [Fact]
    public void The_trained_come_to_the_camp_and_whom_it_cannot_feed_waits_in_the_cave()
    {
        var (waiting, here) = (_ann.Stored[2], Troops(2));
        Trained(900, 3);
        Assert.Equal((here + 3, waiting), (Troops(2), User.Instance.Cave_.GetStorageCaveUnitCount(2)));

        var room = (int)(PublicMethod.GetCampRoom(immortal: false) - Territory.Instance.Fed(immortal: false));
        Trained(901, room + 5);
        Assert.Equal((here + 3 + room, waiting + 5), (Troops(2), User.Instance.Cave_.GetStorageCaveUnitCount(2)));
        Assert.Equal((Troops(2), waiting + 5), (_ann.Troops[2], _ann.Stored[2]));

        void Trained(long work, int count)
        {
            _ann.Results.Add(new() { Id = work, Type = eCOMMAND_TYPE.ARMY_TYPE, Kind = 2, Count = count });
            Territory.Instance.Results.AddWorkRewardStandby(new()
                { IDX = work, COMMANDTYPE = (byte)eCOMMAND_TYPE.ARMY_TYPE, KIND = 2, COUNT = count });
            User.Instance.SendGS_WORK_REWARD_REQ(work);
            _client.Run(0.5f);
        }
    }

    [Fact]
    public void Nobody_is_trained_whom_neither_camp_nor_cave_has_room_for()
    {
        _ann.Troops[1] = PublicMethod.GetCaveMaxExceed(false) + (int)PublicMethod.GetCampRoom(immortal: false);
        _ann.Bread = 90_000;
        _ann.Wood = 90_000;
        Open<MainBarrackDlg>(() => PublicUIMethod.OpenDlg(nameof(MainBarrackDlg)));
        Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.ARMY_TYPE, 1, 5,
            _ann.Buildings.Find(house => house.Kind == KIND_BUILD_BARRACK)!.Plate, true);
        _client.Tap("Button_Yes");   // it leads to the mess hall
        Assert.Empty(_ann.Works);
        Assert.False(UIFormManager.Instance.isShow<MainBarrackDlg>());
        _client.Until(() => TerritoryBuildingController.CurBuildingController?.BuildingData?.kind == KIND_BUILD_MEALPLACE);
    }

    [Fact]
    public void Once_the_cave_is_empty_the_next_things_hidden_there_are_shown_again()
    {
        var shown = $"isFocusCave_{User.Instance.UID}";
        _ann.Hidden.Clear();
        User.Instance.Cave_.SetCaveUnit(1, 0);
        _ann.Wood = Territory.Instance.MaxWood();
        Prefs.Set(shown, 0);
        Open<MainShelterDlg>(() => PublicUIMethod.OpenDlg(nameof(MainShelterDlg)));
        _client.Tap("Button_Return2");
        _client.Tap("Button_Yes");   // the depot overflows
        _client.Run(0.5f);
        Assert.False(User.Instance.Cave_.HasCave());
        Assert.Equal(1, Prefs.GetInt(shown));
    }

    [Fact]
    public void Troops_come_out_of_the_cave_though_the_cellar_is_full()
    {
        var (fit, hidden) = (Troops(1), _ann.Hidden[1]);
        _ann.Wood = Territory.Instance.MaxWood();
        Open<MainShelterDlg>(() => PublicUIMethod.OpenDlg(nameof(MainShelterDlg)));
        _client.Tap("Button_Return2");
        _client.Tap("Button_No");   // the stocks may wait
        _client.Run(0.5f);
        Assert.Equal((fit + hidden, fit + hidden), (Troops(1), _ann.Troops[1]));
        Assert.NotEqual(default, _ann.HiddenStocks);
    }

    [Fact]
    public void A_place_that_somebody_will_need_is_not_given_away_twice()
    {
        var free = (int)PublicMethod.GetFreePlaces(immortal: false);
        _ann.Works.Add(new() { Id = 9100, Type = eCOMMAND_TYPE.POWCAMP_COAX_TYPE, Kind = 1, Count = free - 4,
            End = LocalServer.Now + 900 });
        SnapshotTests.Enter(_client, again: true);
        Assert.Equal(4, PublicMethod.GetFreePlaces(immortal: false));
        _ann.Bread = 90_000;
        _ann.Wood = 90_000;
        Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.ARMY_TYPE, 1, 5,
            _ann.Buildings.Find(house => house.Kind == KIND_BUILD_BARRACK)!.Plate, false);
        _client.Run(1);
        Assert.DoesNotContain(_ann.Works, work => work.Type == eCOMMAND_TYPE.ARMY_TYPE);
    }

    [Fact]
    public void No_more_wounded_are_chosen_than_the_mess_hall_can_feed()
    {
        const int Places = 4;
        _ann.Wounded[1] = 2 * Places;
        _ann.Works.Add(new() { Id = 9100, Type = eCOMMAND_TYPE.POWCAMP_COAX_TYPE, Kind = 1,
            Count = (int)PublicMethod.GetFreePlaces(immortal: false) - Places, End = LocalServer.Now + 900 });
        SnapshotTests.Enter(_client, again: true);
        Open<HospitalDlg>(() => HospitalDlg.Visit(0));
        _client.Tap("Button_Care");
        _client.Run(0.5f);
        Assert.Equal(Places, _ann.Works.Find(work => work.Type == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)?.Count);
    }

    [Fact]
    public void Rum_runs_into_the_glass_until_the_player_takes_what_it_is_worth()
    {
        Open<RumStorageDlg>(() => PublicUIMethod.OpenDlg(nameof(RumStorageDlg)));
        var before = User.Instance.RumManage.GetRumData(0).GlassCurrent;
        _client.Run(60);
        Assert.True(User.Instance.RumManage.GetRumData(0).GlassCurrent > before);

        var (wood, worth) = (User.Instance.Wood, long.Parse(_client.Text("Label_ItemDescription2").Replace(",", "")));
        _client.Tap("Button_Upgrade");
        _client.Run(1);
        Assert.InRange(User.Instance.Wood, wood + worth - 1, wood + worth + 5);   // it has run on meanwhile
        Assert.Equal(_ann.Wood, User.Instance.Wood);
        Assert.InRange(User.Instance.RumManage.GetRumData(0).GlassCurrent, 0, 50);
    }
}
