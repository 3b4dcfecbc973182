using System.Runtime.CompilerServices;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    /// <summary>
    /// Whom one meets in the memories, a chapter each, and the castle that opens it. Whoever brings a ship from there beats them, at a
    /// price; whoever leaves her at home mostly does not. In the first chapter nobody has one yet.
    /// </summary>
    static readonly (int Castle, int Strength, string Name, string About)[] _shades =
    [
        (6, 8, "Night Watch", "They are looking for somebody else. Nobody has told them that it is over."),
        (15, 21, "Debtor", "Still in his best coat, in case Kell comes by."),
        (18, 23, "False Light", "A boat, a lamp, and a bad conscience."),
        (21, 25, "One of the Nine", "The Empire's finest. They were told that it would take an hour."),
        (24, 29, "Echo", "It does what you did. It does it better."),
    ];

    /// <summary>Who speaks at sea: the key of the name and the face.</summary>
    static readonly Dictionary<string, (string Key, string Face)> _speakers = new()
    {
        ["Wick"] = ("WICK", "Npc/Npc_Story_Wick"), ["Ilvesa"] = ("ILVESA", "Npc/Npc_Story_Ilvesa"),
        ["Rook"] = ("ROOKVANNOR", "Npc/Npc_Story_RookVannor_Ch5"),
        ["Abby"] = ("CINDERHOOKABBY", "Npc/Npc_Story_CinderhookAbel"), ["Lieutenant"] = ("LIEUTENANT", "Npc/Npc_Story_Lieutenant"),
    };

    /// <summary>The first of the ships that are met in memories; and where the player's harbour lies there.</summary>
    const int ShadeModels = 21, StoryHome = 47;
    /// <summary>The first of the isles that stand in memories.</summary>
    const int _storyIsle = 100;
    /// <summary>A day for each part: nobody is hurried, and nobody leaves a memory open for good.</summary>
    const int StoryMinutes = 48 * 60;   // who plays once a day finds it as he left it

    void Stories([CallerFilePath] string here = "")
    {
        for (var i = 0; i < _unique.Length; i++)
        {
            var (ship, name, about) = _unique[i];
            Of<TableStoryMenuInfo>().Add(new { rewardShipKind = ship, rewardShipChapter = i + 1, startCastleLevel = _shades[i].Castle,
                descriptionStrKey = about, type = new[] { 1, 2, 3, 3 },
                value1 = new[] { KIND_BUILD_CASTLE, 0, i * 10 + 1, i * 10 + 3 },
                value2 = new[] { _shades[i].Castle + 2, 4 + i * 2, 0, 0 } });
            Shade(MIN_STORY_MONSTER_KIND + i, _shades[i].Name, _shades[i].About, _shades[i].Strength, ShadeModels + i);
        }
        Script script = new(0, "");
        foreach (var line in File.ReadLines(Path.Combine(Path.GetDirectoryName(here)!, "stories.txt"))
            .Where(line => line.Length > 0 && line[0] != '#'))
            if (line.StartsWith("== "))
            {
                Tell(script);
                var words = line.Split(' ', 3);
                script = new(int.Parse(words[1]), words[2]);
            }
            else script.Read(line);
        Tell(script);
    }

    void Shade(int kind, string name, string about, int level, int model)
    {
        Of<TableMonsterInfo>().Add(new
        {
            MonsterKind = kind, MonsterName = new Say(name, $"MONSTER_KIND_{kind}_NAME"), MonsterType = 1, MonsterLevel = level,
            MonsterExp = 20 * level,
            MonsterRecyclerKind = model, MonsterPortrait = model, ShipPortrait = Math.Min(12, level), MonsterInstruction = about,
        });
        Of<TableMonsterFleetInfo>().AddCells([kind, level, .. FleetOf(level), "", ""]);
    }

    /// <summary>A part of the story as it is written down; its steps are talks, fights and waits.</summary>
    sealed class Script(int id, string title)
    {
        public sealed record Step(List<(string Who, string Says)> Talk, int Ships = 0, int Seconds = 0, string Task = "")
        {
            /// <summary>The number of the isle that is to be seen, a place for the camera, and one where the sea opens or closes.</summary>
            public int Isle;
            public (int Right, int Up)? Near, Hole;
            public bool IsOver;
        }

        public readonly int Id = id;
        public readonly string Title = title;
        public string About = "", Gives = "";
        public int Castle;
        public readonly List<Step> Steps = [];
        /// <summary>What can be seen there, from the player's harbour.</summary>
        public readonly List<(string Name, int Right, int Up)> Isles = [];

        /// <summary>What is said goes on until something is to be done.</summary>
        Step Talk()
        {
            if (Steps.LastOrDefault() is not { Task: "" }) Steps.Add(new([]));
            return Steps[^1];
        }

        static (int, int) Place(string text) => (int.Parse(text.Split(' ')[0]), int.Parse(text.Split(' ')[1]));

        public void Read(string line)
        {
            var rest = line[1..].Trim();
            var number = rest.Split(' ', 2);
            switch (line[0])
            {
                case '-': About = rest; break;
                case '!': (Castle, Gives) = (int.Parse(number[0]), number.ElementAtOrDefault(1) ?? ""); break;
                case '>': Steps.Add(new([], Ships: int.Parse(number[0]), Task: number[1])); break;
                case '~': Steps.Add(new([], Seconds: int.Parse(number[0]), Task: number[1])); break;
                case '+':
                    var isle = rest.Split(' ', 3);
                    Isles.Add((isle[2], int.Parse(isle[0]), int.Parse(isle[1])));
                    break;
                case '?': Steps.Add(new([], Task: number[1]) { Isle = int.Parse(number[0]) }); break;
                case '@': Talk().Near = Place(rest); break;
                case '%' when rest == "": Talk().IsOver = true; break;
                case '%': Talk().Hole = Place(rest); break;
                default:
                    Talk().Talk.Add(line[0] == '*' ? ("", rest) : (line[..line.IndexOf(": ")], line[(line.IndexOf(": ") + 2)..]));
                    break;
            }
        }
    }

    void Tell(Script part)
    {
        if (part.Id == 0) return;
        var (chapter, number) = (part.Id / 10, part.Id % 10);
        List<(int, int)> gives = number == 4 ? [] : [(1102, number), (2003, number)];
        if (part.Gives != "") gives.Insert(0, (_items.First(item => item.Value.Name == part.Gives).Key, 1));
        var tasks = part.Steps.Where(step => step.Task != "").Select(step => step.Task).ToArray();
        Of<TableStoryInfo>().Add(new
        {
            Kind = part.Id, Subject = part.Title, MapFile = $"story_{chapter + 1}", UnlockCastleLevel = part.Castle,
            HomeX = DataText.List((StoryHome, StoryHome)),
            DuringMinute = StoryMinutes, Camera = $"({StoryHome}:{StoryHome}:30:30)",
            UniqueShipKind = number == 3 ? _unique[chapter].Kind : 0,
            ItemRewards = gives.Select(item => DataText.List(item)), Contents = part.About, Description = part.About,
            Mission01 = tasks.ElementAtOrDefault(0) ?? "", Mission02 = tasks.ElementAtOrDefault(1) ?? "",
            Mission03 = tasks.ElementAtOrDefault(2) ?? "", IconName = "book",
        });

        // Quests of the story have the numbers by which the lessons before each part know them.
        var quest = number == 4 ? 2016 + chapter : chapter < 3 ? 2000 + chapter * 3 + number - 1 : chapter == 3 ? 2008 + 2 * number
            : 2019 + number;
        Quest(quest, part.Castle, 0, eEVENTCONDITION_TYPE.STORYMODE_CLEAR, part.Id, 1, part.Title,
            $"Finish '{part.Title}': Rook Vannor knows the way.",
            part.Id <= 4 ? _storyPlace + part.Id - 1 : 1000 + part.Id);

        const int FirstIsle = 1051, SmallTown = 3;
        List<string> isles = [];
        foreach (var (i, (name, right, up)) in part.Isles.Index())
        {
            var kind = _storyIsle + part.Id * 2 + i;
            Of<TableFieldIsleInfo>().AddCells([kind, new Say(name), SmallTown, 1, .. Enumerable.Repeat("", 12)]);
            isles.Add($"({FirstIsle + i}:0:{kind}:{StoryHome + right}:{StoryHome + up}:0)");
        }

        var (speeches, foes) = (0, 0);
        for (var i = 0; i < part.Steps.Count; i++)
        {
            var step = part.Steps[i];
            var dialog = step.Talk.Select(line => Speech(line.Who,
                _texts.Add(line.Says, $"STORYMODE_CH{chapter + 1}_EP{number}_SEA_{++speeches:D2}", "")));
            string[] ships = [.. Enumerable.Range(0, step.Ships).Select(ship => Foe(chapter, i, ship, step.Ships, foes++))];
            Of<TableStoryTriggerInfo>().Add(new
            {
                Kind = part.Id, Step = i,
                spawns = string.Join(';', [.. i == 0 ? isles : [], .. ships]),
                command = step.Hole is { } hole ? $"({(int)COMMAND_TYPE.SHOW_SWIRL}:0:{StoryHome + hole.Right}:{StoryHome + hole.Up})"
                    : step.IsOver ? $"({(int)COMMAND_TYPE.HIDE_SWIRL}:0:0:0)" : "",
                action = step.Near is { } near
                    ? $"({(int)COMMAND_TYPE.FIELD_FOCUS_ZOOM_IN}:0:{StoryHome + near.Right}:{StoryHome + near.Up})"
                    : step.Isle > 0 ? $"({(int)COMMAND_TYPE.ISLE_FOCUS}:{FirstIsle + step.Isle - 1}:0:0)"
                    : part.Id == 1 && foes == step.Ships && step.Ships > 0   // the first fight of all
                        ? $"({(int)COMMAND_TYPE.ASSAULT_FINGER_2_2}:0:{string.Join(':', ships[0].Split(':')[3..5])})" : "",
                menus = step.Isle > 0 ? $"({FirstIsle + step.Isle - 1}:1)" : "",
                clear = step.Isle > 0 ? $"({(int)CLEAR_TYPE.RECON_SUCCESS}:{FirstIsle + step.Isle - 1}:1)"
                    : step.Ships > 0 ? $"({(int)CLEAR_TYPE.MONSTER_KILL}:0:{step.Ships})"
                    : step.Seconds > 0 ? $"({(int)CLEAR_TYPE.DELAYTIME}:{step.Seconds}:1)"
                    : $"({(int)CLEAR_TYPE.AUTO}:0:1)",
                dialog = string.Join(';', dialog), InitNotice = step.Task, HomeX = DataText.List((StoryHome, StoryHome)),
            });
        }
    }

    static string Speech(string who, string key) => who switch
    {
        "" => $"(0:_:1:_:1:2:{key}:0)",
        "Lord" => $"(0:0:2:0:0:1:{key}:0)",
        _ => $"(0:STORYMODE_NPC_NAME_{_speakers[who].Key}:2:{_speakers[who].Face}:0:3:{key}:0)",
    };

    /// <summary>Ships stand in an arc before the player's harbour, each fight on another side of it.</summary>
    static string Foe(int chapter, int step, int ship, int ships, int number)
    {
        var angle = 0.9 + step * 0.75 + (ship - (ships - 1) / 2.0) * 0.42;
        var far = 6 + ship % 2 * 1.5;
        return $"({1001 + number}:1:{MIN_STORY_MONSTER_KIND + chapter}:{StoryHome + 1 + Math.Round(far * Math.Cos(angle))}:{StoryHome + 1 + Math.Round(far * Math.Sin(angle))}:2)";
    }
}
