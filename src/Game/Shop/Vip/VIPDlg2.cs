namespace GaleHarbour;

/// <summary>Patronage: how far the player has come, what each level brings, and the way to the day's present.</summary>
public sealed class VIPDlg2 : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_In_Round_Color, Sprite_VIPMark, Label_VipNum, Label_Vip, VIPPointGauge, Label_ExpRate,
            Label_Points,
        VIPicon, Sprite_VipIcon, Label_Time, Button_Store, Label_Store, Button_LeftScroll, Label_DetailInfo, Button_RightScroll, Grid_Info,
        BenefitsGuide, Label_Explanation, Button_DetailLevel,
    }

    const int Presents = 3;

    Rows<VipPrivilege> _privileges = null!;
    int _page, _level;

    static VipInfo Vip => User.Instance.vipInfo;
    static TableVipInfo Levels => TableVipInfo.Instance;

    /// <summary>The levels of the player's group; who is no patron yet sees those of the first.</summary>
    static List<NrVipDataInfo> Group => Levels.GetGroupList(Math.Max(1, Levels.GetGroupByLevel(Vip.Level)));

    /// <summary>At the end of a group one page more says what the next one brings.</summary>
    static NrVipUpgradeRewardInfo? Next =>
        Group.Last() is var last && last.VipLevel == Vip.Level ? TableVipUpgradeRewardInfo.Instance.Get(last.VipGroup + 1) : null;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateUI();

    public override void BindUIControls() => _privileges = BindList<GridItem_VipInfoList, VipPrivilege>(Components.Grid_Info);

    public override void BindUIEvents()
    {
        BindButton(Components.VIPicon, () => UIFormManager.Instance.OpenUIForm<VIPBonusDlg2>());
        BindButton(Components.Button_Store, () => UIFormManager.Instance.FindUIForm<MainTopDlg>()?.Open_Package_Store());
        BindButton(Components.Button_DetailLevel, () => UIFormManager.Instance.OpenUIForm<VIPLevelDetailDlg>());
        BindButton(Components.Button_LeftScroll, () => SetPage(_page - 1));
        BindButton(Components.Button_RightScroll, () => SetPage(_page + 1));
    }

    public override void Open()
    {
        base.Open();
        _level = -1;
        UpdateUI();
        Call(DailyBonusTimer, 0, 1);
    }

    void UpdateUI()
    {
        var (now, next) = (Levels.Get(Vip.Level), Levels.Get(Vip.Level + 1));
        SetText(Components.Label_Title, Text("UI_VIP_TITLE"));
        SetText(Components.Label_VipNum, Levels.GetLevelInGroup(Vip.Level), false);
        SetText(Components.Label_Vip, now == null ? Text("UI_VIP_NONE") : Text(now.VipTextTitle));
        SetSpriteColor(Components.Sprite_In_Round_Color, VIPLevelUpDlgController.GetColor(Vip.Level));
        SetText(Components.Label_Points, Text("UI_VIP_POINTS"));
        var (from, to) = (now?.VipPoint ?? 0, Math.Max(1, next?.VipPoint ?? 0));
        SetSlider(Components.VIPPointGauge, next == null ? 1 : (float)(Vip.Point - from) / Math.Max(1, to - from));
        SetText(Components.Label_ExpRate, next == null ? $"{Vip.Point:N0}"
            : $"{Vip.Point:N0} / {to:N0}");
        SetText(Components.Label_Store, Text("UI_VIP_GO_GOLDSHOP"));
        SetPage(_level == Vip.Level ? _page : Levels.GetLevelInGroup(Vip.Level) - 1);   // who has just risen sees what that brings
        _level = Vip.Level;
    }

    void SetPage(int page)
    {
        var (group, next) = (Group, Next);
        var pages = group.Count + (next == null ? 0 : 1);
        _page = Math.Clamp(page, 0, pages - 1);
        GetGameObject(Components.Button_LeftScroll)?.On = _page > 0;
        GetGameObject(Components.Button_RightScroll)?.On = _page + 1 < pages;
        var guide = _page == group.Count;
        SetActive(Components.BenefitsGuide, guide);
        _privileges.View.Node.On = !guide;
        if (guide) ShowNext(next!);
        else
        {
            var level = group[_page];
            SetText(Components.Label_DetailInfo, string.Format(Text(level.VipTextLevel), _page + 1));
            _privileges.SetData(VipPrivilege.Of(level, group.Last().VipLevel));
        }
        PageBeads.Show(this, pages, _page);
    }

    void ShowNext(NrVipUpgradeRewardInfo group)
    {
        SetText(Components.Label_DetailInfo, Text(group.BenefitTitle));
        SetText(Components.Label_Explanation, Text(group.BenefitContents));
        for (var i = 1; i <= Presents; i++)
        {
            var gift = group.rewardItem.ElementAtOrDefault(i - 1);
            var row = TableItemInfo.Instance.Get(gift.itemKind);
            GetGameObject($"Sprite_Item_{i}")?.On = row != null;
            if (row == null) continue;
            GetControl<Sprite>($"Sprite_ItemImage_{i}").SpriteName = row.itemIcon;
            GetControl<Label>($"Label_Num{i}").Text = $"{Text(row.itemName)} × {gift.itemCnt:N0}";
        }
    }

    /// <summary>A present that waits, or the time until the next one.</summary>
    void DailyBonusTimer()
    {
        SetText(Components.Label_Time, Vip.HasPresent ? Text("UI_FACEBOOK_BUTTON_GET_GIFT")
            : Vip.Level == 0 || Vip.GetRemainDay() < 1 ? Text("UI_VIP_DAYLYBONUS_TITLE") : PublicMethod.TimeToString(Vip.GetNextRefreshTime()));
        SetSpriteGray(Components.Sprite_VipIcon, !Vip.HasPresent);
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCall(DailyBonusTimer);
    }
}
