namespace GaleHarbour.Server;

/// <summary>
/// What the contest is like in the sea of death: grades, the pennant that lets one in, and the rankings of all its servers.
/// </summary>
sealed partial class ContestDesk : Desk
{
    /// <summary>
    /// The phase in the numbers of the form that the season has: in the sea of death some have one more, for their beginning.
    /// </summary>
    static int ContestState => (int)Contest.Phase is var phase && !Contest.IsGraded ? phase
        : phase <= (int)eBATTLEROYAL_SERVER_STATE.STATE_IN_PROGRESS ? phase * 2 : phase + 3;

    void TellSeason(bool isNews)
    {
        if (!Contest.IsGraded)
        {
            Send(b => b.GS_BATTLEROYAL_SEASON_NFY(ContestSeason(b)));
            return;
        }
        if (isNews && Contest.Phase <= eBATTLEROYAL_SERVER_STATE.STATE_IN_PROGRESS) Tell(ContestState - 1);
        Tell(ContestState);
        void Tell(int state) => Send(b => b.GS_SEAOFDEATH_SEASON_NFY(SeaOfDeathSeason(b, state)));
    }

    Offset<Fb.SEAOFDEATH_SEASON_INFO> SeaOfDeathSeason(FlatBufferBuilder b, int state) => b.SEAOFDEATH_SEASON_INFO(
        Contest.NumberOf(Contest.Season.Number), Contest.ServerOf(Contest.GradeOf(AtHome)), Contest.NextStart, Contest.Season.End, state);

    /// <summary>Whoever has no pennant gets one by letter, once in a season.</summary>
    void InviteToSeaOfDeath()
    {
        var pennant = TableConstData.Instance.CONST_SEAOFDEATH_TICKET_ITEM_KIND;
        if (Contest.RunOf(Me).IsInvited) return;
        Me.Contest.IsInvited = true;
        if (Me.Items.GetValueOrDefault(pennant) == 0)
            At<MailDesk>().Give("SYSTEM_MAIL_SEA_OF_DEATH_TITLE", "SYSTEM_MAIL_SEA_OF_DEATH_TEXT", 0, [(pennant, 1)]);
    }

    void TellOfCargo(long gold)
    {
        if (Server.IsAbroad) Send(b => b.GS_SEAOFDEATH_SEND_GOLD_ACK(gold));
        else Send(b => b.GS_SEAOFDEATH_RECEV_GOLD_ACK(gold));
    }

    void TellGrade() => Send(b => b.GS_SEAOFDEATH_GRADE_ACK(Contest.ServerOf(Contest.GradeOf(AtHome)), Contest.GradeOf(AtHome)));

    void GS_SEAOFDEATH_GRADE_REQ(Fb.GS_SEAOFDEATH_GRADE_REQ request) => TellGrade();

    void GS_SEAOFDEATH_MAIN_INFO_REQ(Fb.GS_SEAOFDEATH_MAIN_INFO_REQ request)
    {
        var none = new ContestResult(0, 0, 0);
        var (last, before) = (AtHome.Contest.Results.ElementAtOrDefault(0) ?? none, AtHome.Contest.Results.ElementAtOrDefault(1) ?? none);
        Send(b => b.GS_SEAOFDEATH_MAIN_INFO_ACK(SeaOfDeathSeason(b, ContestState), Contest.NumberOf(last.Season),
            PrevSeason: Contest.NumberOf(before.Season), MyServerID: Contest.ServerOf(last.Grade),
            PrevServerID: Contest.ServerOf(before.Grade), MyRank: last.Rank, PrevRank: before.Rank, MyGrade: Contest.GradeOf(AtHome)));
    }

    void GS_SEAOFDEATH_RANKINFO_GET_REQ(Fb.GS_SEAOFDEATH_RANKINFO_GET_REQ request)
    {
        var (season, kind, dialog) = (Contest.Season.Number, request.RankKind, request.UIType);
        Send(b =>
        {
            Offset<Fb.SEAOFDEATH_RANKERINFO> Of(Champion one) => b.SEAOFDEATH_RANKERINFO(Contest.NumberOf(one.Season),
                Contest.ServerOf(one.Grade), UserID: one.Lord, UserServerID: one.Sea, Name: one.Name, FaceImage: one.Face, FlagID: one.Sea,
                Point: one.Points, VipLevel: PatronLevelOf(one.Lord));
            return b.GS_SEAOFDEATH_RANKINFO_GET_ACK(Judge(R_OK), Contest.RankOf(AtHome),
                CurRankInfo: Contest.Grades.SelectMany(grade => Contest.RankingOf(grade).Take(ShownRankers)
                    .Select(one => Contest.Crown(season, grade, one))).Select(Of),
                PrevRankInfo: Contest.Grades.SelectMany(grade => Contest.LastRankingOf(grade).Take(ShownRankers)).Select(Of),
                HallOfFames: Contest.Grades.SelectMany(Contest.ChampionsOf).Select(Of), RankKind: kind, UIType: dialog);
        });
    }

    void GS_SEAOFDEATH_MY_RANKINFO_GET_REQ(Fb.GS_SEAOFDEATH_MY_RANKINFO_GET_REQ request)
    {
        var (kind, dialog) = (request.RankKind, request.UIType);
        Send(b => b.GS_SEAOFDEATH_MY_RANKINFO_GET_ACK(Judge(R_OK), AtHome.Contest.Rank, kind, dialog, BestOfContest(b)));
    }

    void GS_SEAOFDEATH_CONTINUE_REQ(Fb.GS_SEAOFDEATH_CONTINUE_REQ request)
    {
        if (BuyBack() is > 0 and var price) Send(b => b.GS_SEAOFDEATH_CONTINUE_ACK(Gold: price, SEAOFDEATHPoint: AtHome.Contest.Points));
    }
}
