namespace GaleHarbour;

/// <summary>Gives the lord another face, for a ticket or for gold.</summary>
public sealed class LordPortraitDlg : UIForm
{
    public enum Components
    {
        Button_Return, Sprite_Portrait, Label_Name, Label_Description, Grid_Image, Button_UseGold, Label_GoldNum, Button_UseItem,
    }

    Rows<NrLordCharacterDataInfo> _faces = null!;

    public int Selected { get; private set; }

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Selected == User.Instance.LORD.GetImage()) Choose(Selected);
    }

    public override void BindUIControls()
    {
        _faces = BindList<GridItem_LordImage, NrLordCharacterDataInfo>(Components.Grid_Image, face => Choose(face.lordchar_kind));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_UseGold, () => Change(TableConstData.Instance.CONST_LORD_PORTRAIT_CHANGE_GOLD));
        BindButton(Components.Button_UseItem, () => Change(0));
    }

    public override void Open()
    {
        base.Open();
        _faces.SetData(TableLordCharacterInfo.Instance.GetList());
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_LORD_PORTRAIT_CHANGE_GOLD, true);
        Choose(User.Instance.LORD.GetImage());
    }

    public void Choose(int image)
    {
        Selected = image;
        _faces.Chosen = _faces.FirstOrDefault(face => face.lordchar_kind == image);
        GridItem_LordImage.ShowLarge(this, image, Components.Sprite_Portrait, Components.Label_Name, Components.Label_Description);
        var (ticket, same) =
            (Inventory.Instance.GetTicket(eTICKET_TYPE.TICKET_LORD_PORTRAIT) != null, image == User.Instance.LORD.GetImage());
        SetActive(Components.Button_UseGold, !ticket && !same);
        SetActive(Components.Button_UseItem, ticket && !same);
    }

    void Change(int gold)
    {
        if (gold > 0 && !User.Instance.IsEnoughGold(gold))
        {
            PublicUIMethod.WarningEnoughGold(gold);
            return;
        }
        PublicSoundMethod.PlayUseItemSound();
        var ticket = gold > 0 ? null : Inventory.Instance.GetTicket(eTICKET_TYPE.TICKET_LORD_PORTRAIT);
        Ask(b => b.GS_LORD_BASE_SET_REQ(Name: "", GoldSub: gold, UseItemKind: ticket?.kind ?? 0, UseCount: ticket == null ? 0 : 1,
            ImageID: (short)Selected, CurGold: User.Instance.Gold, CurItemCount: (int)(ticket?.num ?? 0)));
    }
}
