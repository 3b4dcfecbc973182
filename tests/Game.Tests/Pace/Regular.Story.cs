using GaleHarbour.Server;

namespace GaleHarbour.Tests;

// How he follows the story, which brings him its ships and their captains.
sealed partial class Regular
{
    /// <summary>One part does not follow the other at once, least of all one that was too hard.</summary>
    long _remembersAgain;

    /// <summary>The five best ships, ready to sail.</summary>
    ReportShip[] Strongest =>
        MadeReady(Me.Ships.Where(IsHome).OrderByDescending(ship => ship.Row!.shipTier).ThenByDescending(ship => ship.Level).Take(5));

    /// <summary>Goes on with the part that he is in, with every ship, or into the next one.</summary>
    bool Remembers()
    {
        var (story, step) = (Me.Tale.Id, Me.Tale.Step);
        if (story == 0) return Now >= _remembersAgain && Me.Fleets.Count == 0 && Begins();
        var foe = TableStoryTriggerInfo.Instance.Get(story,
            step)!.StorySpawn.FirstOrDefault(ship => !Me.Tale.Beaten.Contains(Field.GetPosKey(ship.X, ship.Y)));
        if (foe == null) return Tells(b => b.GS_STORY_STEP_COMPLETE_REQ(story, step));
        if (Me.Fleets.Count > 0) return false;
        return Tells(b => b.GS_FIELD_COMMAND_REQ(story, (sbyte)eFIELD_COMMAND_TYPE.BATTLE_MONSTER,
            ShipIDX: Strongest.Select(ship => ship.Uid), EndX: foe.X, EndY: foe.Y));
    }

    bool Begins()
    {
        var next = Enumerable.Range(1, 5)
            .SelectMany(chapter => Enumerable.Range(1, StoryOrder.Parts(chapter)).Select(part => StoryOrder.Id(chapter, part)))
            .FirstOrDefault(part => !Me.TalesDone.Contains(part));
        if (next == 0 || StoryOrder.Before(next, Me.TalesDone, Castle, Me.QuestsDone.Contains) != StoryOrder.Gate.Open) return false;
        _remembersAgain = Now + 900;
        var foes = Enumerable.Range(0, 20).SelectMany(step => TableStoryTriggerInfo.Instance.Get(next, step)?.StorySpawn ?? [])
            .Select(ship => TableMonsterInfo.Instance.Get(ship.Kind)!);
        if (foes.Any() && BattleForecast.Of(Strongest, foes.MaxBy(foe => foe.MonsterLevel)!) < BattleForecast.Odds.Costly) return false;
        return StoryOrder.Part(next) == StoryOrder.Talked ? Tells(b => b.GS_SHIP_MATE_HIRE_UNIQUE_REQ(StoryID: next))
            : Tells(b => b.CS_GS_SCENE_POSITION_NFY((short)eSCENE_TYPE.SCENE_STORY, next));
    }
}
