namespace GaleHarbour;

/// <summary>A navigator has gained a level: the talents grow before the player's eyes.</summary>
public sealed class NavigatorLevelUp2Dlg : UIForm
{
    public enum Components
    {
        Label_Main_Tittle, PortraitOffset, ChiefNavigator, Label_Lord_Level, Label_SkillUp, Label_StatName1, Label_StatName2, Label_StatName3,
            Label_StatName4, Label_StatName5, Label_Stat1, Label_Stat2, Label_Stat3, Label_Stat4, Label_Stat5,
        Slider_Number_1, Slider_Number_2, Slider_Number_3, Slider_Number_4, Slider_Number_5, Button_GetReward, Label_GetReward,
    }

    const float Grows = 0.8f;

    ShipMate? m_shipMate;

    public override void BindUIEvents() => BindClose(Components.Button_GetReward);

    public void SetMateState(ShipMate mate, long skillKind, int newSkillLv)
    {
        m_shipMate = mate;
        SetText(Components.Label_Main_Tittle, PublicUIMethod.GetShipMateName(mate.mateKind));
        SetPortrait_ShipMate(Components.PortraitOffset, mate.mateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, mate.borderType);
        SetText(Components.Label_Lord_Level, PublicUIMethod.GetLevelString(mate.level));
        SetText(Components.Label_SkillUp, TableSkillBaseInfo.Instance.Get((int)skillKind) is { } skill && newSkillLv > 0
            ? string.Format(Text("UI_MATE_SKILL_UP"), Text(skill.SkillTextKey)) : NavigatorCard.About(mate));
        ShowStats(mate.level - 1);
    }

    public override void Open()
    {
        base.Open();
        AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.OVERLAP);
        Call(ShowGrown, Grows);
    }

    void ShowGrown()
    {
        ShowStats(m_shipMate!.level);
        DoScale(Components.Label_Lord_Level, new(1.4f), Vector3.One, 0.4f, Ease.OutBack, null);
    }

    void ShowStats(int level) =>
        NavigatorCard.ShowStats(this, m_shipMate!, level, Components.Label_StatName1, Components.Label_Stat1, Components.Slider_Number_1);
}
