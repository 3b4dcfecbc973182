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
        var before = ann.Items.Values.Sum();

        Look(KIND_BUILD_SHIPWRECK);
        client.Until(() =>
        {
            UIFormManager.Instance.CloseUIForm<StoryDialogBoxDlg>();   // a rare find is talked about first
            return UIFormManager.Instance.isShow<WreckDlg>();
        });
        Assert.Equal(before + 2, ann.Items.Values.Sum());
        Assert.All(ann.Items.Where(item => item.Key < 100_000),
            item => Assert.Equal(item.Value, client.In(() => Inventory.Instance.GetItemNum(item.Key))));
        client.Tap("Button_Confirm");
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
