namespace GaleHarbour;

public sealed class BuffToolTipGridItemInfo(int cityBuffKind, int itemKind)
{
    public readonly int CityBuffKind = cityBuffKind, ItemKind = itemKind;
}

/// <summary>An item whose effect runs, with the time it has left.</summary>
public sealed class GridItem_BuffToolTip : Row<BuffToolTipGridItemInfo>
{
    public enum Components { Sprite_BuffDetailIcon, Sprite_BuffDetailIconBg, Label_BuffDetailName, Slider_TimeRemaining,
        Label_BuffTimeRemaining }

    WORK_INFO? _work;

    protected override void Show(BuffToolTipGridItemInfo info)
    {
        CancelCalls();
        var kind = info.ItemKind;
        _work = Territory.Instance.Works.GetBuffItemWorkByCommandType(eCOMMAND_TYPE.ITEM_PERIOD_USE).FindLast(work => work.KIND == kind);
        if (TableItemInfo.Instance.Get(kind) is not { } item) return;
        SetSprite(Components.Sprite_BuffDetailIcon, item.atlasName, item.itemIcon);
        SetText(Components.Label_BuffDetailName, Text(item.itemName));
        Call(Invoke_BuffUpdateTime, 0, 1);
    }

    void Invoke_BuffUpdateTime()
    {
        var left = _work?.Left ?? 0;
        if (left < 1)
        {
            CancelCalls();
            UIFormManager.Instance.FindUIForm<MainTopDlg>()?.UpdateGrid();
            return;
        }
        SetText(Components.Label_BuffTimeRemaining, PublicMethod.TimeToString(left));
        SetSlider(Components.Slider_TimeRemaining, left / (float)Math.Max(1, _work!.COMPLETETIME - _work.STARTTIME));
    }
}
