using System.Numerics;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>A tap means what its button said when the finger came down.</summary>
public sealed class TapTests : IDisposable
{
    const int Hourglass = 2001;

    readonly TestClient _client = new();
    readonly Player _ann;
    Vector2 _place;

    public TapTests()
    {
        _client.Server.Settle = player =>
        {
            GrownPort.Settle(_client.Server.State, player);
            player.Gold = 10_000;
            foreach (var kind in player.Items.Keys)
                if (TableItemInfo.Instance.Get(kind)?.itemType == (int)eITEM_TYPE.ITEM_TYPE_ACCELATOR) player.Items[kind] = 0;
            player.Items[Hourglass] = 2;
        };
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        _client.Run(1);
    }

    public void Dispose() => _client.Dispose();

    /// <summary>Taps like somebody who clicks everything twice.</summary>
    void Twice(string button)
    {
        _client.Tap(button);
        _place = TestClient.Aim(Node.FindActive(button) ?? throw new ArgumentException($"{button} has gone at once")).Pixel;
        _client.Tap(_place);
        _client.Run(1);
    }

    [Fact]
    public void A_double_click_orders_once_and_answers_no_question_that_it_has_brought_up()
    {
        var ship = _ann.Ships[0];
        ShipDialog.OpenFor<MeridiaDlg2>(ship.Id);
        Twice("Button_MeridiaToken");
        Assert.Equal((1, true), (ship.TimesBlessed, ship.Cast.Count > 0));   // to keep or to leave it is the next question
        Twice("Button_Change");
        Assert.Equal((1, false), (ship.TimesBlessed, ship.Cast.Count > 0));
        UIFormManager.Instance.CloseUIForm<MeridiaDlg2>();
        _client.Run(1);

        var gold = _ann.Gold;
        _client.Tap("Button_Worker2");
        Twice("Button_Confirm_2");
        Assert.Equal(gold - 200, _ann.Gold);

        var answers = new List<int>();
        void Question(int number) => PublicUIMethod.SetMessageBox("", $"{number}?", "Yes", () =>
        {
            answers.Add(number);
            if (number < 3) Question(number + 1);
        }, "No");
        Question(1);
        Twice("Button_Yes");
        Assert.Equal([1], answers);
    }

    [Fact]
    public void After_the_last_hourglass_gold_is_paid_only_by_who_chooses_it()
    {
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, PosIndex: 1, CurrentItem: [b.ITEM(0)]));
        _client.Until(() => Territory.Instance.Works.WorkDic.Count > 0);
        var (gold, work) = (_ann.Gold, Territory.Instance.Works.WorkDic.Values.Single());
        work.COMPLETETIME = _ann.Works[0].End += 36_000;
        AccelerationDlg.Show(work);
        _client.Tap("Button_Confirm");
        _client.Run(0.1f);
        _client.Tap(TestClient.Aim(Node.FindActive("Button_Confirm")!).Pixel);
        _client.Run(0.1f);
        Assert.Equal(0, _ann.Items[Hourglass]);   // each tap has counted
        for (var taps = 0; taps < 5; taps++) _client.Tap(TestClient.Aim(Node.FindActive("Button_Confirm")!).Pixel);
        _client.Run(1);
        Assert.Equal((0, gold), (_ann.Items[Hourglass], _ann.Gold));

        _client.Tap(UIFormManager.Instance.FindUIForm<AccelerationDlg>()!.Node.AllBelow<AccelGridItem>().First(row => row.Record.IsGold).Node);
        _client.Tap("Button_Confirm");
        _client.Run(1);
        Assert.True(_ann.Gold < gold);
    }

    [Fact]
    public void A_double_click_on_a_sign_that_goes_away_does_not_reach_the_house_behind_it()
    {
        var barracks = _ann.Buildings.Find(house => house.Kind == KIND_BUILD_BARRACK)!;
        Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.ARMY_TYPE, 1, 1, barracks.Plate, false);
        _client.Until(() => _ann.Results.Count > 0, 600);
        TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_BARRACK)!.Focus(onlymove: true);
        _client.Run(3);
        var sign = HeadupDlg.GetBuildingHeadup(KIND_BUILD_BARRACK)!.GetGameObject(HeadupDlg.Components.Button_Icon)!;
        var (place, behind) = (TestClient.Aim(sign).Pixel, 0);
        _client.In(() => Listener.On(UiCamera.FallThrough = new Node("Behind")).Click = _ => behind++);
        _client.Tap(place);
        _client.Run(0.2f);
        Assert.False(sign.OnInScene);
        _client.Tap(place);
        Assert.Equal((0, 0), (_ann.Results.Count, behind));
    }

    /// <summary>While it is made and drawn for the first time, more may pass than lies between the two taps.</summary>
    [Fact]
    public void A_double_click_does_not_close_the_popup_that_it_has_opened()
    {
        var beside = new Vector2(200, 300);
        _client.In(() => Listener.On(UiCamera.FallThrough = new Node("Port")).Click = _ => PublicUIMethod.SetMessageBox("", "Sure?", "Yes"));
        _client.Tap(beside);
        _client.Run(0.1f);
        _client.In(() => Loop.Tick(0.5f));
        _client.Tap(beside);
        _client.Run(1);
        Assert.True(UIFormManager.Instance.isShow<MessageBoxDlg>());
        _client.Tap(beside);
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<MessageBoxDlg>());
    }

    [Fact]
    public void A_double_click_unfolds_the_events_and_a_tap_beside_their_rows_is_none_on_the_port()
    {
        var behind = 0;
        _client.In(() => Listener.On(UiCamera.FallThrough = new Node("Port")).Click = _ => behind++);
        Twice("Button_ShopItem");
        var events = Node.FindActive("Event_Pivot")!;
        _client.Tap(TestClient.Aim(events.AllBelow<Label>()[0].Node).Pixel);
        Assert.Equal((true, 0), (events.OnInScene, behind));
        _client.Tap(events.AllBelow<CombineGroupIcon>()[0].Node);
        _client.Run(1);
        Assert.False(events.OnInScene);   // the row leads on
    }

    [Fact]
    public void While_the_player_waits_for_an_answer_he_can_touch_nothing()
    {
        var form = FormTests.Forms().OpenUIForm<FormTests.TwoButtonsDlg>()!;
        var (taps, answers) = (0, 0);
        form.BindButton(FormTests.TwoButtonsDlg.Components.Button_OK, () =>
        {
            taps++;
            Questions.Ask(b => b.GS_BOOKMARK_LIST_GET_REQ(), _ => answers++);
        });
        _client.Server.Faults[ePACKET_ID.GS_BOOKMARK_LIST_GET_ACK] = new(Delay: 1);
        _client.Run(1);
        _client.DoubleTap("Button_OK");
        _client.Tap(TestClient.Aim(Node.FindActive("Button_OK")!).Pixel);
        _client.Run(2);
        Assert.Equal((1, 1), (taps, answers));
    }

    /// <summary>On a button that says the same all the time, even while each tap waits for its answer.</summary>
    [Fact]
    public void Who_taps_quickly_loses_no_tap()
    {
        const int Taps = 6;
        var form = FormTests.Forms().OpenUIForm<FormTests.TwoButtonsDlg>()!;
        var (taps, answers) = (0, 0);
        form.BindButton(FormTests.TwoButtonsDlg.Components.Button_OK, () =>
        {
            Count(taps + 1);
            Questions.Ask(b => b.GS_BOOKMARK_LIST_GET_REQ(), _ => answers++);
        });
        void Count(int now) => form.SetText(FormTests.TwoButtonsDlg.Components.Label_OK, $"Another one ({taps = now})");
        Count(0);
        _client.Tap("Button_OK");
        for (var i = 1; i < Taps; i++)
        {
            _client.Run(0.1f);
            _client.Tap(TestClient.Aim(Node.FindActive("Button_OK")!).Pixel);
        }
        _client.Run(1);
        Assert.Equal((Taps, Taps), (taps, answers));
    }
}
