using System.Collections;

namespace GaleHarbour;

/// <summary>The lord has risen by a level: a little ceremony with what it brings.</summary>
public sealed class LordLevelUpDlg2 : UIForm
{
    public enum Components { Sprite_Lord, Label_Lord_Level, Grid_RewardItem, Button_GetReward, Panel_Rise }

    const float WaitAtMost = 600;

    readonly List<QuestReward> _gains = [];
    Rows<GridItem_PackageInfo> _rewards = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardItem);
    }

    public override void BindUIEvents() => BindButton(Components.Button_GetReward, clicked =>
    {
        TellLesson(clicked);
        PublicSoundMethod.PlayUseItemSound();
        Close();
    });

    /// <summary>Waits until the player has nothing else before his eyes; levels that follow meanwhile share one ceremony.</summary>
    public static void Present(List<QuestReward> gains)
    {
        if (UIFormManager.Instance.GetUIForm<LordLevelUpDlg2>() is not { } dialog) return;
        var waits = dialog._gains.Count > 0 || dialog.Visible;
        foreach (var gain in gains)
        {
            var known = dialog._gains.FindIndex(other => other.Kind == gain.Kind);
            if (known < 0) dialog._gains.Add(gain);
            else dialog._gains[known] = gain with { Quantity = gain.Quantity + dialog._gains[known].Quantity };
        }
        if (!waits) GameMain.Instance.Run(dialog.OpenWhenFree());
        else if (dialog.Visible) dialog.Refresh();
    }

    IEnumerator OpenWhenFree()
    {
        yield return Wait.Until(() => (GameMain.IsTerritoryStage || GameMain.IsFieldStage) && UIFormManager.Instance.IsStandBy(), WaitAtMost);
        if (!Alive) yield break;
        Open();
        Refresh();
        DoScale(Components.Panel_Rise, new(0.5f), Vector3.One, 0.4f, Ease.OutBack, null);
        AudioManager.Instance.PlayUI(null, "SFX_C_GaugeUp", AudioManager.ePlayType.OVERLAP);
    }

    public override void Refresh()
    {
        var lord = User.Instance.LORD;
        SetSprite(Components.Sprite_Lord, Lord.GetBustImageName(lord.GetImage()));
        SetText(Components.Label_Lord_Level, PublicUIMethod.GetLevelString(lord.GetLevel()));
        _rewards.SetData(_gains.Select(gain => new GridItem_PackageInfo(null, gain.Kind, gain.Quantity, false, false, false)));
    }
}
