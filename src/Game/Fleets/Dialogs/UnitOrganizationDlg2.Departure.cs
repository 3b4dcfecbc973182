namespace GaleHarbour;

// The fleet sails: what may keep it at home, what the player is asked, and what the server is told.
public partial class UnitOrganizationDlg2
{
    /// <summary>What is done at the target of a voyage; none where no fleet can go by itself.</summary>
    static eFIELD_COMMAND_TYPE CommandFor(FieldObject? target) => (target?.occupancy, target?.foBuild.ndtKind) switch
    {
        (Occupancy.Monster, _) => eFIELD_COMMAND_TYPE.BATTLE_MONSTER,
        (Occupancy.Resource, _) => eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
        (Occupancy.Isle or Occupancy.AssaultIsle, _) => eFIELD_COMMAND_TYPE.BATTLE_USER,
        (Occupancy.MermaidIsleRaidMonster, _) => eFIELD_COMMAND_TYPE.BATTLE_MERMAID,
        (Occupancy.StoryIsle, _) => eFIELD_COMMAND_TYPE.STORY_ISLE,
        (Occupancy.RaidMonster, _) => eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS,
        (Occupancy.GuildBuild_1x1, KIND_BUILD_GUILD_FENCE) => eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT,
        (Occupancy.GuildBuild_2x2, KIND_BUILD_GUILD_BUOY or KIND_BUILD_GUILD_FORTRESS) =>
            User.Instance.GUILDID > 0 && target!.foBuild.uid == User.Instance.GUILDID ? eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT
                : eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT,
        _ => eFIELD_COMMAND_TYPE.FIELD_COMMAND_NONE,
    };

    static FieldOrder OrderFor(FieldObject target, bool autoBattle)
    {
        var (command, there) = (CommandFor(target), target.foBuild);
        return command switch
        {
            eFIELD_COMMAND_TYPE.RESOURCE_COLLECT => new(command, eFIELD_MOVE_GOTO.GOTO_RESOURCE, there.x, there.y),
            eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT => new(command, eFIELD_MOVE_GOTO.GOTO_RESOURCE_GUILDOBJECT, there.x, there.y),
            eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT or eFIELD_COMMAND_TYPE.STORY_ISLE =>
                new(command, eFIELD_MOVE_GOTO.GOTO_BATTLE, there.x, there.y, Value: there.uid),
            _ => new(command, eFIELD_MOVE_GOTO.GOTO_BATTLE, there.x, there.y, autoBattle),
        };
    }

    void Sailing()
    {
        if (!Alive || Closing) return;
        if (selectedShipUIDSet.Count > 0 && IsHopeless)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_SHIP_ORGANIZATION_HOPELESS"),
                Text("UI_SHIP_ORGANIZATION_SAIL"),
                SetSail, Text("UI_COMMON_CONFIRM_CANCEL"));
        else SetSail();
    }

    void SetSail()
    {
        if (!Alive || Closing) return;
        if (ShowsFleet)
        {
            Close();
            return;
        }
        if (GoesToTarget && Target == null)
        {
            Stay("ERROR_SAILING_TARGET_GONE");
            Close();
            return;
        }
        _canGetThere = CanGetThere();
        var fleet = Selected;
        if (WhyStay is { } why) Stay(why);
        else if (ForArena) Register([.. fleet.Select(ship => ship.shipUID)]);
        else if (fleet.Find(ship => ship.IsUniqueShip && ship.SHIP_STAMINA < GetNeedStamina()) is { } tired)
        {
            PublicSoundMethod.PlayClickFail();
            MessageBoxDlg.Open_LackShipStamina(tired.shipUID);
        }
        else
        {
            var sails = MessageBoxDlg.Check_CreateFleet() && DepartureProcess([.. fleet.Select(ship => ship.shipUID)]);
            TellLesson(Components.Button_Sailing);
            if (!sails) PublicSoundMethod.PlayClickFail();
        }
    }

    /// <summary>What keeps the chosen ships at home; the button is grey then, and says it.</summary>
    string? WhyStay => InVain ?? (Selected.Count, MODE) switch
    {
        (0, _) => "ERROR_SAILING_NOT_SELECTED_SHIP",
        (1, eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY) => "ERROR_ASSEMBLE_SHIP_CONDITION",
        (1, eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL) when CommandFor(Target) == eFIELD_COMMAND_TYPE.BATTLE_USER =>
            "ERROR_BATTLE_ATTACK_SHIP_CONDITION",
        _ => null,
    };

    static void Stay(string why) => Refuse(Text(why));

    /// <summary>Who may not sail after all finds his ships as he has chosen them.</summary>
    void Sail(FieldOrder order, long[] ships) => Ask(order.For(ships), _ => Depart());
    void Sail<T, TAnswer>(Func<FlatBufferBuilder, Request<T, TAnswer>> order)
        where T : Table, IMessage where TAnswer : Table, IMessage => Ask(order, _ => Depart(), (Fb.GS_FIELD_COMMAND_ACK _) => Depart());

    void Depart()
    {
        if (!Alive || Closing) return;
        User.Instance.Trade.ListShipGroupTradeItemInfo.Clear();
        UIFormManager.Instance.Pop_UI_All();
        UIFormManager.Instance.CloseUIForm<TradeCityFreightDlg>();
        Close();
        if (GameMain.IsTerritoryStage) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_TRADE_SHIP_MOVE"));
    }

    /// <summary>True when the fleet is about to leave, or leaves as soon as the player confirms.</summary>
    bool DepartureProcess(long[] ships)
    {
        if (Trades) return SailToCity(ships);
        if (MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_RALLYSUPPORT)
        {
            Sail(new(eFIELD_COMMAND_TYPE.RALLY, eFIELD_MOVE_GOTO.GOTO_RALLY_SUPPORT, (int)City.X, (int)City.Y, Value: selectCityKind), ships);
            return true;
        }
        if (MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE)
        {
            SailToTheCave(ships);
            return true;
        }
        if (MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY) return SailWithRally(ships);
        if (Target is not { } target || !GoesToTarget) return false;
        var (order, there) = (OrderFor(target, bAutoBattleCheck), target.foBuild);
        if (MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT)
        {
            Sail(new(GameMain.IsStoryStage ? eFIELD_COMMAND_TYPE.STORY_ISLE : eFIELD_COMMAND_TYPE.RALLY,
                eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT, there.x, there.y), ships);
            return true;
        }
        switch (order.Command)
        {
            case eFIELD_COMMAND_TYPE.FIELD_COMMAND_NONE:
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SYSTEM_WRONG_REQUEST"));
                return false;
            case eFIELD_COMMAND_TYPE.BATTLE_MONSTER or eFIELD_COMMAND_TYPE.BATTLE_MERMAID or eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS
                when !MessageBoxDlg.Check_Stamina_MonsterAttack(): return false;
            case eFIELD_COMMAND_TYPE.BATTLE_USER when there.assalutState == AssalutState.MainIsle:
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SYSTEM_WRONG_REQUEST"));
                return false;
            case eFIELD_COMMAND_TYPE.BATTLE_USER when Plunders(target):
                AfterSackCheck(there.level, () => Sail(order, ships));
                return true;
        }
        Sail(order, ships);
        return true;
    }

    /// <summary>The fleet waits in port for the others, or sails to where they gather.</summary>
    bool SailWithRally(long[] ships)
    {
        if (_joins is { } rally)
        {
            var join = new FieldOrder(eFIELD_COMMAND_TYPE.RALLY, eFIELD_MOVE_GOTO.GOTO_RALLY_POINT, rally.TargetX, rally.TargetY,
                Value: rally.RallyID);
            if (JoinsPlunder) AfterSackCheck(rally.TargetLevel, () => Sail(join, ships));
            else Sail(join, ships);
            return true;
        }
        if (!_takesCity && Target == null || !MessageBoxDlg.Check_Stamina_MonsterRallying()) return false;
        var (me, time, sea) = (User.Instance, waitRallyTime, _takesCity ? FieldType.PVP : Target!.foBuild.fieldType);
        var (x, y) = _takesCity ? ((int)City.X, (int)City.Y) : (Target!.foBuild.x, Target.foBuild.y);
        if (!_takesCity && Plunders(Target!)) AfterSackCheck(Target!.foBuild.level, Call);
        else Call();
        return true;

        void Call() => Sail(b => b.GS_FIELD_COMMAND_RALLY_REQ(me.Field_StoryID(sea), (sbyte)eFIELD_COMMAND_TYPE.RALLY,
            MoveType: (sbyte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT, ShipIDX: FieldOrder.Ten(ships),
            StartX: me.Field_Pos_X(sea), StartY: me.Field_Pos_Y(sea), EndX: x, EndY: y, WaitTime: time, Paths: []));
    }

    /// <summary>An attack takes plunder points; without them the player brings nothing home and may think again.</summary>
    static void AfterSackCheck(int level, Action attack)
    {
        if (SackCost(level) is var cost && User.Instance.LORD.GetSack() >= cost)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_LORD_PLUNDER_USE_POINT_MESSAGE"), cost));
            attack();
        }
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_LORD_PLUNDER_EMPTY_POINT_CONFIRM_MESSAGE"),
                Caption.Translate("Go on"), attack, Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
