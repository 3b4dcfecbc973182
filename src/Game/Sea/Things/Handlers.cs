namespace GaleHarbour;

// What stands on the sea map: a whole window of it at a time, and single changes in between.
public sealed partial class NrReceiveGame
{
    /// <summary>From this part number on the window is complete.</summary>
    const sbyte WindowEnds = 10;

    /// <summary>The map that a message is about, unless the player is in the port and it comes too late.</summary>
    static FieldMapMono? SeaOf(int storyID) => GameMain.IsTerritoryStage ? null : FieldMapManager.Get(PublicMethod.GetFieldType(storyID));

    void GS_FIELD_WINDOW_INFO_ACK(Fb.GS_FIELD_WINDOW_INFO_ACK ack)
    {
        if (SeaOf(ack.StoryID) is not { } map) return;
        var (type, things) = (PublicMethod.GetFieldType(ack.StoryID), map.fManager);
        if (ack.Refresh >= WindowEnds)
        {
            things.UpdateWindowInfo(type);
            return;
        }
        if (ack.Refresh == 0) things.BeginWindow();
        foreach (var isle in ack.Isle) Window(things, FieldObjBuilder.Isle(type, isle, false));
        foreach (var isle in ack.AssaultIsle)
        {
            Window(things, FieldObjBuilder.Isle(type, isle, true));
            if (isle.UID == User.Instance.UID && type == FieldType.PVP) User.Instance.LieAt(isle.PosX, isle.PosY);
        }
        foreach (var isle in ack.StoryIsle)
            if (isle.UID == StoryChart.Swirl) StoryField.Instance.OpenSwirl(isle.PosX, isle.PosY);
            else Window(things, FieldObjBuilder.StoryIsle(type, isle));
        foreach (var monster in ack.Monster)
            Window(things, FieldObjBuilder.Monster(type, monster, BossAt(ack, monster)));
        foreach (var resource in ack.Resource) Resource(things, type, resource);
        foreach (var guild in ack.Guild) Window(things, FieldObjBuilder.Guild(type, guild));
        TakeAll(ack.Work, ack.ShipSailPaintingInfo, ack.ShipRankEffect);
    }

    /// <summary>What nobody knows the kind of cannot be shown.</summary>
    static void Window(FieldManager things, FieldObjBuilder? builder)
    {
        if (builder is { } known) things.RecvWindowInfo(known);
        else Log.Warning("The sea map holds something of an unknown kind");
    }

    static void Resource(FieldManager things, FieldType type, Fb.FIELD_RESOURCE resource)
    {
        var builder = FieldObjBuilder.Resource(type, resource);
        Window(things, builder);
        if (builder is { } known) things.AddFieldResourceData(known, resource.Num, resource.BonusRatio);
    }

    static Fb.WORLDBOSS? BossAt(Fb.GS_FIELD_WINDOW_INFO_ACK ack, Fb.FIELD_MONSTER monster)
    {
        foreach (var boss in ack.WorldBoss)
            if ((boss.CellX, boss.CellY, boss.Kind) == (monster.PosX, monster.PosY, monster.Kind)) return boss;
        return null;
    }

    /// <summary>Who gathers at a place that the player has tapped.</summary>
    void GS_FIELD_RESOURCE_INFO_ACK(Fb.GS_FIELD_RESOURCE_INFO_ACK ack)
    {
        if (SeaOf(0) is not { } map || ack.Resource is not { } resource) return;
        var isGone = resource.UID == 0;
        if (!isGone) map.fManager.UpdateFieldResourceInstance(resource);
        TakeAll(ack.Work, ack.ShipSailPaintingInfo, ack.ShipRankEffect);
        if (UIFormManager.Instance.FindUIForm<MultipleGatherDlg>() is { Visible: true } dialog && isGone) dialog.Close();
    }

    // ---- single changes

    void GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY nfy)
    {
        if (nfy.Isle is { } isle)
            SeaOf(isle.StoryID)?.fManager.AddFieldObjectInstance(FieldObjBuilder.Isle(PublicMethod.GetFieldType(isle.StoryID),
                isle, false));
    }

    /// <summary>An isle begins to burn, or is put out.</summary>
    void GS_FIELD_ISLE_STATE_UPDATE_NFY(Fb.GS_FIELD_ISLE_STATE_UPDATE_NFY nfy)
    {
        if (SeaOf(0)?.fManager.GetFieldObject(nfy.CellX, nfy.CellY) is not { } isle) return;
        var now = isle.foBuild;
        if (PublicMethod.UsingIsleFireFlag((uint)nfy.State)) now.cell.fire = nfy.Enable == 1;
        isle.UpdateState(now);
    }

    void GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY nfy)
    {
        if (nfy.Isle is not { } isle || SeaOf(isle.StoryID) is not { } map) return;
        CloseMenuOver(isle.UID);
        map.MoveIsle(nfy);
    }

    void GS_FIELD_WINDOW_ASSAULT_ISLE_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_ASSAULT_ISLE_BROADCASTING_NFY nfy)
    {
        if (nfy.Isle is not { } isle || SeaOf(isle.StoryID) is not { } map) return;
        if (nfy.ShowMoveIsle)
        {
            CloseMenuOver(isle.UID);
            map.MoveAssaultIsle(nfy);
            return;
        }
        var builder = FieldObjBuilder.Isle(PublicMethod.GetFieldType(isle.StoryID), isle, true);
        if (map.fManager.GetFieldObjectFromUID(builder.uid) is { } standing && standing.posKey != builder.posKey) CloseMenuOver(isle.UID);
        map.fManager.AddFieldObjectInstance(builder);
    }

    void GS_FIELD_WINDOW_STORY_MOVE_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_STORY_MOVE_BROADCASTING_NFY nfy)
    {
        if (nfy.StoryIsle is not { } isle || SeaOf(isle.StoryID) is not { } map) return;
        CloseMenuOver(isle.UID);
        map.MoveStoryIsle(nfy);
    }

    /// <summary>The menu hangs over the place that the isle has left.</summary>
    static void CloseMenuOver(long uid)
    {
        if (FieldObject.CurFieldObject?.foBuild.uid == uid) UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
    }

    void GS_FIELD_WINDOW_MONSTER_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_MONSTER_BROADCASTING_NFY nfy)
    {
        if (nfy.Monster is not { } monster || SeaOf(monster.StoryID) is not { } map) return;
        var (things, x, y) = (map.fManager, monster.PosX, monster.PosY);
        switch (nfy.MonsterState)
        {
            case 0 or 4: Appear(things, monster, nfy.WorldBoss); break;
            // One that has not been put on the map yet is gone at once.
            case 1 or 2 or 5 when things.GetFieldObject(x, y) == null: things.DelFieldObjectIntance(x, y); break;
            case 1 when nfy.WorldBoss != null: map.RemoveWorldBoss(x, y); break;
            case 1: map.RemoveMonsterAfter(x, y); break;
            case 2: map.UnsummonMonster(x, y); break;
            case 3:
                if (things.GetFieldObject(x, y) is { } standing && nfy.WorldBoss is { } boss)
                    standing.UpdateState(standing.foBuild
                        with { CurHP = boss.HP, StartTime = boss.StartTime, ExpireTime = boss.ExpireTime, attribute = monster.Attribute });
                GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, 0);   // whoever looks at it
                break;
            case 5: map.MoveOutMonster(x, y); break;
        }
    }

    /// <summary>What many fight together rises from the sea before those who look on.</summary>
    static void Appear(FieldManager things, Fb.FIELD_MONSTER monster, Fb.WORLDBOSS? boss)
    {
        if (FieldObjBuilder.Monster(PublicMethod.GetFieldType(monster.StoryID), monster, boss) is not { } builder) return;
        if (builder.occupancy != Occupancy.Monster && things.GetFieldObject(builder.x, builder.y) == null)
            FieldObject.ReserveRaidAppearDirect(builder.x, builder.y);
        things.AddFieldObjectInstance(builder);
    }

    void GS_FIELD_WINDOW_RESOURCE_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_RESOURCE_BROADCASTING_NFY nfy)
    {
        if (nfy.Resource is not { } resource || SeaOf(resource.StoryID) is not { } map) return;
        var things = map.fManager;
        if (resource.Num <= 0)
        {
            things.DelFieldObjectIntance(resource.PosX, resource.PosY);
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, 0);   // whoever looks at it
        }
        else if (things.GetFieldObject(resource.PosX, resource.PosY) is { reserveRemove: false }) things.UpdateFieldResourceInstance(resource);
        else if (FieldObjBuilder.Resource(map.fieldType, resource) is { } filled)   // it was empty, and is worth a voyage again
        {
            things.AddFieldObjectInstance(filled);
            things.AddFieldResourceData(filled, resource.Num, resource.BonusRatio);
        }
    }

    void GS_FIELD_WINDOW_GUILD_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_GUILD_BROADCASTING_NFY nfy)
    {
        if (nfy.Guild is not { } building || SeaOf(building.StoryID) is not { } map) return;
        if (building.GuildID == 0) map.fManager.DelFieldObjectIntance(building.CellX, building.CellY);
        else if (FieldObjBuilder.Guild(PublicMethod.GetFieldType(building.StoryID), building) is { } builder)
            map.fManager.AddFieldObjectInstance(builder);
    }

    void GS_FIELD_WINDOW_GUILD_REMOVE_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_GUILD_REMOVE_BROADCASTING_NFY nfy) =>
        SeaOf(0)?.fManager.DelFieldObjectIntance(nfy.CellX, nfy.CellY);

    void GS_FIELD_WINDOW_STORY_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_STORY_BROADCASTING_NFY nfy)
    {
        if (nfy.StoryIsle is not { } isle || SeaOf(isle.StoryID) is not { } map) return;
        if (isle.UID == StoryChart.Swirl) StoryField.Instance.OpenSwirl(isle.PosX, isle.PosY);
        else if (!nfy.CreateStory) map.fManager.DelFieldObjectIntance(isle.PosX, isle.PosY);
        else if (FieldObjBuilder.StoryIsle(PublicMethod.GetFieldType(isle.StoryID), isle) is { } builder)
            map.AddStoryIsle(builder, isle.SpawnType);
    }
}
