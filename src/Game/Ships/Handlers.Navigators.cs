namespace GaleHarbour;

// Navigators: visits, presents, and the ships they serve on.
public sealed partial class NrReceiveGame
{
    /// <summary>The skill that grew first, with its old and its new level.</summary>
    readonly record struct Growth(long Skill, int Before, int Now);

    static ShipMate? Mate(long id) => User.Instance.Navigators.GetShipMateByUID(id);

    /// <summary>Takes up what has become of a navigator.</summary>
    static (long Exp, bool Rose, Growth Skill) Take(ShipMate mate, Fb.SHIP_MATE_INFO info)
    {
        var (exp, level, skills) = (mate.exp, mate.level, TableShipMateInfo.Instance.Get(mate.mateKind)?.mateSkillUID ?? []);
        var before = skills.ToDictionary(skill => skill, mate.GetSkillLevel);
        User.Instance.Navigators.SetShipMate(info);
        var grown = skills.Find(skill => mate.GetSkillLevel(skill) > before[skill]);
        return (mate.exp - exp, mate.level > level, grown == 0 ? default : new(grown, before[grown], mate.GetSkillLevel(grown)));
    }

    static void TellGain(long exp)
    {
        if (exp > 0) PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("SYSTEM_MATE_EXPUP"), exp));
    }

    static void NavigatorsChanged()
    {
        TerritoryUnit_ShipMate.UpdateShipMate();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
    }

    void GS_SHIP_MATE_GIFT_SET_ACK(Fb.GS_SHIP_MATE_GIFT_SET_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.MateInfo is not { } info || Mate(info.MateID) is not { } mate) return;
        TellGain(Take(mate, info).Exp);
        SetItems(ItemTrace.NavigatorGift, ack.UseItemCur);
        NavigatorsChanged();
    }

    /// <summary>A present has brought a navigator to a new level.</summary>
    void GS_SHIP_MATE_HIRE_SET_ACK(Fb.GS_SHIP_MATE_HIRE_SET_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.MateInfo is not { } info || Mate(info.MateID) is not { } mate) return;
        var (exp, rose, skill) = Take(mate, info);
        TellGain(exp);
        SetItems(ItemTrace.NavigatorHired, ack.UseItemCur);
        User.Instance.assets.Set(eAsset.Gold, ack.Gold);
        if (rose) PublicUIMethod.ShowMateLevelupPopup(mate.mateID, skill.Skill, skill.Before, skill.Now);
        NavigatorsChanged();
    }

    void GS_SHIP_MATE_BATCH_SET_ACK(Fb.GS_SHIP_MATE_BATCH_SET_ACK ack)
    {
        if (Refused(ack, ack.Result) || Mate(ack.BatchMateID) is not { } mate
            || User.Instance.Ships.GetShipFromShipID(ack.BatchShipID) is not { } ship) return;
        User.Instance.Ships.GetShipFromShipID(ack.ClearShipID)?.ClearShipMate();
        Mate(ack.ClearMateID)?.ClearBatchShip();
        mate.SetBatchShip(ack.BatchShipID, ack.BatchTime);
        ship.SetBatchMate(mate);
        NavigatorsChanged();
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MATE_BATCH_SUCCESS"), ship.GetShipName_n_Kind(" "),
            PublicUIMethod.GetShipMateName(mate.mateKind)));
    }

    void GS_SHIP_MATE_BATCH_CLEAR_ACK(Fb.GS_SHIP_MATE_BATCH_CLEAR_ACK ack)
    {
        if (Refused(ack, ack.Result) || Mate(ack.ClearMateID) is not { } mate
            || User.Instance.Ships.GetShipFromShipID(ack.ClearShipID) is not { } ship) return;
        ship.ClearShipMate();
        mate.ClearBatchShip();
        NavigatorsChanged();
    }

    void GS_SHIP_MATE_GREETING_SET_ACK(Fb.GS_SHIP_MATE_GREETING_SET_ACK ack)
    {
        if (ack.MateInfo is not { } info || Mate(ack.MateID) is not { } mate) return;
        var isNew = !mate.IsGreeting() && info.GreetingFlag != 0;
        User.Instance.Navigators.SetGreetingMate(ack.MateID, info.GreetingFlag, info.GreetingTime);
        if (isNew) NewMateList.Add(mate.mateKind);
    }

    /// <summary>Somebody has come, or come back.</summary>
    void GS_SHIP_MATE_INVITE_ITEM_USE_NFY(Fb.GS_SHIP_MATE_INVITE_ITEM_USE_NFY nfy)
    {
        if (nfy.MateInfo is not { } info || User.Instance.Navigators.GetShipMateByKind(info.Kind) is not { } mate) return;
        var paid = nfy is { UseItemKind: > 0, UseItemCount: > 0 };
        if (paid) Bag.AddItemNum(ItemTrace.InvitationUsed, nfy.UseItemKind, -nfy.UseItemCount);
        foreach (var gift in nfy.GetItem)
            if (gift.ItemKind > 0) Bag.AddItemNum(ItemTrace.GuestsGift, gift.ItemKind, gift.ItemNum);

        var (exp, rose, skill) = Take(mate, info);
        if (info.LastAppearType == (int)eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NORMAL)
            User.Instance.Navigators.LastMateHireTime = info.LastAppearTime;
        if (info.ShipID != 0) User.Instance.Ships.GetShipFromShipID(info.ShipID)?.SetBatchMate(mate);
        NavigatorsChanged();

        if (RookShadowDlg.Knows(mate.mateKind))
        {
            EventDirectionQueueManager.Instance.Add(new RookShadowDirection(mate.mateKind));
            return;
        }
        var isNew = nfy.IsReturnVisit == 0;
        if (isNew && info.LastAppearType == (int)eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_ITEM && User.Instance.Navigators.VaildShipMateAnimation)
            GameMain.Instance.PlayShipMateINAnimation(true, 1);
        if (isNew && mate.IsGreeting()) NewMateList.Add(mate.mateKind);
        string? thanks = nfy.GetItem.Count > 0 && nfy.GetItem[0] is { } first
            ? string.Format(Text("UI_MATE_INTERVIEW_MAXLV_GIFT"), Name(first.ItemKind), first.ItemNum) : null;
        MainItemDlg.Leave();
        UIFormManager.Instance.GetUIForm<NavigatorTalk2Dlg>()?.Reveal(new(mate, isNew, exp, rose, thanks)
        {
            LevelUp = () => PublicUIMethod.ShowMateLevelupPopup(mate.mateID, skill.Skill, skill.Before, skill.Now),
        });
    }

    void GS_GM_SHIP_MATE_DELETE_NFY(Fb.GS_GM_SHIP_MATE_DELETE_NFY nfy)
    {
        if (nfy.Result != 0) return;
        foreach (var id in nfy.MateID)
        {
            if (id < 1 || Mate(id) is not { } mate) continue;
            User.Instance.Ships.GetShipFromShipID(mate.shipID)?.ClearShipMate();
            User.Instance.Navigators.SetShipMateInit(mate.mateKind);
        }
        if (nfy.StoryID > 0) User.Instance.Story.m_story_ClearedIDs.Remove(nfy.StoryID);
        NavigatorsChanged();
    }
}
