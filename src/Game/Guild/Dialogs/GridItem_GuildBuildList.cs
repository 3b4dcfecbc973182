using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>A building of the alliance, or all its sea walls: how it stands, and what the player can do for it.</summary>
public sealed class GridItem_GuildBuildList : Row<GuildHouseLine>
{
    public enum Components
    {
        Sprite_Grade, Label_BuildingName, Label_About, Bar, Slider_Time, Label_State, Button_Coordinate, Button_Withdraw, Button_Support,
        Label_Support, Price, Label_Price,
    }

    static Guild Mine => GuildManager.Instance.GetGuild();
    static bool Decides => Mine.May(eGUILD_AUTH_LOCK_REQUIRE_BUILDING);

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate, () =>
        {
            if (Place is { } house) GuildBuildingListDlg2.GoTo(new(house.Cell_X, 0, house.Cell_Y));
        });
        BindButton(Components.Button_Withdraw, () => GuildBuildingListDlg2.AskToWithdraw(Record.House!));
        BindButton(Components.Button_Support, () => Offer(Record)?.Tap());
    }

    /// <summary>The sea wall that needs somebody most.</summary>
    static FIELD_GUILD_INFO? Wall => Mine.GetBuildFenseBuilding() ?? Mine.GetBuildFenseRepair();

    FIELD_GUILD_INFO? Place => Record.Kind != KIND_BUILD_GUILD_FENCE ? Record.House
        : Wall ?? Mine.GetGuildBuildList().Find(house => house.Kind == KIND_BUILD_GUILD_FENCE && !new GuildHouseLine(house.Kind,
                house).IsStored);

    /// <summary>What comes next for a building; none when there is nothing to do.</summary>
    static (string Text, Action Tap)? Offer(GuildHouseLine line)
    {
        if (line.IsSite) return ("UI_GUILD_BUTTON_SUPPORT", () => GuildBuildSupportDlg2.OpenFor(line.House!));
        if (line.IsDamaged) return (Mends, () => GuildHouseLine.Mend(line.House!));
        if (line.IsStored) return Decides ? ("UI_GUILD_BUILDING_PLACE", () => GuildBuildingListDlg2.Place(line)) : null;
        if (line.Kind == KIND_BUILD_GUILD_FENCE) return OfWalls();
        if (line.House == null) return Begin(line);
        if (AllianceWaters.Gathers(line.Kind)) return ("UI_GUILD_FORT_LOOK", () => GuildFortDlg.OpenAt(line.House.Cell_X,
            line.House.Cell_Y));
        return line.Kind == KIND_BUILD_GUILD_CANNON_TOWER
            ? ("UI_GUILD_TOWER_GUNS", () => GuildCannonDlg.OpenAt(line.House.Cell_X, line.House.Cell_Y))
            : ("UI_GUILD_FORT_LOOK", () => GuildStorageDetailDlg.OpenAt(line.House.Cell_X, line.House.Cell_Y));
    }

    const string Lacks = "UI_GUILD_BUILDING_NEEDS", Mends = "UI_GUILD_TERRITORY_REPAIR";

    static (string, Action)? Begin(GuildHouseLine line) => !GuildBuildingListDlg2.CanBegin(line.Kind)
        ? (Lacks, () => GuildBuildConditionDlg.OpenFor(line.Kind))
        : Decides ? ("UI_COMMON_CONSTRUCT", () => GuildBuildingListDlg2.Place(line)) : null;

    /// <summary>Of many pieces first those that somebody waits for.</summary>
    static (string, Action)? OfWalls()
    {
        if (Mine.GetFense_NoLocationCnt() > 0 && Decides)
            return ("UI_GUILD_BUILDING_PLACE", () => UIFormManager.Instance.OpenUIForm<GuildrampartListDlg>());
        if (Wall is { } wall) return Offer(new(wall.Kind, wall));
        return Mine.CheckBuildLimit(KIND_BUILD_GUILD_FENCE, Mine.GetBuildCountFromKind(KIND_BUILD_GUILD_FENCE))
            ? Begin(new(KIND_BUILD_GUILD_FENCE, null)) : null;
    }

    protected override void Show(GuildHouseLine line)
    {
        if (line.Row is not { } row) return;
        var (house, areWalls) = (line.House, line.Kind == KIND_BUILD_GUILD_FENCE);
        SetSprite(Components.Sprite_Grade, row.ICONNAME);
        SetText(Components.Label_BuildingName, areWalls ? Text(row.NAME) : GuildHouseLine.TitleOf(row));
        SetText(Components.Label_About, areWalls ? Walls(row) : line.IsStored ? string.Format(Text("UI_GUILD_BUILDING_STORED"),
            row.RELOCATIONPOINT)
            : Text(row.DISCIPTION));
        SetActive(Components.Label_About, house == null || line.IsStored);
        var seen = areWalls ? new(line.Kind, Wall) : line;
        SetActive(Components.Bar, seen.House != null && !seen.IsStored);
        SetSlider(Components.Slider_Time, seen.Share);
        SetText(Components.Label_State, seen.IsSite ? $"{(int)(seen.Share * 100)}%"
            : string.Format(Text("UI_GUILD_FORT_ENDURANCE_FORMAT"), $"{seen.House?.HP ?? 0:N0}", $"{seen.Row?.DURABILITY ?? 0:N0}"));
        SetActive(Components.Button_Coordinate, Place != null && !line.IsStored);
        SetActive(Components.Button_Withdraw, house != null && !line.IsStored && Decides);
        var offer = Offer(line);
        SetActive(Components.Button_Support, offer != null);
        SetText(Components.Label_Support, offer == null ? "" : Text(offer.Value.Text));
        SetSprite(Components.Button_Support, Theme.Button(offer?.Text == Lacks ? "blue" : "green"));   // nothing can be done yet
        SetActive(Components.Price, offer?.Text == Mends);
        SetText(Components.Label_Price, seen.Row?.REPAIR_COUNT ?? 0, true);
        Node.Get<Cell>()?.Lay();
    }

    static string Walls(NrGuildBuildinglnfo row)
    {
        var count = Mine.GetBuildCountFromKind(KIND_BUILD_GUILD_FENCE);
        if (count == 0) return Text(row.DISCIPTION);
        var news = Mine.GetFense_RepairCnt() is > 0 and var hurt ? string.Format(Text("UI_GUILD_WALLS_HURT"), hurt)
            : Mine.GetFense_BuildingCnt() > 0 ? Text("UI_GUILD_WALLS_BUILDING")
            : Mine.GetFense_NoLocationCnt() is > 0 and var stored ? string.Format(Text("UI_GUILD_WALLS_STORED"), stored) : "";
        return $"{string.Format(Text("UI_GUILD_WALLS_STAND"), Mine.GetFense_LocationCnt() - Mine.GetFense_BuildingCnt())} {news}";
    }
}
