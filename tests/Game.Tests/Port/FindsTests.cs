using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class FindsTests
{
    [Fact]
    public void What_the_tide_left_is_taken_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        ann.WreckAt = ann.BaggageAt = client.In(() => User.Instance.Baggage_2ND_RewardTime = 1);
        client.Until(() => ShipWreck.IsThere);
        client.In(() => Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)!.i32Level = 6);   // there is news of the day
        var before = ann.Items.Values.Sum();

        client.Server.Faults[ePACKET_ID.GS_SHIPWRECK_REWARD_EVT_GET_NFY] = new(Delay: 1);
        Look(KIND_BUILD_SHIPWRECK);
        const int Package = 4, OfPackage = 1;   // it is shown when the player has seen what he found
        client.Server.Sessions.Single(session => session.IsOpen)
            .Send(b => b.GS_BANNER_LIST_GET_NFY([b.BANNER(900, OfPackage, 0, $",,{Package}", 0, int.MaxValue)]));
        client.Until(() =>
        {
            UIFormManager.Instance.CloseUIForm<StoryDialogBoxDlg>();   // a rare find is talked about first
            return UIFormManager.Instance.isShow<WreckDlg>();
        });
        Assert.Equal(before + 2, ann.Items.Values.Sum());
        Assert.All(ann.Items.Where(item => item.Key < 100_000),
            item => Assert.Equal(item.Value, client.In(() => Inventory.Instance.GetItemNum(item.Key))));
        client.Tap("Button_Confirm");
        client.Until(() => UIFormManager.Instance.isShow<PopUpSwypeBannerDlg>());
        client.Tap("Button_Exit");
        client.Run(2);
        Assert.False(ShipWreck.IsThere || HeadupDlg.GetBuildingHeadup(KIND_BUILD_SHIPWRECK)!.Visible);
        GameCameraController.Instance!.SetMinZoom();   // names are read from there
        client.Run(1);
        Assert.False(HeadupDlg.GetBuildingHeadup(KIND_BUILD_SHIPWRECK)!._CastleInfoDlg!.ShowsName);
        GameCameraController.Instance!.SetMaxZoom();

        Look(KIND_BUILD_SECONDBAGGAGE);
        client.Until(() => UIFormManager.Instance.isShow<Baggage2ndDlg>());
        Assert.Equal(before + 3, ann.Items.Values.Sum());
        client.Tap("Button_Confirm");
        client.Run(2);
        Assert.False(HeadupDlg.GetBuildingHeadup(KIND_BUILD_SECONDBAGGAGE)!.Visible);

        void Look(int kind)
        {
            client.In(() => TerritoryController.Instance!.GetBuildingController_ByKind(kind)!.Focus(onlymove: true));
            client.Run(7);
            client.Tap(client.In(() => HeadupDlg.GetBuildingHeadup(kind)!.GetGameObject(HeadupDlg.Components.Button_Icon)!));
        }
    }
}
