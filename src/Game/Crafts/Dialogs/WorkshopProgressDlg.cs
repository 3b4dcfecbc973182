using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The workshop makes hourglasses as well: the higher it is, the more at once.</summary>
public sealed class WorkshopProgressDlg : UIForm
{
    public enum Components { Button_Return, Sprite_Item, Label_ItemName, Label_Explane, Sheet_Acceleration, Button_Acceleration, Label_Time }

    InfinityGrid _needs = null!;

    static TerritoryBuilding? Workshop => OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_WORKSHOP)?.BuildingData;

    /// <summary>The best that the workshop can do.</summary>
    static NrBlacksmithInfo? Offer => Workshop is { } workshop
        ? TableBlacksmithInfo.Instance.Keys.Cast<int>().Where(level => level <= workshop.Level).OrderDescending().Select(TableBlacksmithInfo.Instance.Get).FirstOrDefault() : null;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Acceleration);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
        });
        BindButton(Components.Button_Acceleration, OnClick_Make);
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
        SetText(Components.Label_Time, PublicMethod.TimeToString(offer.reqTimeSec));
        _needs.SetData([Requirement.Amount("silver", User.Instance.Silver, offer.reqSilver, PurchaseResourceDlg.OpenSilver)]);
        SetSpriteGray(Components.Button_Acceleration, User.Instance.Silver < offer.reqSilver);
    }

    void OnClick_Make()
    {
        if (Offer is not { } offer || Workshop is not { } workshop) return;
        if (User.Instance.Silver < offer.reqSilver) PublicSoundMethod.PlayClickFail();
        else if (Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(workshop.idx))
        {
            PublicSoundMethod.PlayWorkshop();
            Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_TIME_ACCELERATOR(workshop.posIndex, offer.level);
            Close();
        }
    }
}
