namespace GaleHarbour;

/// <summary>The player's alliance has taken a city: which one, and what it brings.</summary>
public sealed class PopupOccupyCityWinnerDlg : UIForm
{
    public enum Components { Label_CityName, Panel_Rise, Label_Description, Sprite_BuffIcon, Label_Buff, Button_Confirm }

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    public void SetCity(TradeCity city)
    {
        SetText(Components.Label_CityName, Traders.CityName(city.CityKind));
        SetText(Components.Label_Description, Text("UI_OCCUPY_SUCCESS_MESSAGE"));
        SetSprite(Components.Sprite_BuffIcon, city.tradeCityData?.BuffIcon ?? "flag");
        SetText(Components.Label_Buff, string.Format(Text("UI_TRADE_CITY_BUFF"), city.BuffText));
        Node.Get<Cell>()?.Lay();
        DoScale(Components.Panel_Rise, new(0.6f), Vector3.One, 0.5f, Ease.OutBack, null);
        AudioManager.Instance.SetBGM_AMB_Volum_Zero();
        AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.FORCE);
    }

    public override void CloseProcess() => GameMain.Instance.Run(AudioManager.Instance.Increasing_Volum_BGM_AMB(1));
}
