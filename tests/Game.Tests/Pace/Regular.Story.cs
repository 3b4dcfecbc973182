using GaleHarbour.Server;

namespace GaleHarbour.Tests;

// How he follows the story, which brings him its ships and their captains.
sealed partial class Regular
{
    /// <summary>One part does not follow the other at once, least of all one that was too hard.</summary>
    long _remembersAgain;

    /// <summary>The five best ships, ready to sail.</summary>
    ReportShip[] Strongest => MadeReady(AtAnchor.Take(5));

    /// <summary>Goes on with the part that he is in, with every ship, or into the next one.</summary>
    bool Remembers()
    {
        var (story, step) = (Me.Tale.Id, Me.Tale.Step);
        if (story == 0) return Now >= _remembersAgain && Me.Fleets.Count == 0 && Begins();
        var foe = Ships(story, step).FirstOrDefault(IsLeft);
        var isle = TableStoryTriggerInfo.Instance.Get(story, step)!.StoryClear is { type: (int)CLEAR_TYPE.RECON_SUCCESS } look
            ? TableStoryTriggerInfo.Instance.Get(story, 0)!.StorySpawn.FirstOrDefault(place => place.ID == look.Kind && IsLeft(place))
            : null;
        if (foe == null && isle == null) return Tells(b => b.GS_STORY_STEP_COMPLETE_REQ(story, step));
        if (Me.Fleets.Count > 0) return false;
        if (foe == null)
        {
            Tells(b => b.GS_FIELD_COMMAND_REQ(story, (sbyte)eFIELD_COMMAND_TYPE.RECONNAISSANCE,
                (sbyte)eFIELD_MOVE_GOTO.GOTO_RECONNAISSANCE_RESOURCE, EndX: isle!.X, EndY: isle.Y));
            return Me.Fleets.Count > 0;   // else he lacks the silver for the boat
        }
        return Tells(b => b.GS_FIELD_COMMAND_REQ(story, (sbyte)eFIELD_COMMAND_TYPE.BATTLE_MONSTER,
            ShipIDX: Strongest.Select(ship => ship.Uid), EndX: foe.X, EndY: foe.Y));

        bool IsLeft(StorySpawn thing) => !Me.Tale.Beaten.Contains(Field.GetPosKey(thing.X, thing.Y));
    }

    static IEnumerable<StorySpawn> Ships(int story, int step)
    {
        const int Monsters = 1;
        return TableStoryTriggerInfo.Instance.Get(story, step)?.StorySpawn.Where(thing => thing.Type == Monsters) ?? [];
    }

    bool Begins()
    {
        var next = Enumerable.Range(1, 5)
            .SelectMany(chapter => Enumerable.Range(1, StoryOrder.Parts(chapter)).Select(part => StoryOrder.Id(chapter, part)))
            .FirstOrDefault(part => !Me.TalesDone.Contains(part));
        if (next == 0 || StoryOrder.Before(next, Me.TalesDone, Castle, Me.QuestsDone.Contains) != StoryOrder.Gate.Open) return false;
        _remembersAgain = Now + 900;
        var foes = Enumerable.Range(0, 20).SelectMany(step => Ships(next, step))
            .Select(ship => TableMonsterInfo.Instance.Get(ship.Kind)!);
        if (foes.Any() && BattleForecast.Of(Strongest, foes.MaxBy(foe => foe.MonsterLevel)!) < BattleForecast.Odds.Costly) return false;
        return StoryOrder.Part(next) == StoryOrder.Talked ? Tells(b => b.GS_SHIP_MATE_HIRE_UNIQUE_REQ(StoryID: next))
            : Tells(b => b.CS_GS_SCENE_POSITION_NFY((short)eSCENE_TYPE.SCENE_STORY, next));
    }
}
