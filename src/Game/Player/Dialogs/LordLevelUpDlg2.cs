namespace GaleHarbour;

/// <summary>The lord has risen by a level: a little ceremony with what it brings.</summary>
public sealed class LordLevelUpDlg2 : UIForm
{
    public enum Components { Sprite_Lord, Label_Lord_Level, Grid_RewardItem, Button_GetReward, Panel_Rise }

    const int MostRows = 3;

    Rows<GridItem_PackageInfo> _rewards = null!;

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardItem);
    }

    public override void BindUIEvents() => BindButton(Components.Button_GetReward, clicked =>
    {
        TellLesson(clicked);
        PublicSoundMethod.PlayUseItemSound();
        Close();
    });

    public void SetData(IEnumerable<QuestReward> gains)
    {
        var lord = User.Instance.LORD;
        SetPortrait_Lord(Components.Sprite_Lord, lord.GetImage());
        SetText(Components.Label_Lord_Level, PublicUIMethod.GetLevelString(lord.GetLevel()));
        _rewards.SetFitting(gains.Select(gain => new GridItem_PackageInfo(null, gain.Kind, gain.Quantity, false, false, false)), MostRows);
        DoScale(Components.Panel_Rise, new(0.5f), Vector3.One, 0.4f, Ease.OutBack, null);
        AudioManager.Instance.PlayUI(null, "SFX_C_GaugeUp", AudioManager.ePlayType.OVERLAP);
    }
}
