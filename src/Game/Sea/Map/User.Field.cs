namespace GaleHarbour;

// Where the player is on the sea map, marches seen by the watchtower, bookmarks.
public sealed partial class User
{
    // The story episode that is under way
    public int m_story_ID, m_story_STEP;
    public long m_story_TIME;
    public int m_story_ClearType, m_story_ClearKind, m_story_ClearCount;
    public readonly HashSet<int> m_story_ClearedIDs = [];
    public short m_story_Pos_X, m_story_Pos_Y;
    public bool IsStoryCancle, IsPrevStoryStage, IsPrevReplayStage;

    /// <summary>From its first step; the story's sea asks the server for it.</summary>
    public void BeginStory(int story)
    {
        (m_story_ID, m_story_STEP, m_story_TIME, m_story_ClearCount) = (story, 0, 0, 0);
        (ForceField_Pos_X, ForceField_Pos_Y) = (-1, -1);
        if (TableStoryTriggerInfo.Instance.Get(story, 0) is { } step) (m_story_Pos_X, m_story_Pos_Y) = (step.HomeX, step.HomeY);
    }

    public void EndStory() =>
        (m_story_ID, m_story_STEP, m_story_TIME, m_story_ClearType, m_story_ClearKind, m_story_ClearCount) = (0, 0, 0, 0, 0, 0);

    public short _field_Pos_X, _field_Pos_Y;
    public bool IsForceField_Pos { get; set; }
    public float ForceField_Pos_X { get; set; } = -1;
    public float ForceField_Pos_Y { get; set; } = -1;
    public Vector2 ForceField_Add { get; set; }
    public Bookmarks Bookmarks { get; } = new();
    public MarchBook Marches { get; } = new();
    public Navigators Navigators { get; } = new();
    public OwnShips Ships { get; } = new();
    public LimitCounts Limits { get; } = new();
    public TradeBook Trade { get; } = new();
    public DailyBonus DailyBonus { get; } = new();
    public ChallengeTower Tower { get; } = new();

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
        type == FieldType.STORY ? m_story_Pos_X : IsAssaulting ? Territory.Instance.GetAssaultFieldPosX() : _field_Pos_X;
    public short Field_Pos_Y(FieldType type) =>
        type == FieldType.STORY ? m_story_Pos_Y : IsAssaulting ? Territory.Instance.GetAssaultFieldPosY() : _field_Pos_Y;
    /// <summary>The player's isle lies there for a while; at a negative place it is at home again.</summary>
    public void LieAt(int x, int y)
    {
        IsAssaulting = x >= 0 || y >= 0;
        if (IsAssaulting) Territory.Instance.SetAssault((short)x, (short)y);
        else Territory.Instance.ResetAssault();
    }

    /// <summary>How far a place is from the player's isle.</summary>
    public float CellsFromHome(FieldType type, Vector2 place) => Vector2.Distance(place, new(Field_Pos_X(type), Field_Pos_Y(type)));
    public int Field_StoryID(FieldType type) => type == FieldType.STORY ? m_story_ID : 0;

    /// <summary>Shows the sea map at a place, changing the stage when needed.</summary>
    public void ForceMoveFieldStage(Vector3 camPos) => ForceMoveFieldStage(Field_Type, camPos);

    public void ForceMoveFieldStage(FieldType type, Vector3 camPos)
    {
        if (!CheckCanMoveToField()) return;
        if (GameMain.IsFieldStage && type == FieldType.PVP)
        {
            UIFormManager.Instance.CloseDialogs();   // nothing hides the place
            GameCameraController.Instance?.SetPosition(camPos, true);
            return;
        }
        (ForceField_Pos_X, ForceField_Pos_Y, IsForceField_Pos) = (camPos.X, camPos.Z, true);
        GameCameraController.Instance?.SaveTerritoryCamPos();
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
