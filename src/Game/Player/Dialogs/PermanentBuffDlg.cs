using System.Globalization;

namespace GaleHarbour;

/// <summary>Announces an effect that stays for ever; a tap anywhere closes it.</summary>
public sealed class PermanentBuffDlg : UIForm
{
    public enum Components { Back_Collider, Label_Eternally, Label_Buffname, Label_Coment, Ani_PermanentBuff }

    Action? _closeCallback;

    public override void BindUIControls() => BindControl<Components>();
    public override void BindUIEvents() => BindButton(Components.Back_Collider, () =>
    {
        if (!Closing) DoScaleReverseBase(Components.Ani_PermanentBuff, Close);
    });

    public static void ShowDlg(string title, string contents, string subContents, Action? closeFunc = null)
    {
        if (UIFormManager.Instance.OpenUIForm<PermanentBuffDlg>() is not { } dialog) return;
        dialog.SetText(Components.Label_Buffname, title);
        dialog.SetText(Components.Label_Coment, contents);
        dialog.SetText(Components.Label_Eternally, subContents);
        dialog._closeCallback = closeFunc;
        dialog.DoScaleForwardBase(Components.Ani_PermanentBuff);
        AudioManager.Instance.PlayUI(null, "SFX_C_UseBuff", AudioManager.ePlayType.OVERLAP);
    }

    public static void ShowDlg(int buffKind, int buffLevel, Action? closeFunc = null)
    {
        if (TableEndlessSkillInfo.Instance.Get(buffKind, buffLevel) is { } row)
            ShowDlg(Text(row.strBuffName), string.Format(Text(row.strEffectText), Value(row, buffLevel)), Text("UI_ENDLESS_BUFF_EFFECT_ETERNALLY"), closeFunc);
    }

    static string Value(NrEndlessSkillDataInfo row, int level)
    {
        const double Percent = 0.01, Amount = 0.0001;   // of ten-thousandths
        if (row.buffElems.LastOrDefault(elem => TableStatDefineInfo.Instance.Get(elem) != null) is not { } elem) return "";
        var quantity = Math.Abs(TableBuffElemInfo.Instance.MakeQuantity(elem, level, true)) * (elem.isMultiplier ? Percent : Amount);
        return quantity.ToString("#,0.#", CultureInfo.InvariantCulture) + Text(TableStatDefineInfo.Instance.Get(elem)!.multiplyMeasureSuffix);
    }

    public override void Close_End()
    {
        base.Close_End();
        _closeCallback?.Invoke();
    }
}
