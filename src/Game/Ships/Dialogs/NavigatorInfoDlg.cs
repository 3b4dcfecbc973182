namespace GaleHarbour;

/// <summary>One navigator: element, skills and talents, and on a second page the presents that make them grow.</summary>
public sealed class NavigatorInfoDlg : UIForm
{
    public enum UIMode { None, Manage, Book }

    public enum Components
    {
        Label_Title, Button_Close, ChiefNavigator, Sprite_Potrait, Sprite_Tier, Label_Tier, Label_About, Button_Navigator, Button_Growth,
            Navigator_On, Growth_On, NavigatorInfo, GrowthInfo, Sprite_Talisman, Label_TalismanInfo, Label_Talisman,
        Button_Skill1, Button_Skill2, Button_Skill3, Button_Skill4, Sprite_Image1, Sprite_Image2, Sprite_Image3, Sprite_Image4,
            Label_ToolTip1, Label_ToolTip2, Label_ToolTip3, Label_ToolTip4,
        Label_StatName1, Label_StatName2, Label_StatName3, Label_StatName4, Label_StatName5, Label_Stat1, Label_Stat2, Label_Stat3,
            Label_Stat4, Label_Stat5, Slider_Number_1, Slider_Number_2, Slider_Number_3, Slider_Number_4, Slider_Number_5,
        Likability, Presents, Label_NavigatorLv_1, Label_NavigatorLvNum_1, Slider_Likability_1, Slider_Likability_2,
            LikeableItem1, LikeableItem2, LikeableItem3, Button_Goods_1, Button_Goods_2, Button_Goods_3,
            Label_ItemToolTip1, Label_ItemToolTip2, Label_ItemToolTip3,
        Label_TotalNum_1, Label_TotalNum_2, Label_TotalNum_3, Button_Present1, Button_Gold, Label_GoldNumber,
    }

    const int Gifts = 3;

    ShipMate? _selectedMate;
    UIMode _uiMode;
    Tabs<bool> _growth = null!;
    int _curItemCount;
    long _lGiftGold;
    /// <summary>The presents of the lesson are free.</summary>
    bool _isTaught;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShipDataUpdated, eGameEvent.Items];

    public override void BindUIEvents()
    {
        GetControl<ProgressBar>(Components.Slider_Likability_2).Foreground!.Alpha = 0.35f;   // nothing of it has been given yet
        _growth = BindTabs(Refresh, (false, Components.Button_Navigator, Components.NavigatorInfo),
            (true, Components.Button_Growth, Components.GrowthInfo));
        BindButton(Components.Button_Growth, () =>
        {
            TutorialManager.Instance.OnClear(TutorialStep_Type.MANAGE_SHIP_MATE, "", "Button_Growth");
            _growth.Choose(true);
        });
        BindButton(Components.Button_Present1, Present);
        BindButton(Components.Button_Gold, Buy);
        for (var i = 0; i < Gifts; i++)
        {
            var slot = i;
            BindButton(Components.Button_Goods_1 + i, () =>
            {
                if (Gift?.giftItems.ElementAtOrDefault(slot) is { kind: > 0 } item && TableItemInfo.Instance.Get(item.kind) is { } row)
                    PublicUIMethod.ShowItemDetails(row, Inventory.Instance.GetItemKindNum(item.kind));
            });
        }
    }

    public bool ShowsGifts => _uiMode == UIMode.Manage && _growth.Chosen;

    public static void Show(ShipMate mate, UIMode mode, bool gifts = false)
    {
        if (UIFormManager.Instance.GetUIForm<NavigatorInfoDlg>() is not { } dialog) return;
        dialog._selectedMate = mate;
        dialog._uiMode = mode;
        dialog._growth.Chosen = gifts;
        dialog.Open();
        dialog.Refresh();
    }

    NrShipMateGiftInfo? Gift => _selectedMate is { } mate ? TableShipMateGiftInfo.Instance.Get(mate.mateKind, mate.level) : null;

    public override void Refresh()
    {
        if (_selectedMate is not { } mate) return;
        SetText(Components.Label_Title, NavigatorCard.Title(mate));
        SetPortrait_ShipMate(Components.Sprite_Potrait, mate.mateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, mate.borderType);
        SetText(Components.Label_Tier, mate.GetTear(), false);
        SetText(Components.Label_About, NavigatorCard.About(mate));
        if (_growth.Chosen) ShowGrowth(mate);
        else
        {
            NavigatorCard.ShowElement(this, mate, Components.Sprite_Talisman, Components.Label_TalismanInfo, Components.Label_Talisman);
            NavigatorCard.ShowSkills(this, mate, Components.Button_Skill1, Components.Sprite_Image1, Components.Label_ToolTip1);
            NavigatorCard.ShowStats(this, mate, mate.level, Components.Label_StatName1, Components.Label_Stat1, Components.Slider_Number_1);
        }
        Node.Find("Sheet")?.Get<Cell>()?.Lay();
    }

    /// <summary>Presents are given for a whole level at once. The book only tells what one likes.</summary>
    void ShowGrowth(ShipMate mate)
    {
        var (now, next, gift, owned) = (mate.GetExpInCurrentLevel(), mate.GetRequireNextExp(), Gift, _uiMode == UIMode.Manage);
        SetActive(Components.Likability, owned);
        SetActive(Components.Presents, owned);
        SetText(Components.Label_NavigatorLv_1, PublicUIMethod.GetLevelString(mate.level));
        SetText(Components.Label_NavigatorLvNum_1, mate.IsMaxLevel() ? Text("UI_MATE_MAXLEVEL_INFO") : $"{now:N0}/{next:N0}");
        SetSlider(Components.Slider_Likability_1, mate.IsMaxLevel() ? 1 : now / (float)Math.Max(1, next));
        _curItemCount = gift == null || mate.IsMaxLevel() ? 0 : NavigatorGift.Count(gift, next - now);
        _lGiftGold = _curItemCount == 0 ? 0 : NavigatorGift.Gold(gift!, _curItemCount, Inventory.Instance.GetItemKindNum);
        for (var i = 0; i < Gifts; i++)
        {
            var item = mate.IsMaxLevel() && owned ? null : gift?.giftItems.ElementAtOrDefault(i);
            var row = item == null ? null : TableItemInfo.Instance.Get(item.kind);
            SetActive(Components.LikeableItem1 + i, row != null);
            if (row == null) continue;
            var (held, need) = (Inventory.Instance.GetItemKindNum(item!.kind), item.num * _curItemCount);
            SetSprite(Components.Button_Goods_1 + i, row.atlasName, row.itemIcon);
            SetText(Components.Label_ItemToolTip1 + i, Text(row.itemName));
            SetText(Components.Label_TotalNum_1 + i, owned ? $"{held:N0}/{need:N0}" : $"{held:N0}");
            SetTextColor(Components.Label_TotalNum_1 + i, held < need ? Theme.Bad : Theme.Ink);
        }
        _isTaught = _curItemCount > 0
            && TutorialManager.Instance.CurrentGuide is { IsRunning: true, Kind: (int)eTUTORIAL_TYPE.SHIP_MATE_GIFT };
        ShowPreview(mate, now, next, gift);
        SetSpriteGray(Components.Button_Present1, !_isTaught && !mate.CanLevelUp());
        SetActive(Components.Button_Gold, _lGiftGold > 0 && !_isTaught
            && GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_MATE_GIFT_GOLD));
        SetText(Components.Label_GoldNumber, _lGiftGold, true);
    }

    /// <summary>Behind what a navigator has learnt: what the presents in the bag would add.</summary>
    void ShowPreview(ShipMate mate, long now, long next, NrShipMateGiftInfo? gift)
    {
        var count = _curItemCount == 0 ? 0 : _isTaught ? _curItemCount
            : NavigatorGift.Affordable(gift!, _curItemCount, Inventory.Instance.GetItemKindNum);
        SetSlider(Components.Slider_Likability_2, mate.IsMaxLevel() ? 0 : (now + (gift?.addExp ?? 0) * count) / (float)Math.Max(1, next));
    }

    void Present()
    {
        if (_selectedMate is not { mateID: > 0 } mate) return;
        if (!_isTaught && !mate.CanLevelUp())
        {
            Refuse(mate.IsMaxLevel() ? "UI_MATE_MAXLEVEL" : "ERROR_NOT_ENOUGH_ITEM");
            return;
        }
        Give(mate, gold: 0);
    }

    /// <summary>Gives what there is, and gold for the rest of the level.</summary>
    void Buy()
    {
        if (_selectedMate is not { mateID: > 0 } mate || _lGiftGold < 1) return;
        if (User.Instance.Gold < _lGiftGold)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold(_lGiftGold);
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        Give(mate, _lGiftGold);
    }

    void Give(ShipMate mate, long gold) =>
        Ask(b => b.GS_SHIP_MATE_GIFT_SET_REQ(User.Instance.UID, mate.mateID, MateKind: mate.mateKind, PrevExp: mate.exp,
            PresentCount: _curItemCount, UseGold: gold, TutorialKind: _isTaught ? (int)eTUTORIAL_TYPE.SHIP_MATE_GIFT : 0),
            _ => MeanAnew(), (Fb.GS_SHIP_MATE_HIRE_SET_ACK _) => MeanAnew());
}
