namespace GaleHarbour.Server;

/// <summary>The story. A part of it has a small sea of its own, which is there for one player alone.</summary>
sealed class TalesDesk : Desk
{
    const int Isles = 0, Monsters = 1;
    /// <summary>The clocks of both sides may differ by so much when the player has waited.</summary>
    const int Slack = 1;

    NrStoryTriggerDataInfo? TaleStep => TableStoryTriggerInfo.Instance.Get(Me.Tale.Id, Me.Tale.Step);
    NrStoryDataInfo? TaleRow => TableStoryInfo.Instance.Get(Me.Tale.Id);

    /// <summary>Whoever comes to the sea of a part that he may play begins it, unless he is in one.</summary>
    void CS_GS_SCENE_POSITION_NFY(Fb.CS_GS_SCENE_POSITION_NFY nfy)
    {
        At<SeaDesk>().IsAtSea = nfy.ScenePos == (short)eSCENE_TYPE.SCENE_FIELD;
        Session.LooksAtPort = nfy.ScenePos == (short)eSCENE_TYPE.SCENE_TERRITORY;
        Session.SeeCastle();
        if (nfy.ScenePos != (short)eSCENE_TYPE.SCENE_STORY) return;
        var story = nfy.StoryID;
        if (Me.Tale.Id == 0 && StoryOrder.Part(story) != StoryOrder.Talked && TableStoryTriggerInfo.Instance.Get(story, 0) != null
            && StoryOrder.Before(story, Me.TalesDone, Me.Castle.Level, Me.QuestsDone.Contains) == StoryOrder.Gate.Open)
        {
            Me.Tale = new() { Id = story, Since = LocalServer.Now };
            if (TaleRow!.DuringMinute > 0) Me.Tale.End = LocalServer.Now + TaleRow.DuringMinute * 60;
            Count(eEVENTCONDITION_TYPE.STORYMODE_JOIN, story, 1);
        }
        SendTale();
    }

    void SendTale() => Send(b => b.GS_STORY_PROGRESS_NFY(Tale(b)));

    internal Offset<Fb.STORY> Tale(FlatBufferBuilder b) => b.STORY(Me.Tale.Id, Me.Tale.Step, Me.Tale.End,
        (sbyte)(TaleStep?.StoryClear?.type ?? 0), TaleStep?.StoryClear?.Kind ?? 0, Me.Tale.Beaten.Count);

    /// <summary>Talks are over when the player says so, waits and fights when they are.</summary>
    void GS_STORY_STEP_COMPLETE_REQ(Fb.GS_STORY_STEP_COMPLETE_REQ request)
    {
        var (story, step) = (request.StoryID, request.StoryStep);
        var done = (story, step) == (Me.Tale.Id, Me.Tale.Step) && TaleStep?.StoryClear is { } goal && (CLEAR_TYPE)goal.type switch
        {
            CLEAR_TYPE.AUTO => true,
            CLEAR_TYPE.DELAYTIME => LocalServer.Now + Slack >= Me.Tale.Since + goal.Kind,
            _ => Me.Tale.Beaten.Count >= goal.Quantity,
        };
        if (Judge(done ? R_OK : R_FAIL_BUILD_CONDITION) != 0)
        {
            SendTale();
            return;
        }
        Me.Tale.Step = step + 1;
        Me.Tale.Since = LocalServer.Now;
        Me.Tale.Beaten = [];
        if (TaleStep == null)
        {
            Finish();
            return;
        }
        SendTale();
        foreach (var ship in TaleThings()) At<SeaDesk>().SendThing(ship);
        if (TaleStep.StoryCommand is not { } command) return;
        var (x, y) = ((short)command.value1, (short)command.value2);
        if (command.type == (int)COMMAND_TYPE.SHOW_SWIRL)
            Send(b => b.GS_FIELD_WINDOW_STORY_BROADCASTING_NFY(HoleInTheSea(b, x, y), CreateStory: true));
        if (command.type == (int)COMMAND_TYPE.HIDE_SWIRL) Send(b => b.GS_STORY_OBJECT_DELETE_NFY(0, StoryChart.Swirl, Me.Tale.Id, x, y));
    }

    /// <summary>The last step is done. Only the first time is paid.</summary>
    void Finish()
    {
        var (story, row) = (Me.Tale.Id, TaleRow!);
        EndTale();
        Reward(story, Me.TalesDone.Contains(story) ? null : GiveShip(row.UniqueShipKind));
        // Where there is a talk to come, he joins then
        if (TableStoryInfo.Instance.Get(story + 1) == null) HireCaptain(row.UniqueShipKind);
    }

    void Reward(int story, Ship? ship)
    {
        var isFirst = Me.TalesDone.Add(story);
        List<int> items = isFirst ? Gain(TableStoryInfo.Instance.Get(story)!.ItemRewards.Where(item => item.Quantity > 0)) : [];
        if (isFirst && StoryOrder.Part(story) != StoryOrder.Talked)
        {
            LeaveToTell(story, inCave: true);
            LeaveToTell(story, inCave: false);
        }
        Send(b => b.GS_STORY_CLEAR_REWARD_NFY(story, (sbyte)(isFirst ? 1 : 0),
            items.Distinct().Select(kind => b.ITEM(kind, Me.Items[kind])),
            b.SHIP_REWARD(ship?.Id ?? 0, ship?.Kind ?? 0, ship?.Level ?? 0, ship?.Durability ?? 0, PositionIndex: ship?.Berth ?? 0)));
        if (ship != null) At<UniqueShipsDesk>().Tell(ship);
        SendStocks();
        Count(eEVENTCONDITION_TYPE.STORYMODE_CLEAR, story, 1);
        At<QuestsDesk>().UpdateQuests();
        if (!isFirst || !StoryOrder.IsEnd(story)) return;
        Write("TANSY", "SYSTEM_MAIL_END_MARSH");
        Write("THRALE", "SYSTEM_MAIL_END_THRALE");
    }

    /// <summary>Somebody has still to say how it ended, whenever the player comes there.</summary>
    void LeaveToTell(int story, bool inCave)
    {
        var mark = StoryOrder.Mark(story, after: true, inCave);
        if (At<TutorialDesk>().Learn(mark, 0) is { } status) Send(b => b.GS_TUTORIAL_SET_NFY(0, mark, status));
    }

    /// <summary>A letter from somebody in the story.</summary>
    void Write(string from, string letter) => At<MailDesk>().Deliver(new()
    {
        Category = eMAIL_CATEGORY.MESSAGE, Title = letter + "_TITLE", Sender = "SYSTEM_MAIL_FROM_" + from, Text = letter + "_TEXT",
    });

    /// <summary>There is only one of her, and she has a berth of her own.</summary>
    Ship? GiveShip(int kind)
    {
        const int FirstBerth = 201;
        return kind == 0 || Me.Ships.Exists(ship => ship.Kind == kind) ? null : At<ShipsDesk>().NewShip(kind, kind - FirstBerth);
    }

    /// <summary>Whoever has sailed her for so long stays with her.</summary>
    void HireCaptain(int ship)
    {
        if (TableShipMateInfo.Instance.GetAll().Values.FirstOrDefault(mate => mate.IsUnique()
            && mate.mateBatchShipKind == ship) is not { } row
            || Me.Navigators.Exists(mate => mate.Kind == row.mateKind) || Me.Ships.Find(mine => mine.Kind == ship) is not { } hers) return;
        var captain = new Navigator { Id = Server.State.NextId(), Kind = row.mateKind, Ship = hers.Id, ShipSince = LocalServer.Now,
            MetAt = LocalServer.Now,
            CameAt = LocalServer.Now };
        Me.Navigators.Add(captain);
        Send(b => b.GS_SHIP_MATE_INVITE_ITEM_USE_NFY(captain.Id, NavigatorsDesk.Info(b, captain)));
    }

    /// <summary>The parts that are talked about end when the talk has been heard.</summary>
    void GS_SHIP_MATE_HIRE_UNIQUE_REQ(Fb.GS_SHIP_MATE_HIRE_UNIQUE_REQ request)
    {
        var story = request.StoryID;
        if (StoryOrder.Part(story) != StoryOrder.Talked || Me.TalesDone.Contains(story)
            || StoryOrder.Before(story, Me.TalesDone, Me.Castle.Level, Me.QuestsDone.Contains) != StoryOrder.Gate.Open
            || Judge(R_OK) != 0) return;
        HireCaptain(TableStoryInfo.Instance.Get(story - 1)!.UniqueShipKind);
        Reward(story, null);
    }

    void GS_STORY_CANCEL_REQ(Fb.GS_STORY_CANCEL_REQ request)
    {
        var story = request.StoryID;
        var result = Judge(story > 0 && story == Me.Tale.Id ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0) EndTale();
        Send(b => b.GS_STORY_CANCEL_ACK(result, story, (int)eSTORY_RESULT_CODE.USER_CANCEL));
    }

    /// <summary>It ends without the player's will.</summary>
    void LoseTale(eSTORY_RESULT_CODE why)
    {
        var story = Me.Tale.Id;
        EndTale();
        Send(b => b.GS_STORY_CANCEL_ACK(0, story, (int)why));
    }

    void EndTale()
    {
        Me.Tale = new();
        BringHome();
    }

    /// <summary>Ships that sail in a memory are home at once.</summary>
    void BringHome() => Me.Fleets.RemoveAll(fleet => fleet.Story > 0);

    internal void WatchTale()
    {
        if (Me.Tale.IsLost) LoseTale(eSTORY_RESULT_CODE.DEFEATED);
        else if (Me.Tale.End > 0 && LocalServer.Now >= Me.Tale.End) LoseTale(eSTORY_RESULT_CODE.TIME_OUT);
        Summon();
    }

    /// <summary>The last chapter begins with a letter, once it can be played.</summary>
    void Summon()
    {
        const int First = 41;
        var told = StoryOrder.Mark(First, after: false, inCave: false);
        if (Me.Tutorials.ContainsKey(told) || Me.TalesDone.Contains(First)
            || StoryOrder.Before(First, Me.TalesDone, Me.Castle.Level, Me.QuestsDone.Contains) != StoryOrder.Gate.Open) return;
        At<TutorialDesk>().Learn(told, 1);
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.MESSAGE, Type = eMAIL_TYPE.MAIL_TYPE_ILVESA_STORY, Title = "SYSTEM_MAIL_SUMMONS_TITLE",
            Sender = "STORYMODE_NPC_NAME_ILVESA", Text = "STORYMODE_CH5_MAIL_FROM_ILVESA", Facts = { new(Me.Name) },
        });
    }

    // ---- its sea

    /// <summary>What stands there in this step and has not been beaten.</summary>
    IEnumerable<SeaThing> TaleThings() => (TaleStep?.StorySpawn ?? []).Where(thing => thing.Type == Monsters)
        .Select(thing => new SeaThing(Occupancy.Monster, thing.Kind, TableMonsterInfo.Instance.Get(thing.Kind)?.MonsterLevel ?? 1, thing.X,
            thing.Y, Me.Tale.Id))
        .Where(IsThere);

    /// <summary>They stand there from the first step of a part to its last.</summary>
    IEnumerable<StorySpawn> TaleIsles() =>
        (TableStoryTriggerInfo.Instance.Get(Me.Tale.Id, 0)?.StorySpawn ?? []).Where(isle => isle.Type == Isles);

    internal SeaThing? ThingAt(int story, int x, int y)
    {
        if (story == 0) return Server.Sea.At(x, y);
        if (story != Me.Tale.Id) return null;
        return TaleThings().FirstOrDefault(thing => (thing.X, thing.Y) == (x, y))
            ?? TaleIsles().Where(isle => (isle.X, isle.Y) == (x, y))
                .Select(isle => new SeaThing(Occupancy.StoryIsle, isle.Kind, 1, x, y, story)).FirstOrDefault();
    }

    /// <summary>Whether the story waits for somebody to have a look at the place.</summary>
    internal bool IsToBeSeen(SeaThing place) => (CLEAR_TYPE?)TaleStep?.StoryClear?.type is CLEAR_TYPE.RECON_TRY or CLEAR_TYPE.RECON_SUCCESS
        && TaleIsles().Any(isle => isle.ID == TaleStep!.StoryClear!.Kind && (isle.X, isle.Y) == (place.X, place.Y));

    internal void SeeInTale(Fleet scouts)
    {
        if (ThingAt(scouts.Story, scouts.ToX, scouts.ToY) is not { } place || !IsToBeSeen(place)) return;
        Me.Tale.Beaten.Add(place.Cell);
        SendTale();
    }

    /// <summary>Where the sea has a hole by now, if it has one.</summary>
    (short X, short Y)? SwirlAt => Enumerable.Range(0, Me.Tale.Step + 1)
        .Select(step => TableStoryTriggerInfo.Instance.Get(Me.Tale.Id, step)?.StoryCommand)
        .LastOrDefault(command => (COMMAND_TYPE?)command?.type is COMMAND_TYPE.SHOW_SWIRL or COMMAND_TYPE.HIDE_SWIRL)
            is { type: (int)COMMAND_TYPE.SHOW_SWIRL } shown ? ((short)shown.value1, (short)shown.value2) : null;

    Offset<Fb.FIELD_STORY> HoleInTheSea(FlatBufferBuilder b, short x, short y) =>
        b.FIELD_STORY(StoryChart.Swirl, Me.Tale.Id, PosX: x, PosY: y);

    internal bool IsThere(SeaThing thing) => thing.Story == 0 ? Server.Sea.IsThere(thing) : !Me.Tale.Beaten.Contains(thing.Cell);

    internal (int X, int Y) HomeOn(int story) => story > 0 && TaleRow is { } row ? (row.HomeX, row.HomeY)
        : Me.Outing is { } outing ? (outing.ToX, outing.ToY) : (Me.IsleX, Me.IsleY);
    internal FieldMap MapOf(int story) => story > 0 && TaleRow is { } row ? StoryChart.Make(row.MapFile) : Server.Sea.Map;

    internal void SendTaleWindow(int story)
    {
        if (story != Me.Tale.Id) return;
        Fleet[] fleets = [.. Me.Fleets.Where(fleet => fleet.Story == story)];
        var (x, y) = HomeOn(story);
        Send(b => b.GS_FIELD_WINDOW_INFO_ACK(story, Monster: TaleThings().Select(thing => At<SeaDesk>().Monster(b, thing)),
            StoryIsle: [b.FIELD_STORY(Me.Uid, story, Me.Uid, (short)x, (short)y, Level: (short)Me.Castle.Level),
                .. TaleIsles().Select(isle => b.FIELD_STORY(isle.ID, story, OwnerUID: 0, PosX: (short)isle.X, PosY: (short)isle.Y,
                    Kind: isle.Kind, Level: (short)(TableFieldIsleInfo.Instance.Get(isle.Kind)?.level ?? 1))),
                .. SwirlAt is { } hole ? [HoleInTheSea(b, hole.X, hole.Y)] : Array.Empty<Offset<Fb.FIELD_STORY>>()],
            Work: fleets.Select(fleet => At<FleetsDesk>().AtSea(b, Sight.Of(Me, fleet))),
            ShipSailPaintingInfo: fleets.Select(fleet => FleetsDesk.PaintingsAtSea(b, Sight.Of(Me, fleet)))));
    }

    /// <summary>A ship of a memory is gone; whoever loses against one wakes up.</summary>
    internal void EndFightInTale(SeaThing foe, bool won)
    {
        if (won)
        {
            Me.Tale.Beaten.Add(foe.Cell);
            At<LordDesk>().AddExperience(At<LordDesk>().Learnt(TableMonsterInfo.Instance.Get(foe.Kind)?.MonsterExp ?? 0));
            At<SeaDesk>().SendThing(foe);
            Push(SendTale);
        }
        else
        {
            Me.Tale.IsLost = true;
            Push(BringHome);   // no other fleet fights for what is lost
        }
    }
}
