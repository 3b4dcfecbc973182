using System.Collections;

namespace GaleHarbour;

/// <summary>
/// What people say before and after each part of the story, in the harbour and in the cave. Who speaks is written as one letter for
/// each line; the lines' keys count up.
/// </summary>
public static class StoryTalks
{
    public enum Place { Harbour, Cave }

    sealed record Talk(int Story, Place Place, string Key, string Speakers, int First = 1);

    static readonly Dictionary<char, StoryPerson> _people = new()
    {
        ['L'] = StoryPerson.Lord, ['M'] = StoryPerson.Marsh, ['R'] = StoryPerson.Rook, ['I'] = StoryPerson.Ilvesa, ['A'] = StoryPerson.Abby,
        ['H'] = StoryPerson.Hollis,
        ['K'] = StoryPerson.Kell, ['G'] = StoryPerson.Grimsald, ['C'] = StoryPerson.Corvane, ['S'] = StoryPerson.Shade,
        ['-'] = StoryPerson.Nobody,
    };

    static readonly Talk[] _before =
    [
        new(1, Place.Harbour, "CH1_INTRO", "MLRLMLMMMLMLMLMLMRL"), new(1, Place.Cave, "CH1_PROLOGUE", "LILILILILIILI"),
        new(2, Place.Harbour, "CH1_EP2_PROLOGUE", "M"), new(3, Place.Harbour, "CH1_EP3_PROLOGUE", "RLM"),
        new(4, Place.Harbour, "CH1_EP4_PROLOGUE", "MLM"),
        new(11, Place.Harbour, "CH2_INTRO", "MLRRLRLRLRRLRRLRRLRM"), new(11, Place.Cave, "CH2_PROLOGUE", "ILILI"),
        new(12, Place.Harbour, "CH2_EP2_PROLOGUE", "RLRL"), new(13, Place.Harbour, "CH2_EP3_PROLOGUE", "RL"),
        new(14, Place.Harbour, "CH2_EP4_PROLOGUE", "MLML"),
        new(21, Place.Harbour, "CH3_INTRO", "MRALARARARALRM"), new(21, Place.Cave, "CH3_PROLOGUE", "ILILI"),
        new(22, Place.Harbour, "CH3_EP2_PROLOGUE", "RLRRLM"), new(23, Place.Harbour, "CH3_EP3_PROLOGUE", "ALALAM"),
        new(24, Place.Harbour, "CH3_EP4_PROLOGUE", "MLML"),
        new(31, Place.Cave, "CH4_EP1_PROLOGUE", "ILI-LI-RLRLRLI-LRLRLRL"), new(32, Place.Cave, "CH4_EP2_PROLOGUE", "ILILI"),
        new(33, Place.Cave, "CH4_EP3_PROLOGUE", "ILIL"),
        new(41, Place.Cave, "CH5_EP1_PROLOGUE", "IRILILILIRI"),
    ];

    static readonly Talk[] _after =
    [
        new(1, Place.Cave, "CH1_EP1_EPILOGUE", "LILI"), new(2, Place.Cave, "CH1_EP2_EPILOGUE", "LI"),
        new(3, Place.Cave, "CH1_EPILOGUE", "ILILI"), new(3, Place.Harbour, "CH1_EPILOGUE", "MLRRLRMR", First: 6),
        new(4, Place.Cave, "CH1_EP4_DIALOGUE", "I"), new(4, Place.Cave, "CH1_EP4_SYSTEM_NOTICE", "-", First: 3),
        new(4, Place.Cave, "CH1_EP4_DIALOGUE", "S", First: 2),
        new(4, Place.Cave, "CH1_EP4_EPILOGUE", "RMSR"), new(4, Place.Cave, "CH1_EP4_SYSTEM_NOTICE", "-"),
        new(4, Place.Cave, "CH1_EP4_EPILOGUE", "SRS", First: 5),
        new(4, Place.Cave, "CH1_EP4_SYSTEM_NOTICE", "-", First: 2),
        new(13, Place.Cave, "CH2_EPILOGUE", "LILI"), new(13, Place.Harbour, "CH2_EPILOGUE", "RLRLRLRHLHLH", First: 5),
        new(14, Place.Cave, "CH2_EP4_SYSTEM_NOTICE", "-"), new(14, Place.Cave, "CH2_EP4_DIALOGUE", "K"),
        new(14, Place.Cave, "CH2_EP4_EPILOGUE", "LMKRLRLRLRLR"),
        new(21, Place.Cave, "CH3_EP1_EPILOGUE", "LI"),
        new(23, Place.Cave, "CH3_EP3_EPILOGUE", "ILILILI"), new(23, Place.Harbour, "CH3_EPILOGUE", "LALALRLRAAL"),
        new(24, Place.Cave, "CH3_EP4_DIALOGUE", "G"), new(24, Place.Cave, "CH3_EP4_EPILOGUE", "LAGRLGAGRL"),
        new(24, Place.Cave, "CH3_EP4_SYSTEM_NOTICE", "-"),
        new(31, Place.Cave, "CH4_EP1_EPILOGUE", "RLIIRILI"), new(31, Place.Harbour, "CH4_EP1_EPILOGUE", "LRLRLR", First: 9),
        new(32, Place.Cave, "CH4_EP2_EPILOGUE", "ILILIRIRRIRIRLILILLLI"),
        new(33, Place.Cave, "CH4_EP3_EPILOGUE", "ILIRILRLIIL"), new(33, Place.Harbour, "CH4_EP3_EPILOGUE", "RLRM", First: 16),
        new(41, Place.Cave, "CH5_EP1_EPILOGUE", "ILII"), new(42, Place.Cave, "CH5_EP2_EPILOGUE", "ILI"),
        new(43, Place.Cave, "CH5_EP3_EPILOGUE", "ILILI"),
        new(43, Place.Harbour, "CH5_EVENT_CONVERSATION", "LR", First: 12), new(43, Place.Harbour, "CH5_OBTAIN_EVENT", "RMLCRCR"),
    ];

    /// <summary>What is said on the quay until the ship comes in that a part has brought home.</summary>
    static readonly Talk[] _awaiting =
    [
        new(33, Place.Harbour, "CH4_EP3_EPILOGUE", "MLRM", First: 12), new(43, Place.Harbour, "CH5_EVENT_CONVERSATION", "RLMRLRLRMRM"),
    ];

    static IEnumerable<StoryScriptInfo> Lines(Talk talk) =>
        talk.Speakers.Select((who, i) => new StoryScriptInfo(_people[who], $"STORYMODE_{talk.Key}_{talk.First + i:D2}"));

    static StoryScriptInfo[] Lines(Talk[] talks, int story, Place? place) =>
        [.. talks.Where(talk => talk.Story == story && (place == null || talk.Place == place)).SelectMany(Lines)];

    // ---- before a part: once, wherever the player hears it

    static int Mark(int story, Place place, bool after = false) => StoryOrder.Mark(story, after, inCave: place == Place.Cave);

    static bool IsHeard(int story, Place place) => TutorialManager.Instance.HasClearTutorial(Mark(story, place));

    /// <summary>People tell what there is to tell about a part, then it goes on.</summary>
    /// <param name="place">Without one they tell the rest, wherever that is.</param>
    public static void HearBefore(int story, Place? place, Action then)
    {
        // Where nothing is said, the mark stays free for the talk of those who wait for the ship
        Place[] unheard = [.. new[] { Place.Harbour, Place.Cave }.Where(there =>
            (place == null || place == there) && !IsHeard(story, there) && Lines(_before, story, there).Length > 0)];
        StoryScriptInfo[] lines = [.. unheard.SelectMany(there => Lines(_before, story, there))];
        if (lines.Length == 0)
        {
            then();
            return;
        }
        StoryDialogBoxDlg.Say(lines, () =>
        {
            foreach (var there in unheard) TutorialManager.Instance.Remember(Mark(story, there));
            then();
        });
    }

    /// <summary>The next part that the player may sail into; 0 when all is done, or the castle is too small.</summary>
    public static int Next =>
        Enumerable.Range(1, 5).SelectMany(StoryEpisode.Of).FirstOrDefault(part => part is { IsDone: false, Obstacle: "" })?.Id ?? 0;

    // ---- after it

    static bool IsToHear(int story, Place place) => TutorialManager.Instance.IsOpen(Mark(story, place, after: true));

    static IEnumerable<int> Parts => TableStoryInfo.Instance.GetEnum().Keys.Order();

    /// <summary>The part that Ilvesa has still to hear of; 0 for none.</summary>
    public static int News => Parts.FirstOrDefault(story => IsToHear(story, Place.Cave));

    /// <summary>Somebody has still to say how a part ended.</summary>
    public static bool HasMore => Parts.Any(story => IsToHear(story, Place.Cave) || IsToHear(story, Place.Harbour));

    /// <summary>In the cave at once, in the harbour as soon as the player comes there.</summary>
    public static void HearAfter(int story, Action? then = null) => StoryDialogBoxDlg.Say(Lines(_after, story, Place.Cave), () =>
    {
        Heard(story, Place.Cave);
        if (IsToHear(story, Place.Harbour)) EventDirectionQueueManager.Instance.Add(new Later(story));
        then?.Invoke();
    });

    /// <summary>Whoever left the game before he had heard how it ended hears it when he comes back.</summary>
    public static void TellRest()
    {
        foreach (var story in Parts.Where(story => IsToHear(story, Place.Cave) || IsToHear(story, Place.Harbour)))
            EventDirectionQueueManager.Instance.Add(new Later(story));
    }

    /// <summary>Who waits for a ship on the quay talks before she is seen.</summary>
    public static IEnumerator Await(int ship)
    {
        const int BeforeTheQuay = 1;   // the berth in the middle
        var story = Parts.FirstOrDefault(story => TableStoryInfo.Instance.Get(story)!.UniqueShipKind == ship);
        var lines = Lines(_awaiting, story, Place.Harbour);
        if (lines.Length == 0 || !IsToHear(story, Place.Harbour)) yield break;
        var heard = false;
        StoryDialogBoxDlg.Say(lines, () => heard = true);
        if (TerritoryController.Instance?.GetShipPositionDummy(BeforeTheQuay) is { } water)
            GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, water.Node.Pos);
        while (!heard) yield return null;
        TutorialManager.Instance.Remember(Mark(story, Place.Harbour));
    }

    /// <summary>With what nobody has said yet because the player had left before the ship came.</summary>
    static IEnumerable<StoryScriptInfo> Rest(int story, Place place) =>
        [.. IsHeard(story, place) ? [] : Lines(_awaiting, story, place), .. Lines(_after, story, place)];

    static void Heard(int story, Place place)
    {
        if (IsToHear(story, place)) TutorialManager.Instance.Remember(Mark(story, place, after: true));
    }

    sealed class Later(int story) : EventDirection
    {
        public override bool StandsAlone => false;
        public override bool CanStart => base.CanStart && InPort && UIFormManager.Instance.IsStandBy();

        public override IEnumerator Play()
        {
            Place[] open = [.. new[] { Place.Cave, Place.Harbour }.Where(place => IsToHear(story, place))];
            StoryScriptInfo[] lines = [.. open.SelectMany(place => Rest(story, place))];
            var heard = lines.Length == 0;
            if (!heard) StoryDialogBoxDlg.Say(lines, () => heard = true);
            for (var seen = false; !heard; seen = seen || LookAtTheShip()) yield return null;
            foreach (var place in open) Heard(story, place);
        }

        /// <summary>They speak of the ship that came with this part; false until the port has her.</summary>
        bool LookAtTheShip()
        {
            if (TableStoryInfo.Instance.Get(story) is not { UniqueShipKind: > 0 and var kind }
                || TerritoryController.Instance?.GetUniqueShipControllerByKind(kind) is not { } ship) return false;
            GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, ship.Node.Pos);
            return true;
        }
    }
}
