namespace GaleHarbour;

/// <summary>A hint for new players. A tap unfolds what there is to say about it, and the way there.</summary>
public sealed class GridItem_NoviceGuide : Row<NrNoviceGuideInfo>
{
    public enum Components
    {
        Sprite_Icon, Label_List_Title, Label_List_Info, Sprite_Arrow_GuideList_On, Sprite_Arrow_GuideList_Off,
        Label_DetailInfo, Button_Move,
    }

    /// <summary>Targets that are no building.</summary>
    enum Target { Ship = 1, Hero, Equipment }

    protected override void BindEvents()
    {
        BindTap(() => ToggleExtensionWindow());
        BindButton(Components.Button_Move, OnClick_Move);
    }

    protected override void Show(NrNoviceGuideInfo tip)
    {
        SetSprite(Components.Sprite_Icon, tip.Atlas, tip.Icon);
        SetText(Components.Label_List_Title, Text(tip.Title));
        SetText(Components.Label_List_Info, Text(tip.Content));
    }

    protected override void OnWindow(bool open)
    {
        SetActive(Components.Sprite_Arrow_GuideList_On, open);
        SetActive(Components.Sprite_Arrow_GuideList_Off, !open);
    }

    protected override void UpdateExtWindowItem() => SetText(Components.Label_DetailInfo, Text(Record.Sub_Content));

    void OnClick_Move()
    {
        if (GameMain.IsStoryStage)
        {
            Refuse("ERROR_POWERFUL_TIP_NOT_STORYMOD");
            return;
        }
        switch ((Target)Record.EtcKind)
        {
            case Target.Equipment when Inventory.Instance.GetEquipments().Count == 0: Refuse("ERROR_POWERFUL_TIP_NOT_EQUIPMENT"); return;
            case Target.Hero when !PublicMethod.CheckShipMateUnLock(): Refuse("ERROR_POWERFUL_TIP_TACTICIAN_STORYMODE"); return;
            case Target.Ship when User.Instance.Ships.GetGuideShipID() < 0: Refuse("ERROR_POWERFUL_TIP_NOT_SHIP"); return;
        }
        User.Instance.m_Effectbuttontext = Record.TextKey;
        Node.GetAbove<NoviceGuideDlg>()?.Close();
        if (Record.BuildingKind > 0) new BuildingIndicator(Record.BuildingKind).Lead();
        else if ((Target)Record.EtcKind == Target.Equipment)
            UIFormManager.Instance.OpenUIForm<MainItemDlg>()?.SetState(MainItemDlg.STATE.EQUIPMENT);
        else PublicUIMethod.MoveToTerritory(() =>
        {
            if ((Target)Record.EtcKind == Target.Hero) new UnitIndicator(KIND_OBJ.T_RookVannor).Help();
            else if ((Target)Record.EtcKind == Target.Ship) ShipIndicator.To(User.Instance.Ships.GetGuideShipID(), isUnique: false).Help();
        });
    }
}
