namespace GaleHarbour;

// The lord, and what the depot holds.
public sealed partial class MainTopDlg
{
    static readonly Color Plenty = Color.White, Full = Color.Hex("FF9A86");

    void UpdateAssetsGauge()
    {
        if (TableDepotInfo.Instance.Get(Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_DEPOT)) is not { } depot) return;
        Gauge(Components.Slider_Resource_01, Components.Label_Bread, User.Instance.Bread, depot.Max_Food);
        Gauge(Components.Slider_Resource_02, Components.Label_Wood, User.Instance.Wood, depot.Max_Wood);
        Gauge(Components.Slider_Resource_04, Components.Label_Silver, User.Instance.Silver, depot.Max_Silver);

        void Gauge(Components gauge, Components label, long held, long room)
        {
            var share = room >= 1 ? (float)held / room : 0;
            SetSlider(gauge, share);
            SetTextColor(label, share >= 0.9f ? Full : Plenty);
        }
    }

    public void UpdateLordInfo()
    {
        SetText(Components.Label_Level, LORD.GetLevel(), false);
        SetPortrait_Lord(Components.User_Portrait, LORD.GetImage());
        UpdateLordExp();
        UpdateLordStamina();
        Badge(Components.Notice_Number, Components.Label_Noticel_Number, LORD.RemainSkillPoint(User.Instance.Presets.m_CurSkillPresetNum));
    }

    public void UpdateLordExp() => SetSlider(Components.Sprite_Bluegaege, LORD.expRate);
    public void UpdateLordStamina() => SetSlider(Components.Sprite_Greengaege, LORD.staminaRate);

    void Badge(Components badge, Components label, int count)
    {
        SetActive(badge, count > 0);
        if (count > 0) SetText(label, count > 99 ? "99+" : count.ToString());
    }

    void OnClick_Portrait()
    {
        TellLesson(Components.Button_UserPortrait);
        UIFormManager.Instance.OpenUIForm<LordInfoDlg>();
    }
}
