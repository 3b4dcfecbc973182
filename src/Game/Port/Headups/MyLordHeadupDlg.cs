using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The sign over the player's lord: a gift of the day waits, or a reward for the day's or a season's work. With nothing to fetch, an arrow
/// reminds of fights in the arena, or the lord thinks aloud of what counts today; the plate says when the next gift comes.
/// </summary>
public sealed class MyLordHeadupDlg : PersonHeadupDlg
{
    /// <summary>This quest has the player's whole attention.</summary>
    const int QuietQuest = 551;
    /// <summary>From Friday on the same counts.</summary>
    const int LastDay = 5;
    const float BubbleWidth = 250, BubbleHeight = 40, Margin = 12, FirstWord = 0.5f, OverArrow = 2.7f, AtFeet = -50;

    Label? _text;
    Node? _arrow;

    public static MyLordHeadupDlg? Instance => HeadupDlgList.OfType<MyLordHeadupDlg>().FirstOrDefault(Ok);

    static User Me => User.Instance;
    static T? Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>();

    public override eGameEvent[] updateEventIDs => [eGameEvent.NPCDataUpdated, eGameEvent.GuildBattleGroundUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateState();

    protected override Sign? Offer() =>
        IsQuiet ? null
        : Me.vipInfo.HasPresent ? new("medal", () => Open<VIPBonusDlg2>())
        : EventManager.Instance.IsExistRewards() ? new("trophy", DailyEventDlg.Visit)
        : Me.DailyBonus.IsDailyBonusDay() ? new("Pic_DailyCheck", () => Open<DailyAttendanceDlg>())
        : Meridia.Instance.Reward != null ? new("icon_MeridiaArena", SeasonRewardDlg.OpenArena)
        : GuildBattleGround.Instance.IsDue ? new("icon_GuildSmash", GuildMeleeDlg.Visit)
        : Me.Tower.listTowerOfChallengeSeasonReward.Count > 0 ? new("skull", () => ChallengeSeasonRewardDlg.OpenNext()) : null;

    static bool IsQuiet => QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.PROCESSING, QuietQuest) != null;
    static bool CanFight => Meridia.IsOpen && Meridia.Instance is { IsSeason: true, Fights: > 0 };

    protected override bool Idle(bool isIdle)
    {
        isIdle &= !IsQuiet;
        ShowWait(isIdle);
        ShowArrow(isIdle && CanFight);
        var thinks = isIdle && !CanFight && EventManager.Instance.IsOpen;
        SetActive(Components.Dialogue, thinks);
        var day = Math.Min(EventManager.Instance.CurrentWeekDay, LastDay);
        if (thinks) SetText(Components.Label_SecretNotice, Text($"UI_DAILYEVENT_EXPLAIN_WARDS_{day:00}"));
        return thinks;
    }

    /// <summary>When the next gift of the day comes.</summary>
    void ShowWait(bool show)
    {
        show &= Me.DailyBonus.GetLeftTimeDailyBonus() > 0 && !IsSelectorVisible();
        if (TerritoryUnit_MyLord.Instance is not { } lord || (show ? lord.Plate : lord.CastleInfoDlg) is not { } plate) return;
        if (show)
            plate.SetIconTime(string.Format(Text("UI_DAILY_GIFT_IN"), PublicMethod.TimeToString(Me.DailyBonus.GetLeftTimeDailyBonus())));
        plate.SetPosition(new(0, AtFeet, 0));
        plate.EnableIconTime(show);
    }

    void ShowArrow(bool show)
    {
        if (show == Ok(_arrow)) return;
        if (show)
        {
            var lord = TerritoryUnit_MyLord.Instance?.Node;
            _arrow = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_PointMark, lord, manageTimeLife: false);
            _arrow?.LocalPos = new(0, OverArrow, 0);
        }
        else
        {
            FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_PointMark, _arrow!);
            _arrow = null;
        }
    }

    // ---- the bubble

    public override void Init()
    {
        base.Init();
        if (GetGameObject(Components.Dialogue) is { } bubble && bubble.Get<Cell>() is { } cell)
        {
            (cell.Width, cell.Height) = (BubbleWidth, BubbleHeight);
            cell.Lay();
            bubble.LocalPos = new(0, BubbleHeight, 0);
        }
        if (GetGameObject(Components.Panel_SecretNotice) is { } view)
        {
            var panel = view.GetOrAdd<Panel>();
            (panel.IsClipping, panel.BaseClip) = (true, new(0, 0, BubbleWidth - 2 * Margin, BubbleHeight));
            panel.Depth = Node.Get<Panel>()!.Depth + 1;
        }
        _text = GetControl<Label>(Components.Label_SecretNotice);
        (_text.Overflow, _text.Pivot) = (Overflow.ResizeFreely, Pivot.Left);
        BindButton(Components.Sprite_Notice_Back1, DailyEventDlg.Visit);
    }

    protected override void TurnedOn()
    {
        base.TurnedOn();
        Run(Think());
    }

    /// <summary>The text runs through the bubble, again and again.</summary>
    IEnumerator Think()
    {
        const float Half = BubbleWidth / 2 - Margin;
        var x = Half;
        yield return Wait.Sec(FirstWord);
        while (true)
        {
            if (_text is { Node.OnInScene: true } text)
            {
                x -= TableConstData.Instance.CONST_DIALOGUE_TEXT_MOVE_PER_SEC * Clock.Delta;
                if (x + text.PrintedSize.X < -Half) x = Half;
                text.Node.LocalPos = new(x, 0, 0);
            }
            yield return null;
        }
    }

    public override void Close()
    {
        ShowArrow(false);
        base.Close();
    }

    protected override void Destroyed()
    {
        ShowArrow(false);
        base.Destroyed();
    }
}
