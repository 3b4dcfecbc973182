namespace GaleHarbour;

/// <summary>Advises the player to have the lord wear another set, when that helps more with what they are about to do.</summary>
public sealed class EquipmentSlotRecommendDlg : UIForm
{
    public enum Components { Back_Collider, Label_Slot_Name1, Label_Set_Name1, Label_Slot_Name2, Label_Set_Name2,
        Button_Equip, Button_Cancel }

    const float PerWeight = 0.0001f;
    const int LastSituation = 6;

    byte _destPresetNum;

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Cancel);
        BindButton(Components.Button_Equip, OnClick_Equip);
    }

    public void CheckIsNeedToOpen(GameDefine.ePRESET_ADVICE_TYPE eType)
    {
        var user = User.Instance;
        if (TableActionAdviceInfo.Instance.Get((int)eType) is not { } advice || user.Presets.m_CurEquipPresetNum == 0
            || user.Presets.MaxEquipPresetCount < 2) return;
        _destPresetNum = CalcEquipmentQuantity(advice);
        if (_destPresetNum == user.Presets.m_CurEquipPresetNum) return;
        Show(Components.Label_Slot_Name1, Components.Label_Set_Name1, user.Presets.m_CurEquipPresetNum);
        Show(Components.Label_Slot_Name2, Components.Label_Set_Name2, _destPresetNum);
        Open();
    }

    /// <summary>The preset that helps most; among equals the one that the lord wears.</summary>
    static byte CalcEquipmentQuantity(NrActionAdviceInfo advice)
    {
        var presets = Inventory.Instance.GetAllEquipPresetList();
        var current = User.Instance.Presets.m_CurEquipPresetNum;
        var (best, most) = (current, presets.TryGetValue(current, out var worn) ? Score(current, worn, advice) : 0);
        foreach (var (preset, pieces) in presets)
            if (Score(preset, pieces, advice) is var score && score > most) (best, most) = (preset, score);
        return best;
    }

    /// <summary>What the pieces, and the set that they make, change of the stats that matter.</summary>
    static double Score(byte preset, List<long> pieces, NrActionAdviceInfo advice)
    {
        double score = 0;
        for (var i = 0; i < advice.SetKindArr.Length; i++)
        {
            if (advice.SetKindArr[i] is not (> 0 and var stat)) continue;
            var situation = advice.SituationType[i] > LastSituation ? 0 : advice.SituationType[i];
            double gain = 0;
            foreach (var piece in pieces.Select(Inventory.Instance.GetEquipment).OfType<EQUIPMENT_INFO>())
                for (var slot = 0; slot < piece._optBuffKind.Length; slot++)
                    if (Buff((uint)piece._optBuffKind[slot], stat, situation) is { } option)
                        gain += Math.Abs(option.isMultiplier ? piece._optPercentage[slot] : piece._optValue[slot]);
            if (PublicMethod.CheckValidSetBuffTier_Preset(preset, out var set, out var tier)
                && TableCraftEquipmentSetInfo.Instance.Get(set) is { } row)
                foreach (var id in row.buffsPerTier.Take(tier + 1).SelectMany(ids => ids))
                    if (Buff(id, stat, situation) is { } buff)
                        gain += Math.Abs(TableBuffElemInfo.Instance.MakeQuantity(buff, row.level, buff.isMultiplier));
            score += gain * advice.StatWeight[i] * PerWeight;
        }
        return score;
    }

    /// <summary>A buff for another situation does not help.</summary>
    static NrBuffElemInfo? Buff(uint id, int stat, int situation) => id > 0 && TableBuffElemInfo.Instance.Get(id) is { } buff
        && buff.ContainsKind(stat) && (buff.buffProperty.state == 0 || buff.buffProperty.state == situation) ? buff : null;

    void Show(Components slot, Components set, byte preset)
    {
        SetText(slot, string.Format(Text("UI_PRESET_SLOT_NAME"), preset));
        SetText(set, PublicMethod.CheckBestSetBuff_Preset(preset, out var kind) && TableCraftEquipmentSetInfo.Instance.Get(kind) is { } row
            ? row.setType == 2 ? Text(row.setName) : PublicUIMethod.GetLevelAndName(row.level, Text(row.setName))
            : Text("UI_NO_TIER_BONUS"));
    }

    void OnClick_Equip()
    {
        PublicSoundMethod.PlayUseItemSound();
        SendBytes(b => b.GS_EQUIPMENT_PRESET_SET_REQ(_destPresetNum));
        Close();
    }
}
