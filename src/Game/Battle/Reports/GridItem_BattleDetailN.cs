namespace GaleHarbour;

/// <summary>A lord who fought. Beneath him open his ships, his wall, and what the player asks about them.</summary>
public sealed partial class GridItem_BattleDetailN : Row<GridItem_BattleDetailNItem>
{
    public enum Components
    {
        List_01, Sprite_Lord, Sprite_VipLv_Lord, Label_Lord_Name, Label_Our_Forces, Label_Enemy_Troops, Attack_Power,
            Label_Fighting_Power_01, Sprite_Arrow_GuildSetting_Off, Sprite_Arrow_GuildSetting_On,
        Ship_List_0, Ship_List_1, Ship_List_2, Ship_List_3, Ship_List_4, Ship_List_5, Ship_List_6, Ship_List_7, Ship_List_8, Ship_List_9,
            Ship_List_10,
        Sprite_Select_0, Sprite_Select_1, Sprite_Select_2, Sprite_Select_3, Sprite_Select_4, Sprite_Select_5, Sprite_Select_6,
            Sprite_Select_7, Sprite_Select_8, Sprite_Select_9, Sprite_Select_10,
        Sprite_Ship_Portrait_0, Sprite_Ship_Portrait_1, Sprite_Ship_Portrait_2, Sprite_Ship_Portrait_3, Sprite_Ship_Portrait_4,
            Sprite_Ship_Portrait_5, Sprite_Ship_Portrait_6, Sprite_Ship_Portrait_7, Sprite_Ship_Portrait_8, Sprite_Ship_Portrait_9,
            Sprite_Ship_Portrait_10,
        ShipLevel_0, ShipLevel_1, ShipLevel_2, ShipLevel_3, ShipLevel_4, ShipLevel_5, ShipLevel_6, ShipLevel_7, ShipLevel_8, ShipLevel_9,
            ShipLevel_10,
        Label_List_0, Label_List_1, Label_List_2, Label_List_3, Label_List_4, Label_List_5, Label_List_6, Label_List_7, Label_List_8,
            Label_List_9, Label_List_10,
        Sinking_0, Sinking_1, Sinking_2, Sinking_3, Sinking_4, Sinking_5, Sinking_6, Sinking_7, Sinking_8, Sinking_9, Sinking_10,
        Label_Ship_name_01, Slider_Durability_01, Label_Durability_Price_01,
        Soldier_Tab, Ship_Tab, Navigator_Tab, Buff_Tab, Sprite_Tab_0_On, Sprite_Tab_1_On, Sprite_Tab_2_On, Sprite_Tab_3_On, Sprite_Tab_0,
            Sprite_Tab_1, Sprite_Tab_2, Sprite_Tab_3,
        Soldier_Item_02, Soldier_Item_0, Soldier_Item_1, Soldier_Item_2, Soldier_Item_3, Soldier_Item_4, Soldier_Item_5, Soldier_Item_6,
            Soldier_Item_7, Soldier_Item_8, Soldier_Item_9,
        Sprite_Soldier_0, Sprite_Soldier_1, Sprite_Soldier_2, Sprite_Soldier_3, Sprite_Soldier_4, Sprite_Soldier_5, Sprite_Soldier_6,
            Sprite_Soldier_7, Sprite_Soldier_8, Sprite_Soldier_9,
        Label_Soldier_0, Label_Soldier_1, Label_Soldier_2, Label_Soldier_3, Label_Soldier_4, Label_Soldier_5, Label_Soldier_6,
            Label_Soldier_7, Label_Soldier_8, Label_Soldier_9,
        Label_Medical_History_0, Label_Medical_History_1, Label_Medical_History_2, Label_Medical_History_3, Label_Medical_History_4,
            Label_Medical_History_5, Label_Medical_History_6, Label_Medical_History_7, Label_Medical_History_8, Label_Medical_History_9,
        Label_Injury_0, Label_Injury_1, Label_Injury_2, Label_Injury_3, Label_Injury_4, Label_Injury_5, Label_Injury_6, Label_Injury_7,
            Label_Injury_8, Label_Injury_9,
        Label_Death_0, Label_Death_1, Label_Death_2, Label_Death_3, Label_Death_4, Label_Death_5, Label_Death_6, Label_Death_7,
            Label_Death_8, Label_Death_9,
        Label_Captive_0, Label_Captive_1, Label_Captive_2, Label_Captive_3, Label_Captive_4, Label_Captive_5, Label_Captive_6,
            Label_Captive_7, Label_Captive_8, Label_Captive_9,
        Navigator01, Sprite_ItemImage_1, Label_NavigatorName, Label_Lvl, Label_NotSoldier,
        Contents_0, Contents_1, Contents_2, Contents_3, Contents_4, Contents_5, Contents_6, Contents_7, Contents_8, Contents_9,
            Contents_10, Contents_11,
        Label_Reinforce_Name_0, Label_Reinforce_Name_1, Label_Reinforce_Name_2, Label_Reinforce_Name_3, Label_Reinforce_Name_4,
            Label_Reinforce_Name_5, Label_Reinforce_Name_6, Label_Reinforce_Name_7, Label_Reinforce_Name_8, Label_Reinforce_Name_9,
            Label_Reinforce_Name_10, Label_Reinforce_Name_11,
        Label_Percent_0, Label_Percent_1, Label_Percent_2, Label_Percent_3, Label_Percent_4, Label_Percent_5, Label_Percent_6,
            Label_Percent_7, Label_Percent_8, Label_Percent_9, Label_Percent_10, Label_Percent_11,
    }

    const int Posts = 11, TroopLines = 10, FactLines = 12;

    protected override void BindEvents()
    {
        BindButton(Components.List_01, () =>
        {
            ToggleExtensionWindow();
            ShowArrow();
        });
        for (var i = 0; i < Posts; i++)
        {
            var n = i;
            BindButton(Components.Ship_List_0 + i, () => Look(() => Record.Chosen = n));
        }
        foreach (var tab in Enum.GetValues<GridItem_BattleDetailNItem.TABS>())
            BindButton(Components.Soldier_Tab + (int)tab, () => Look(() => Record.Tab = tab));
    }

    void Look(Action choose)
    {
        choose();
        SetExtensionWindow(true, focus: false);
    }

    void ShowArrow()
    {
        SetActive(Components.Sprite_Arrow_GuildSetting_Off, !IsExtension);
        SetActive(Components.Sprite_Arrow_GuildSetting_On, IsExtension);
        Node.Get<Cell>()?.Lay();   // the name takes the room of what is not shown
    }

    protected override void Show(GridItem_BattleDetailNItem row)
    {
        var user = row.User;
        SetSprite(Components.Sprite_Lord, user.Portrait());
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord), user.VipLevel);
        SetText(Components.Label_Lord_Name, PublicUIMethod.GetSLevelAndName(user.LordLevel, user.ShownName()));
        SetActive(Components.Label_Our_Forces, !row.IsEnemy);
        SetActive(Components.Label_Enemy_Troops, row.IsEnemy && !row.IsRecon);
        SetActive(Components.Attack_Power, !row.IsRecon);
        SetText(Components.Label_Fighting_Power_01,
            user.LostBattlePower == 0 ? "-" : PublicUIMethod.ThousandSeparateString(user.LostBattlePower));
        ShowArrow();
    }

    protected override void UpdateExtWindowItem()
    {
        var (row, chosen) = (Record, Record.Posts.ElementAtOrDefault(Record.Chosen));
        for (var i = 0; i < Posts; i++)
        {
            SetActive(Components.Ship_List_0 + i, i < row.Posts.Count);
            if (i >= row.Posts.Count) continue;
            var post = row.Posts[i];
            SetSprite(Components.Sprite_Ship_Portrait_0 + i, post.Picture);
            SetSpriteGray(Components.Sprite_Ship_Portrait_0 + i, IsLost(post));
            SetActive(Components.Sinking_0 + i, IsLost(post));
            SetActive(Components.Sprite_Select_0 + i, i == row.Chosen);
            SetActive(Components.ShipLevel_0 + i, post.Level > 0);
            SetText(Components.Label_List_0 + i, PublicUIMethod.GetBuildingLevelString(post.Level));
        }
        SetText(Components.Label_Ship_name_01, chosen?.Name ?? Text("ERROR_NO_FLEET_INFO"));
        SetActive(Components.Slider_Durability_01, chosen is { Most: > 0 });
        SetSlider(Components.Slider_Durability_01, chosen is { Most: > 0 } ? (float)chosen.Left / chosen.Most : 0);
        SetText(Components.Label_Durability_Price_01, $"{chosen?.Left:N0}/{chosen?.Most:N0}");
        foreach (var tab in Enum.GetValues<GridItem_BattleDetailNItem.TABS>())
        {
            SetActive(Components.Sprite_Tab_0_On + (int)tab, tab == row.Tab);
            SetActive(Components.Sprite_Tab_0 + (int)tab, tab != row.Tab);
        }
        ShowTab(row, chosen);
    }

    bool IsLost(GridItem_BattleDetailNItem.Post post) => !Record.IsRecon && post is { Most: > 0, Left: <= 0 };
}
