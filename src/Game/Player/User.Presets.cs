namespace GaleHarbour;

// Equipment and skill presets, places to show after a stage change, story chapters.
public sealed partial class User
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

    public long reserveFocusShipGroupID = -1, reserveFocusShipRallyID = -1, reserveFocusShipID = -1;
    public int reserveFocusBuildingKind = -1;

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

    /// <summary>Looks at the building that somebody has asked for before the player came to the port; true when there is one.</summary>
    public bool SetReserveFucusBuilding()
    {
        var kind = reserveFocusBuildingKind;
        reserveFocusBuildingKind = -1;
        return kind > 0 && TerritoryController.Instance?.GetBuildingController_ByKind(kind)?.Focus(instant: true) == true;
    }

    public void SetReserveFucusShip()
    {
        var ship = reserveFocusShipID;
        reserveFocusShipID = -1;
        if (ship > 0) TerritoryController.Instance?.GetShipController(ship)?.Focus();
    }

    public bool IsClearStory(int storyID) => m_story_ClearedIDs.Contains(storyID);
}
