namespace GaleHarbour;

/// <summary>The player has become a greater patron: a little ceremony with the privileges that are new or larger now.</summary>
public sealed class VIPLevelUpDlg : UIForm
{
    public enum Components
    {
        Label_Title, VIPMark, Sprite_In_Round_Color, Sprite_VIPMark, Label_Vip, Label_Thanks, Grid_BuffList, Button_Confirm, Label_Confirm,
            Back_Collider,
    }

    const int MostRows = 4;

    Rows<VipPrivilege> _privileges = null!;

    public override void BindUIControls() => _privileges = BindList<GridItem_VipBuff, VipPrivilege>(Components.Grid_BuffList);

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    public void SetInfo(int before)
    {
        var levels = TableVipInfo.Instance;
        if (levels.Get(User.Instance.vipInfo.Level) is not { } level) return;
        SetText(Components.Label_Vip, string.Format(Text(level.VipTextLevel), levels.GetLevelInGroup(level.VipLevel)));
        SetSpriteColor(Components.Sprite_In_Round_Color, VIPLevelUpDlgController.GetColor(level.VipLevel));
        GetGameObject(Components.Sprite_In_Round_Color)?.LocalScale = new(2.8f);   // larger it would be a square
        SetText(Components.Label_Thanks, Text(TableVipUpgradeRewardInfo.Instance.Get(level.VipGroup)?.RewardContents));
        SetText(Components.Label_Confirm, Text("UI_COMMON_CONFIRM_CHECK"));
        _privileges.SetFitting(VipPrivilege.Of(level, level.VipLevel)
            .Where(privilege => privilege.Now != VipInfo.Worth(privilege.Row.VipKind, before)), MostRows);
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_FestivalPowder, Node);
        DoScale(Components.VIPMark, new(0.5f), Vector3.One, 0.4f, Ease.OutBack, null);
        AudioManager.Instance.PlayUI(null, "SFX_C_QuestReward", AudioManager.ePlayType.OVERLAP);
    }
}
