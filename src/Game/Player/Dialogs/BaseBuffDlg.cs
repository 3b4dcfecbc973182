namespace GaleHarbour;

/// <summary>All effects that the port can have, and how long those last that run.</summary>
public sealed class BaseBuffDlg : UIForm
{
    public enum Components { Sheet_Bufflist, Sprite_Tab1, Sprite_Tab2, Tab1_On, Tab1_Off, Tab2_On, Tab2_Off, Button_Return }

    Rows<BaseBuffInfo> _sheet = null!;
    Tabs<int> _tab = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.WorksUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateSheet();

    public override void BindUIControls() => _sheet = BindList<GridItem_BaseBuff, BaseBuffInfo>(Components.Sheet_Bufflist);

    public override void BindUIEvents()
    {
        _tab = BindTabs(UpdateSheet, (1, Components.Sprite_Tab1, null), (2, Components.Sprite_Tab2, null));
        BindButton(Components.Sprite_Tab2, () =>
        {
            if (!PublicMethod.IsBattleRoyalServer()) _tab.Choose(2);
            else
            {
                PublicSoundMethod.PlayClickFail();
                PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            }
        });
    }

    public override void Open()
    {
        base.Open();
        _tab.Choose(1);
    }

    /// <summary>All that the top bar shows stands there.</summary>
    public void ShowAtSea()
    {
        if (!PublicMethod.IsBattleRoyalServer()) _tab.Choose(2);
    }

    public void UpdateSheet()
    {
        const int First = 0, Second = 1;   // of the tabs; all other effects stand on both
        var rows = TableCityBuffInfo.Instance.getList().Values.Where(buff => buff.City_Buff_Tab != (_tab.Chosen == 1 ? Second : First)
            && (buff.City_Buff_Kind != CityBuffs.BUILD_UPGRADE_FEVER || CityBuffs.Running(buff) != null
                || User.Instance.Discounts.BuildFeverValue() > 0)).Select(buff => new BaseBuffInfo(buff)).ToList();
        _sheet.SetData(rows, toStart: rows.Count != _sheet.Count);
    }

    /// <summary>Opens one entry, as a tap on it does.</summary>
    public void ButtonExec(int index)
    {
        if (_sheet.ElementAtOrDefault(index) is BaseBuffInfo entry) BuffDetailDlg.Show(entry.Row.City_Buff_Kind);
    }
}
