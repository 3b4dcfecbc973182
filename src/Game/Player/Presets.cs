namespace GaleHarbour;

/// <summary>The sets of equipment and of skills between which the lord changes.</summary>
public sealed class Presets
{
    byte m_MaxEquipPresetCount, m_MaxSkillPresetCount;

    /// <summary>Presets are opened all at once: a server that names two or more means every one there is.</summary>
    public byte MaxEquipPresetCount
    {
        get => m_MaxEquipPresetCount < 2 ? m_MaxEquipPresetCount : (byte)TableConstData.Instance.CONST_EQUIP_PRESET_SLOT_MAX;
        set => m_MaxEquipPresetCount = value;
    }

    public byte MaxSkillPresetCount
    {
        get => m_MaxSkillPresetCount < 2 ? m_MaxSkillPresetCount : (byte)LORD_SKILL_PRESET_MAX;
        set => m_MaxSkillPresetCount = value;
    }

    public byte m_CurEquipPresetNum;
    public byte m_CurSkillPresetNum;
    public long m_nSkillPresetCoolTime;

    public bool IsUserEquipPresetValid() => m_CurEquipPresetNum != 0 && MaxEquipPresetCount != 0;

    // The server tells of the presets when asked the first time.
    public void CheckSkillPresetInfoValid()
    {
        if (MaxSkillPresetCount == 0) SendBytes<Fb.GS_LORD_SKILL_PRESET_INFO_GET_REQ>();
    }

    public void CheckEquipPresetInfoValid()
    {
        if (!IsUserEquipPresetValid()) SendBytes<Fb.GS_USER_EQUIPPRESET_INFO_GET_REQ>();
    }
}
