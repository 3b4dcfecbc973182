namespace GaleHarbour;

public sealed class BaseBuffInfo(NrCityBuffInfo row)
{
    public readonly NrCityBuffInfo Row = row;
}

/// <summary>An effect of the port: what it does, or how long it still runs.</summary>
public sealed class GridItem_BaseBuff : Row<BaseBuffInfo>
{
    public enum Components { Button_Detail, Sprite_Buff, Sprite_Effect, Label_BuffName, Label_Description, Slider_NumSupport,
        Label_NumSupport }

    NrCityBuffInfo? _row;

    protected override void BindEvents() => BindButton(Components.Button_Detail, () =>
    {
        if (_row != null) BuffDetailDlg.Show(_row.City_Buff_Kind);
    });

    protected override void Show(BaseBuffInfo info)
    {
        _row = info.Row;
        SetSprite(Components.Sprite_Buff, _row.City_Buff_Atlas, _row.City_Buff_Icon);
        SetText(Components.Label_BuffName, Text(_row.City_Buff_Name));
        SetText(Components.Label_Description,
            string.Format(Text(_row.City_Buff_Comment), _row.City_Buff_Kind == CityBuffs.BUILD_UPGRADE_FEVER ? CityBuffs.Fever : ""));
        CancelCalls();
        Call(ShowTime, 0, 1);
    }

    void ShowTime()
    {
        var work = _row == null ? null : CityBuffs.Running(_row);
        SetActive(Components.Sprite_Effect, work != null);
        SetActive(Components.Slider_NumSupport, work != null);
        SetActive(Components.Label_Description, work == null);
        SetText(Components.Label_NumSupport, work == null ? "" : PublicMethod.TimeToString(work.Left) + CityBuffs.Thickness(_row!));
        if (work != null) SetSlider(Components.Slider_NumSupport, 1 - work.Done);
    }
}
