namespace GaleHarbour.Server;

/// <summary>For those who run the game: what moves an outpost, in the numbers by which it acts.</summary>
sealed class OutpostsDesk : Desk
{
    /// <summary>Where each number stands; resources follow each other.</summary>
    const int Peace = 0, Anger = 1, Fear = 2, Gathers = 4, AttacksAnybody = 11, AttacksFoe = 12, EachHisFoe = 17, CallsHome = 18;

    void GS_AIINFO_REQ(Fb.GS_AIINFO_REQ request)
    {
        if (!Server.ObeysChat || Server.Sea.At(request.CellX, request.CellY) is not { IsOutpost: true } post)
        {
            Deny(R_FAIL_COMMON_WRONG_REQ);
            return;
        }
        long[][] all =
            [.. SeaLife.All.Where(other => other.IsOutpost && Neighbours.IsPirate(other) == Neighbours.IsPirate(post)).Select(Mood)];
        var house = new long[CallsHome];
        foreach (var at in (int[])[Peace, Anger, Fear]) house[at] = all.Sum(mood => mood[at]);
        house[EachHisFoe] = all.Count(mood => mood[Anger] > 0);
        Send(b => b.GS_AIINFO_ACK(Weigh(post), house));
    }

    /// <summary>
    /// Anger is how often players have attacked it since it came for them last, fear the minutes until its fires are out.
    /// </summary>
    long[] Mood(SeaThing post)
    {
        var anger = Server.State.Players.Sum(player => player.Grudges.GetValueOrDefault(post.Id));
        var fear = (Server.Sea.BackIn(post) + 59) / 60;
        return [anger + fear == 0 ? 1 : 0, anger, fear];
    }

    /// <summary>How many places it would sail to, and how many players it may attack next.</summary>
    long[] Weigh(SeaThing post)
    {
        var values = new long[CallsHome + 1];
        Mood(post).CopyTo(values, 0);
        foreach (var spot in Server.Marches.Tempting().Where(spot => Server.Marches.Nearest(spot) == post))
            if (TableFieldResourceInfo.Instance.Get(spot.Kind)?.resourceType
                is >= (int)eRESOURCE_TYPE.eBREAD and <= (int)eRESOURCE_TYPE.eSILVERMINE and var what)
                values[Gathers + what - 1]++;
        foreach (var player in Server.Sessions.Select(session => session.Player).OfType<Player>())
            if (Server.SessionOf(player) is var session && session.At<ThreatsDesk>().Beatable() is > 0 and var strength
                && session.At<ThreatsDesk>().Foes(strength).Contains(post))
                values[player.Grudges.ContainsKey(post.Id) ? AttacksFoe : AttacksAnybody]++;
        return values;
    }
}
