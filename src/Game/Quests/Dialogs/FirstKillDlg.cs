using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Who was beaten for the first time without a loss, and the reward.</summary>
public sealed class FirstKillDlg : UIForm
{
    public enum Components
    {
        Label_Title, Portrait, Label_Name, Label_Level, Sprite_Star1, Sprite_Star2, Sprite_Star3, Grid_RewardItem, Button_GetReward,
        Label_GetReward, Back_Collider,
    }

    const int Stars = 3, MostRows = 2;
    const float FirstStar = 0.5f, NextStar = 0.25f;

    Rows<GridItem_PackageInfo> _rewards = null!;

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardItem);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Close);
        BindButton(Components.Button_GetReward, () =>
        {
            PublicSoundMethod.PlayUseItemSound();
            Close();
        });
    }

    public void SetData(QuestRow quest)
    {
        var monsters = TableMonsterInfo.Instance;
        var beaten = quest.ConditionKind == (int)eEVENTCONDITION_TYPE.MONSTER_KILL_GRADE ? monsters.Get(quest.ConditionValue)
            : monsters.Get(eMONSTER_CATEGORY.MONSTER_MERCHANT).FirstOrDefault(ship => ship.MonsterLevel == quest.ConditionValue);
        if (beaten != null) SetPortrait_Monster(Components.Portrait, beaten.MonsterKind);
        SetText(Components.Label_Title, Text(quest.Subject));
        SetText(Components.Label_Name, Text(beaten?.MonsterName));
        SetText(Components.Label_Level, beaten == null ? "" : PublicUIMethod.GetBuildingLevelString(beaten.MonsterLevel));
        SetText(Components.Label_GetReward, Text("UI_COMMON_CONFIRM_CHECK"));
        _rewards.SetFitting(quest.Rewards.Where(reward => reward.Quantity > 0)
            .Select(reward => new GridItem_PackageInfo(null, reward.Kind, reward.Quantity, false, false, false)), MostRows);
        Node.Get<Cell>()?.Lay();
        AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.FORCE);
        for (var i = 0; i < Stars; i++)
        {
            var star = Components.Sprite_Star1 + i;
            SetActive(star, false);
            Tween.After(FirstStar + i * NextStar, () =>
            {
                SetActive(star, true);
                DoScale(star, new(1.9f), Vector3.One, 0.25f, Ease.InCubic, null);
            }, this);
        }
    }
}
