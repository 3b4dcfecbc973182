using System.Collections;

namespace GaleHarbour;

/// <summary>A master has risen by a level; what it brings comes one thing after the other, or at a tap all at once.</summary>
public sealed class MasterLevelUpDlg : UIForm
{
    public enum Components { Back_Collider, Sprite_MasterItem, Label_MasterItem, Grid_RewardItem, Button_GetReward, Button_Skip,
        RewardItemEffect }

    const float Opening = 2, Apart = 0.5f;
    const int MostInSight = 3;

    List<GridItem_PackageInfo> _gains = [];
    Rows<GridItem_PackageInfo> _rewards = null!;
    TaskRef? _giving;

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardItem);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_GetReward);
        BindButton(Components.Button_Skip, () =>
        {
            _giving?.Stop();
            _rewards.SetData(_gains);
            HideSkip();
        });
    }

    public void SetData(int masterKind, IEnumerable<QuestReward> gains)
    {
        var level = User.Instance.MasterContainer.GetMasterLevel(masterKind);
        if (TableMasterInfo.Instance.Get(masterKind, level) is { } master)
        {
            SetSprite(Components.Sprite_MasterItem, master.AtlasName, master.IconName);
            SetText(Components.Label_MasterItem, $"{Text(master.MasterName)} {PublicUIMethod.GetLevelString(level)}");
        }
        _gains = [.. gains.Where(gain => gain is { Kind: > 0, Quantity: > 0 })
            .Select(gain => new GridItem_PackageInfo(null, gain.Kind, gain.Quantity, false, false, false))];
        _rewards.SetFitting(_gains, MostInSight);
        _rewards.SetData([]);
        AudioManager.Instance.SetBGM_AMB_Volum_Zero();
        AudioManager.Instance.PlayUI(null, "SFX_E_FortressLevelup", AudioManager.ePlayType.OVERLAP);
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_MasterLevelUp, GetGameObject(Components.Sprite_MasterItem));
        _giving = Run(Give());
    }

    IEnumerator Give()
    {
        yield return Wait.Sec(Opening);
        for (var given = 1; given <= _gains.Count; given++)
        {
            _rewards.SetData(_gains.Take(given), toStart: false);
            _rewards.CenterOnTarget(_gains[given - 1]);
            FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_RewardItem02, GetGameObject(Components.RewardItemEffect));
            yield return Wait.Sec(Apart);
        }
        HideSkip();
    }

    void HideSkip()
    {
        SetActive(Components.Button_Skip, false);
        Node.Get<Cell>()?.Lay();
    }

    public override void Close_End()
    {
        base.Close_End();
        GameMain.Instance.Run(AudioManager.Instance.Increasing_Volum_BGM_AMB(1));
    }
}
