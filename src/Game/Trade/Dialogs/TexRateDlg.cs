namespace GaleHarbour;

/// <summary>The toll that an alliance takes of each trade in its city.</summary>
public sealed class TexRateDlg : UIForm
{
    public enum Components { Back_Collider, Label_Title, Slider_TexRate, Input_TexRate, Button_Exit, Button_Cancel, Button_Confirm,
        Button_Plus, Button_Minus }

    const int maxTaxRate = 20;

    int selectCityKind;
    Action<long> _changed = null!;
    CountChooser _rate = null!;

    /// <param name="changed">Is told when the new toll began.</param>
    public static void OpenFor(int city, int tax, Action<long> changed)
    {
        if (UIFormManager.Instance.OpenUIForm<TexRateDlg>() is not { } form) return;
        (form.selectCityKind, form._changed) = (city, changed);
        form._rate.Set(tax, maxTaxRate, least: 0);
    }

    public override void BindUIEvents()
    {
        _rate = new(this, Components.Slider_TexRate, Components.Button_Minus, Components.Button_Plus, Components.Input_TexRate, () => { });
        BindClose(Components.Button_Cancel);
        BindButton(Components.Button_Confirm, () =>
        {
            Close();
            Ask(b => b.GS_TRADECITY_TAX_SET_REQ(selectCityKind, (int)_rate.Count), ack => _changed(ack.StartTime));
        });
    }
}
