namespace GaleHarbour.SampleData;

partial class Harbour
{
    /// <summary>The files with several sections: leagues, the guilds' battleground and the price of further docks.</summary>
    void Leagues(string folder)
    {
        string[] leagues = ["Driftwood", "Copper", "Iron", "Silver", "Gold", "Pearl"];
        int[] points = [0, 100, 300, 600, 1000, 1500];
        var league = leagues.Select((name, i) =>
            $"{i + 1}\t{points[i]}\t{_texts.Add($"{name} League", "", $"LEAGUE_{i + 1}_NAME")}\t{i * 10}\tAtlas_Item\ttrophy_{i + 1}");
        var ranks = Ranks.Select((rank, i) => $"{i + 1}\t{rank.Best}\t{rank.Worst}\t{Prize(i)}");
        Write("common_pvp_reward_info",
            ("POINT", league), ("Table", ranks),
            ("CONST", ["FREE_FIGHT_COUNT\t5", "COUNT_CHARGE_FIRST_GOLD\t20", "REFRESH_TIME\t3600", "REFRESH_GOLD\t10",
                "THE_REST_RANK\t100", "LIST_POINT_INTERVAL\t100"]));
        // What flags bring the lord and his alliance, by how many he takes at once.
        (int Best, int Worst, string Prize)[] war =
        [
            (1, 1, DataText.List((1901, 1), (Gold, 300))), (2, 3, DataText.List((1900, 1), (Gold, 150))),
            (4, 100, DataText.List((1900, 1), (Gold, 50))),
        ];
        Write("common/common_guild_pvp_reward_info",
            ("POINT", ["1\t10\t20", "2\t20\t40", "3\t30\t60"]),
            ("Table", war.Select((place, i) => $"{i + 1}\t{place.Best}\t{place.Worst}\t{place.Prize}")),
            ("CONST",
            [
                "SUB_END_REGISTER_DECK_TIME\t82800", "SUB_WAIT_MATCH_TIME\t20", "SUB_END_MATCH_TIME\t3000", "SUB_END_REMAINING_TIME\t600",
                "GUILD_BATTLEGROUND_FREE_TICKET_COUNT\t2", "GUILD_BATTLEGROUND_JOIN_MIN_MEMBER\t5",
                "GUILD_BATTLEGROUND_ENTER_CASTLE_LEVEL\t10", "RANK_LIST_MAX_SIZE\t100",
            ]));
        Write("common/common_ship_batch_info", ("Table", Enumerable.Range(1, 12).Select(dock => $"{dock}\t{dock}\t{dock * 5}")));

        void Write(string name, params (string Title, IEnumerable<string> Rows)[] sections) =>
            DataText.Write($"{folder}/ndt/{name}.txt",
                string.Join("\r\n",
                    sections.Select(section => $"[{section.Title}]\r\n{string.Concat(section.Rows.Select(row => $"{row}\t.\r\n"))}")));
    }
}
