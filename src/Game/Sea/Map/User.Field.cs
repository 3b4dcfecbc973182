namespace GaleHarbour;

// Where the player is on the sea map, and the places that he keeps.
public sealed partial class User
{
    public bool IsStoryCancle, IsPrevStoryStage, IsPrevReplayStage;

    public short _field_Pos_X, _field_Pos_Y;
    public bool IsForceField_Pos { get; set; }
    public float ForceField_Pos_X { get; set; } = -1;
    public float ForceField_Pos_Y { get; set; } = -1;
    public Vector2 ForceField_Add { get; set; }
    public Bookmarks Bookmarks { get; } = new();

    /// <summary>Whether the quests let the player go to sea; if not, a notice says so.</summary>
    public bool CheckCanMoveToField()
    {
        if (QuestManager.Instance.NormalQuestList.Get(TableConstData.Instance.CONST_SAIL_OPEN_QUEST) != null) return true;
        PublicUIMethod.SetPopUpAlarmMsg(Text("TUTORIAL_EXCEPTION_NOTREADY"));
        return false;
    }

    public FieldType Field_Type => GameMain.IsStoryStage ? FieldType.STORY : FieldType.PVP;
    /// <summary>The cell of the player's port, on the story field or on the sea shared by all.</summary>
    public short Field_Pos_X(FieldType type) =>
        type == FieldType.STORY ? Story.m_story_Pos_X : IsAssaulting ? Territory.Instance.GetAssaultFieldPosX() : _field_Pos_X;
    public short Field_Pos_Y(FieldType type) =>
        type == FieldType.STORY ? Story.m_story_Pos_Y : IsAssaulting ? Territory.Instance.GetAssaultFieldPosY() : _field_Pos_Y;
    /// <summary>The player's isle lies there for a while; at a negative place it is at home again.</summary>
    public void LieAt(int x, int y)
    {
        IsAssaulting = x >= 0 || y >= 0;
        if (IsAssaulting) Territory.Instance.SetAssault((short)x, (short)y);
        else Territory.Instance.ResetAssault();
    }

    /// <summary>How far a place is from the player's isle.</summary>
    public float CellsFromHome(FieldType type, Vector2 place) => Vector2.Distance(place, new(Field_Pos_X(type), Field_Pos_Y(type)));
    public int Field_StoryID(FieldType type) => type == FieldType.STORY ? Story.m_story_ID : 0;

    /// <summary>Shows the sea that all share at a place, also from a memory.</summary>
    public void ForceMoveFieldStage(Vector3 camPos) => ForceMoveFieldStage(FieldType.PVP, camPos);

    public void ForceMoveFieldStage(FieldType type, Vector3 camPos)
    {
        if (!CheckCanMoveToField()) return;
        if (GameMain.IsFieldStage && type == FieldType.PVP)
        {
            UIFormManager.Instance.CloseDialogs();   // nothing hides the place
            UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
            GameCameraController.Instance?.SetPosition(camPos, true);
            return;
        }
        ForceField_Pos_X = camPos.X;
        ForceField_Pos_Y = camPos.Z;
        IsForceField_Pos = true;
        GameMain.Instance.ChangeStage(type == FieldType.STORY ? typeof(StoryStage) : typeof(FieldStage));
    }

    public void SendGS_LIGHTHOUSE_INFO_GET_REQ() => SendBytes(b => b.GS_LIGHTHOUSE_INFO_GET_REQ(UID: UID));

    public void SendGS_LIGHTHOUSE_REWARD_REQ(int boxID)
    {
        if (boxID == 0) return;
        SendBytes(b => b.GS_LIGHTHOUSE_REWARD_REQ(UID: UID, BoxID: boxID));
    }

    public void SendGS_EMPIRE_EVENT_REWARD_REQ(int rewardSlotIndex)
    {
        if (rewardSlotIndex < 0) return;
        SendBytes(b => b.GS_EMPIRE_EVENT_REWARD_REQ(UID: UID, RewardSlotIndex: rewardSlotIndex));
    }
}
