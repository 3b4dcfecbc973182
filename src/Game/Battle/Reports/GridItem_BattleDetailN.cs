namespace GaleHarbour;

/// <summary>A lord who fought. Beneath him open his ships, his wall, and what the player asks about them.</summary>
public sealed partial class GridItem_BattleDetailN : Row<GridItem_BattleDetailNItem>
{
    public enum Components
    {
        List_01, Sprite_Lord, Sprite_VipLv_Lord, Label_Lord_Name, Label_Our_Forces, Label_Enemy_Troops, Attack_Power,
            Label_Fighting_Power_01, Sprite_Arrow_GuildSetting_Off, Sprite_Arrow_GuildSetting_On,
        Label_Ship_name_01, Slider_Durability_01, Label_Durability_Price_01,
        Soldier_Tab, Ship_Tab, Navigator_Tab, Buff_Tab, Sprite_Tab_0_On, Sprite_Tab_1_On, Sprite_Tab_2_On, Sprite_Tab_3_On, Sprite_Tab_0,
            Sprite_Tab_1, Sprite_Tab_2, Sprite_Tab_3,
        Soldier_Item_02, Navigator01, Sprite_ItemImage_1, ChiefNavigator, Label_NavigatorName, Label_Lvl, Label_NotSoldier,
    }

    /// <summary>So many of a kind the template has, named by their number.</summary>
    const int Posts = 19, TroopLines = 20, FactLines = 24;

    protected override void BindEvents()
    {
        BindButton(Components.List_01, () => ToggleExtensionWindow());
        for (var i = 0; i < Posts; i++)
        {
            var n = i;
            Listener.On(GetGameObject($"Ship_List_{i}")!).Click = _ => PublicSoundMethod.Tap(() => Look(() => Record.Chosen = n));
        }
        foreach (var tab in Enum.GetValues<GridItem_BattleDetailNItem.TABS>())
            BindButton(Components.Soldier_Tab + (int)tab, () => Look(() => Record.Tab = tab));
    }

    void SetOn(string control, int i, bool on) => GetGameObject($"{control}_{i}")?.On = on;
    void SetText(string control, int i, string text) => GetControl<Label>($"{control}_{i}").Text = text;
    void SetSprite(string control, int i, string name, bool grey = false)
    {
        var sprite = GetControl<Sprite>($"{control}_{i}");
        (sprite.SpriteName, sprite.IsGrey) = (name, grey);
    }

    void Look(Action choose)
    {
        choose();
        SetExtensionWindow(true, focus: false);
    }

    protected override void OnWindow(bool open)
    {
        SetActive(Components.Sprite_Arrow_GuildSetting_Off, !open);
        SetActive(Components.Sprite_Arrow_GuildSetting_On, open);
        Node.Get<Cell>()?.Lay();   // the name takes the room of what is not shown
    }

    protected override void Show(GridItem_BattleDetailNItem row)
    {
        var user = row.User;
        SetSprite(Components.Sprite_Lord, user.Portrait());
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord), user.VipLevel);
        SetText(Components.Label_Lord_Name, user.NameWithLevel());
        SetActive(Components.Label_Our_Forces, !row.IsEnemy);
        SetActive(Components.Label_Enemy_Troops, row.IsEnemy && !row.IsRecon);
        SetActive(Components.Attack_Power, !row.IsRecon);
        SetText(Components.Label_Fighting_Power_01,
            user.LostBattlePower == 0 ? "-" : $"{user.LostBattlePower:N0}");
    }

    protected override void UpdateExtWindowItem()
    {
        var (row, chosen) = (Record, Record.Posts.ElementAtOrDefault(Record.Chosen));
        for (var i = 0; i < Posts; i++)
        {
            SetOn("Ship_List", i, i < row.Posts.Count);
            if (i >= row.Posts.Count) continue;
            var post = row.Posts[i];
            SetSprite("Sprite_Ship_Portrait", i, post.Picture, IsLost(post));
            SetOn("Sinking", i, IsLost(post));
            SetOn("Sprite_Select", i, i == row.Chosen);
            SetOn("ShipLevel", i, post.Level > 0);
            SetText("Label_List", i, PublicUIMethod.GetBuildingLevelString(post.Level));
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
