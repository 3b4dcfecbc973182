namespace GaleHarbour;

/// <summary>Celebrates a new level of the castle.</summary>
public sealed class FortressLevelUpDlg : UIForm
{
    public enum Components { Label_Main_Tittle_01, Label_Explanation, Label_LordName, Back_Collider, Sheet, Sprite_Lord, Sprite_Castle }

    public override void Open()
    {
        base.Open();
        PublicUIMethod.HideMainSelectDlg();
        AudioManager.Instance.SetBGM_AMB_Volum_Zero();
        AudioManager.Instance.PlayUI(null, "SFX_E_FortressLevelup", AudioManager.ePlayType.OVERLAP);
        DoScale(Components.Sprite_Castle, new(0.5f), Vector3.One, 0.6f, Ease.OutBack, null);
        User.Instance.LastDirectionLevel = Territory.Instance.GetCastleLevel();
        if (TerritoryController.Instance?.GetBuildingController_ByKind(GameDefine.KIND_BUILD_CASTLE)?.BuildingData is { } castle)
        {
            var level = PublicUIMethod.GetConvertSLevel(castle.Level).ToString();
            if (castle.SubLevel > 0) level += $"-{castle.SubLevel}";
            SetText(Components.Label_Main_Tittle_01,
                string.Format(Text(PublicMethod.IsGoldLevel(castle.Level) ? "UI_BUILDING_INFO_SLEVEL_02"
                    : "FORTRESS_LEVEL_UP_TITLE"), level));
            SetText(Components.Label_Explanation, Text("FORTRESS_LEVEL_UP_BODY"));
            SetText(Components.Label_LordName, User.Instance.LORD.GetName());
            SetPortrait_Lord(Components.Sprite_Lord, User.Instance.LORD.GetImage());
        }
        // A tap that was meant for something else does not end it.
        Call(() =>
        {
            BindButton(Components.Back_Collider, Close);
            BindButton(Components.Sheet, Close);
        }, 0.8f);
    }

    public override void Close_End()
    {
        base.Close_End();
        GameMain.Instance.Run(AudioManager.Instance.Increasing_Volum_BGM_AMB(1));
    }
}
