namespace GaleHarbour;

/// <summary>The player's alliance rules the sea: what that brings to it and to all.</summary>
public sealed class ConquestCityDlg : UIForm
{
    public enum Components { Label_Success, Panel_Rise, Label_Contents, Grid_RewardItem, Button_Skip }

    Rows<NrMarentineRewardInfo> _rewards = null!;

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_RewardBuffList, NrMarentineRewardInfo>(Components.Grid_RewardItem);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Skip);

    public void SetGuild(string name)
    {
        SetText(Components.Label_Success, Text("UI_MAIL_MARENTINESEA_CONQUEST_SUCCESS_TITLE"));
        SetText(Components.Label_Contents, string.Format(Text("UI_MARENTINESEA_CONQUEST_SUCCESS"), name));
        _rewards.SetData([.. TableMarentineRewardInfo.Instance.GetListByTarget(TableMarentineRewardInfo.ForAll),
            .. TableMarentineRewardInfo.Instance.GetListByTarget(TableMarentineRewardInfo.ForRulers)]);
        DoScale(Components.Panel_Rise, new(0.6f), Vector3.One, 0.5f, Ease.OutBack, null);
        AudioManager.Instance.SetBGM_AMB_Volum_Zero();
        AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.FORCE);
    }

    public override void CloseProcess() => GameMain.Instance.Run(AudioManager.Instance.Increasing_Volum_BGM_AMB(1));
}
