namespace GaleHarbour;

/// <summary>A piece of equipment is forged anew for a higher tier: the more stones the player gives, the better the chances.</summary>
public sealed class EquipmentEnhanceLDlg : UIForm
{
    public enum Components
    {
        Button_Return, Sprite_Equipment, Label_Name, Label_equip_Level, Buff, Label_Buff, Label_Amount, Label_Explanation,
        Grid_Tiers, OptionInfo, Button_Minus, Slider_Quantity, Button_Plus, Label_UseNum, Sprite_Stone, Label_Stone2, Label_Stone1,
        Label_Stone3, Button_Enhance,
    }

    /// <summary>What one number of stones buys.</summary>
    sealed record ReforgeData(int StepNumber, (int Tier, int Ratio)[] Ratios, int BuffedValue, int ItemKind, int ItemCount,
        int ReduceItemCount)
    {
        public static ReforgeData Of(Fb.REFORGE_DATA data) =>
            new(data.StepNumber, [.. data.Ratios.Select(ratio => (ratio.Tier, ratio.Ratio))], data.BuffedValue,
            data.NeedItem?.ItemKind ?? 0, (int)(data.NeedItem?.ItemNum ?? 0), (int)(data.NeedItemReduce?.ItemNum ?? 0));
    }

    const int FirstStep = 3;

    Rows<TierChance> _tiers = null!;
    Rows<EquipmentOption> _options = null!;
    CountChooser _step = null!;
    List<ReforgeData> _reforgeData = [];
    long _equipID, _buffUID;

    EQUIPMENT_INFO? Piece => Inventory.Instance.GetEquipment(_equipID);
    ReforgeData? Offer => _reforgeData.Find(data => data.StepNumber == _step.Count);

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];

    public static bool CanReforge(EQUIPMENT_INFO piece) =>
        TableCraftEquipmentRecipeInfo.Instance.Get(piece._kind) is { } recipe && piece._grade < recipe.GetMaxTier(piece._grade);

    /// <summary>Asks the smith what can be done with a piece.</summary>
    public static void OpenFor(EQUIPMENT_INFO piece) => Ask(b => b.GS_EQUIPMENT_REFORGE_DATA_GET_2_REQ(piece._id), ack =>
    {
        if (UIFormManager.Instance.GetUIForm<EquipmentEnhanceLDlg>() is not { } dialog) return;
        dialog.Take(ack.EquipID, ack.BuffUID, ack.ReforgeData);
        var paid = dialog._reforgeData.Count(data => data.ReduceItemCount <= Inventory.Instance.GetItemKindNum(data.ItemKind));
        dialog._step.Set(Math.Clamp(paid, 1, Math.Min(FirstStep, dialog._reforgeData.Count)), dialog._reforgeData.Count);
        dialog.Open();
    });

    void Take(long id, long buff, Records<Fb.REFORGE_DATA> offers)
    {
        _equipID = id;
        _buffUID = buff;
        _reforgeData = [.. offers.Select(ReforgeData.Of)];
    }

    public override void BindUIControls()
    {
        _tiers = BindList<TierChanceRow, TierChance>(Components.Grid_Tiers);
        _options = BindList<EquipmentOptionRow, EquipmentOption>(Components.OptionInfo);
        _step = new(this, Components.Slider_Quantity, Components.Button_Minus, Components.Button_Plus, Components.Label_UseNum, Refresh);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Enhance, Click_Enhance);

    public override void Open()
    {
        base.Open();
        Refresh();
        Call(UpdateBuff, 0, 1);
    }

    public override void Refresh()
    {
        if (!Visible || Piece is not { } piece || Offer is not { } offer) return;
        var item = TableItemInfo.Instance.Get(piece._kind);
        SetSprite(Components.Sprite_Equipment, item?.itemIcon ?? "");
        SetText(Components.Label_Name, Text(item?.itemName));
        SetText(Components.Label_equip_Level, string.Format(Text("UI_COMMON_TIER"), piece._grade));
        SetTextColor(Components.Label_equip_Level, TableTierColorInfo.Instance.GetTextColor(piece._grade).WithAlpha(1));

        _tiers.SetData(offer.Ratios.Select(ratio => new TierChance(ratio.Tier, ratio.Ratio)));
        var best = offer.Ratios.Where(ratio => ratio.Ratio > 0).Select(ratio => ratio.Tier).DefaultIfEmpty(piece._grade).Max();
        _options.SetFitting(Enumerable.Range(0, piece._optBuffKind.Length).Where(i => piece._optBuffKind[i] > 0)
            .Select(i => new EquipmentOption(
            Text(TableBuffElemInfo.Instance.Get(piece._optBuffKind[i])?.buffName), 0, piece.OptionValue(i, 0),
                piece.OptionRange(i, piece._grade + 1, best), true)), piece._optBuffKind.Length);

        if (TableItemInfo.Instance.Get(offer.ItemKind) is { } stone) SetSprite(Components.Sprite_Stone, stone.itemIcon);
        var held = Inventory.Instance.GetItemKindNum(offer.ItemKind);
        SetText(Components.Label_Stone2, held, true);
        SetTextColor(Components.Label_Stone2, held < offer.ReduceItemCount ? Theme.Bad : Theme.Ink);
        SetSpriteGray(Components.Button_Enhance, held < offer.ReduceItemCount);
        SetText(Components.Label_Stone1, $"/ {offer.ReduceItemCount:N0}");
        SetActive(Components.Label_Stone3, offer.ReduceItemCount < offer.ItemCount);
        SetText(Components.Label_Stone3, $"({offer.ItemCount:N0})");
        UpdateBuff();
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>After tries in vain the smith asks less, for so long.</summary>
    void UpdateBuff()
    {
        var left = EquipEnchantManager.Instance.Get(_equipID).Left;
        var cheaper = left > 0 && Offer is { BuffedValue: > 0 };
        SetActive(Components.Buff, cheaper);
        SetActive(Components.Label_Explanation, !cheaper);
        if (!cheaper) return;
        SetText(Components.Label_Buff, string.Format(Text(TableBuffElemInfo.Instance.Get((uint)_buffUID)?.buffName), Offer!.BuffedValue));
        SetText(Components.Label_Amount, PublicMethod.TimeToString(left));
    }

    void Click_Enhance()
    {
        if (Piece is not { } piece || Offer is not { } offer) return;
        if (Inventory.Instance.GetItemKindNum(offer.ItemKind) < offer.ReduceItemCount)
        {
            Refuse("ERROR_NOT_ENOUGH_SOULOFBLACKSMITH");
            return;
        }
        PublicSoundMethod.PlayWorkshop();
        Ask(b => b.GS_EQUIPMENT_REFORGE_2_REQ(_equipID, EquipEnchantManager.Instance.Get(_equipID).Count, offer.StepNumber), ack =>
        {
            var better = ack.Equip?.Grade > ack.BeforeGrade;
            Take(_equipID, ack.BuffUID, ack.ReforgeData);
            AudioManager.Instance.PlayUI(null, better ? "SFX_C_GaugeUp" : "SFX_E_Workshop_Hammer", AudioManager.ePlayType.OVERLAP);
            MeanAnew();
            if (_reforgeData.Count == 0) Close();
            else Refresh();
            if (better && Piece is { } risen) ObtentionDlg.PresentBeside(risen, "UI_TITLE_ENCHANT_SUCCESS");
            else PublicUIMethod.SetPopUpAlarmMsg(Text("UI_TITLE_ENCHANT_FAIL"));
        });
    }
}
