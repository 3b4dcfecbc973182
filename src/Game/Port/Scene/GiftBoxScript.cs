namespace GaleHarbour;

/// <summary>Presents of the alliance before the embassy: a tap leads up to them and shows them one by one.</summary>
public sealed class GiftBoxScript : Component, IClicked
{
    const float Near = 15, Approach = 0.3f;

    public void OnClick()
    {
        if (UIFormManager.Instance.FindUIForm<GuildGiftDlg2>() != null || IsCalling(Ask)) return;
        if (!PublicUIMethod.RepairRampartFirstCheck()) return;
        PublicSoundMethod.PlayClickCommon();
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        Call(Ask, Approach);
        if (Node.Parent is not { } heap) return;   // stays, while the boxes themselves are put away
        var view = heap.GetOrAdd<CamController_Object>();
        (view._zoomValue, view._offset) = (Near, new(0.5f, 0, 0.5f));
        view.Set(0.15f);
    }

    void Ask() => GuildGiftDlg2.Visit(Node.Parent?.Get<CamController_Object>());
}
