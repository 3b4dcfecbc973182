using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The workshop makes hourglasses as well: the higher it is, the more at once.</summary>
public sealed class WorkshopProgressDlg : UIForm, IOrderDlg
{
    public enum Components { Button_Return, Sprite_Item, Label_ItemName, Label_Explane, Sheet_Acceleration, Button_Acceleration, Label_Time }

    public OrderDesk Desk { get; private set; } = null!;

    static TerritoryBuilding? Workshop => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_WORKSHOP)?.BuildingData;

    /// <summary>The best that the workshop can do.</summary>
    static NrBlacksmithInfo? Offer => Workshop is not { } workshop ? null
        : TableBlacksmithInfo.Instance.Keys.Cast<int>().Where(level => level <= workshop.Level).OrderDescending()
            .Select(TableBlacksmithInfo.Instance.Get).FirstOrDefault();

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        Desk = new(this)
        {
            Order = Components.Button_Acceleration, Time = Components.Label_Time, Needs = Components.Sheet_Acceleration,
            Makes = [eCOMMAND_TYPE.CRAFT_ITEM],
            Target = () => Workshop?.idx ?? 0,
            Price = () => Offer is { } offer ? OrderPrice.OfHourglass(offer) : null,
            Send = _ => Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_TIME_ACCELERATOR(Workshop!.posIndex, Offer!.level),
            Sound = () => PublicSoundMethod.PlayWorkshop(),
        };
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        if (Offer is not { } offer || TableItemInfo.Instance.Get(offer.itemKind) is not { } item) return;
        SetSprite(Components.Sprite_Item, item.atlasName, item.itemIcon);
        SetText(Components.Label_ItemName, $"{offer.itemAmount} x {Text(item.itemName)}");
        SetText(Components.Label_Explane, Text(item.itemInstruction));
        Desk.Refresh();
    }
}
