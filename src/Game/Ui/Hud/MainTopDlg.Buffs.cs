namespace GaleHarbour;

// The timed buffs that run in the port.
public sealed partial class MainTopDlg
{
    const int BuffSlots = 5, GlowSeconds = 60;

    sealed record CityBuff(NrCityBuffInfo Row, long Start, long End)
    {
        public long GlowsUntil;
    }

    readonly List<CityBuff> _cityBuffs = [];
    Rows<BuffToolTipGridItemInfo> gridBuffToolTip = null!;
    /// <summary>The buff whose items are on show, or were last.</summary>
    int CityBuffKind;

    void BindBuffs()
    {
        gridBuffToolTip = BindList<GridItem_BuffToolTip, BuffToolTipGridItemInfo>(Components.Grid_BuffToolTip);
        for (var i = 0; i < BuffSlots; i++)
        {
            var slot = i;
            BindButton(Components.BuffItem_Odd1 + i, () => Click_Buff_Function(slot));
        }
        BindButton(Components.BuffItem_More, OnClick_Buff_Detail);
        BindButton(Components.Sprite_FurtherBg, OnClick_Buff_Detail);
    }

    /// <summary>Shows which buffs run; one that has just begun glows for a while.</summary>
    public void updateBuffList()
    {
        var now = ServerClock.Now;
        var known = _cityBuffs.ToDictionary(buff => buff.Row.City_Buff_Kind);
        var works = Territory.Instance.Works.GetBuffItemWorkByCommandType(eCOMMAND_TYPE.ITEM_PERIOD_USE);
        _cityBuffs.Clear();
        foreach (var row in TableCityBuffInfo.Instance.getList().Values)
            if (row.City_Buff_Tab != 0 && works.FindLast(work => row.City_Buff_Position.Contains(work.KIND)) is { } work
                && work.COMPLETETIME > now)
                _cityBuffs.Add(known.GetValueOrDefault(row.City_Buff_Kind) is { } same && same.End == work.COMPLETETIME ? same
                    : new(row, work.STARTTIME, work.COMPLETETIME) { GlowsUntil = work.STARTTIME + GlowSeconds });

        SetActive(Components.BuffList, _cityBuffs.Count > 0);
        SetActive(Components.BuffItem_More, _cityBuffs.Count > BuffSlots);
        for (var i = 0; i < BuffSlots; i++)
        {
            SetActive(Components.BuffItem_Odd1 + i, i < _cityBuffs.Count);
            if (i < _cityBuffs.Count)
                SetSprite(Components.Sprite_BuffItem_Odd1 + i, _cityBuffs[i].Row.City_Buff_Atlas, _cityBuffs[i].Row.City_Buff_Icon);
        }
        UpdateBuff();
    }

    /// <summary>The items behind the chosen buff; it closes when the last has run out.</summary>
    public void UpdateGrid()
    {
        var now = ServerClock.Now;
        var works = Territory.Instance.Works.GetBuffItemWorkByCommandType(eCOMMAND_TYPE.ITEM_PERIOD_USE);
        var rows = (TableCityBuffInfo.Instance.getList().GetValueOrDefault(CityBuffKind)?.City_Buff_Position ?? [])
            .Where(kind => works.FindLast(work => work.KIND == kind)?.COMPLETETIME > now)
            .Select(kind => new BuffToolTipGridItemInfo(CityBuffKind, kind)).ToList();
        gridBuffToolTip.SetData(rows);
        if (rows.Count > 0) return;
        HideBuffTooltip();
        updateBuffList();
    }

    void Click_Buff_Function(int slot)
    {
        if (slot >= _cityBuffs.Count) return;
        var buff = _cityBuffs[slot];
        if (IsActive(Components.BuffTooltip) && buff.Row.City_Buff_Kind == CityBuffKind)
        {
            HideBuffTooltip();
            return;
        }
        CityBuffKind = buff.Row.City_Buff_Kind;
        buff.GlowsUntil = 0;
        Unfold(Components.BuffTooltip);
        UpdateGrid();
        UpdateBuff();
    }

    void HideBuffTooltip() => SetActive(Components.BuffTooltip, false);

    /// <summary>The gauges empty within the last day.</summary>
    void UpdateBuff()
    {
        var now = ServerClock.Now;
        for (var i = 0; i < Math.Min(BuffSlots, _cityBuffs.Count); i++)
        {
            var buff = _cityBuffs[i];
            if (buff.End <= now)
            {
                updateBuffList();
                return;
            }
            SetSlider(Components.Sprite_TimeGaugeOdd1 + i,
                (buff.End - now) / (float)Math.Clamp(buff.End - buff.Start, 1, PublicMethod.ONE_DAY));
            SetActive(Components.Sprite_BuffItemGlow_Odd1 + i, now < buff.GlowsUntil);
        }
    }

    void OnClick_Buff_Detail()
    {
        HideBuffTooltip();
        UIFormManager.Instance.OpenUIForm<BaseBuffDlg>()?.ShowAtSea();
    }
}
