using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>A building of the alliance, or all its sea walls: how it stands, and what the player can do for it.</summary>
public sealed class GridItem_GuildBuildList : Row<GuildHouseLine>
{
    public enum Components
    {
        Sprite_Grade, Label_BuildingName, Label_About, Bar, Slider_Time, Label_State, Button_Coordinate, Button_Withdraw, Button_Support,
        Label_Support,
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

    /// <summary>Of the sea walls the one that needs somebody most.</summary>
    FIELD_GUILD_INFO? Place => Record.Kind != KIND_BUILD_GUILD_FENCE ? Record.House
        : Mine.GetBuildFenseRepair() ?? Mine.GetBuildFenseBuilding()
            ?? Mine.GetGuildBuildList().Find(house => house.Kind == KIND_BUILD_GUILD_FENCE && !new GuildHouseLine(house.Kind,
                house).IsStored);

    /// <summary>What comes next for a building; none when there is nothing to do.</summary>
    static (string Text, Action Tap)? Offer(GuildHouseLine line)
    {
        if (line.IsSite) return ("UI_GUILD_BUTTON_SUPPORT", () => GuildBuildSupportDlg2.OpenFor(line.House!));
        if (line.IsDamaged) return ("UI_GUILD_TERRITORY_REPAIR", () => GuildHouseLine.Mend(line.House!));
        if (line.IsStored) return Decides ? ("UI_GUILD_BUILDING_PLACE", () => GuildBuildingListDlg2.Place(line)) : null;
        if (line.Kind == KIND_BUILD_GUILD_FENCE) return OfWalls();
        if (line.House == null) return Begin(line);
        if (AllianceWaters.Gathers(line.Kind)) return ("UI_GUILD_FORT_LOOK", () => GuildFortDlg.OpenAt(line.House.Cell_X,
            line.House.Cell_Y));
        return line.Kind == KIND_BUILD_GUILD_CANNON_TOWER
            ? ("UI_GUILD_TOWER_GUNS", () => GuildCannonDlg.OpenAt(line.House.Cell_X, line.House.Cell_Y))
            : ("UI_GUILD_FORT_LOOK", () => GuildStorageDetailDlg.OpenAt(line.House.Cell_X, line.House.Cell_Y));
    }

    const string Lacks = "UI_GUILD_BUILDING_NEEDS";

    static (string, Action)? Begin(GuildHouseLine line) => !GuildBuildingListDlg2.CanBegin(line.Kind)
        ? (Lacks, () => GuildBuildConditionDlg.OpenFor(line.Kind))
        : Decides ? ("UI_COMMON_CONSTRUCT", () => GuildBuildingListDlg2.Place(line)) : null;

    /// <summary>Of many pieces first those that somebody waits for.</summary>
    static (string, Action)? OfWalls()
    {
        if (Mine.GetFense_NoLocationCnt() > 0 && Decides)
            return ("UI_GUILD_BUILDING_PLACE", () => UIFormManager.Instance.OpenUIForm<GuildrampartListDlg>());
        if ((Mine.GetBuildFenseBuilding() ?? Mine.GetBuildFenseRepair()) is { } wall) return Offer(new(wall.Kind, wall));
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
        SetActive(Components.Bar, house != null && !line.IsStored);
        SetSlider(Components.Slider_Time, line.Share);
        SetText(Components.Label_State, line.IsSite ? $"{(int)(line.Share * 100)} %"
            : string.Format(Text("UI_GUILD_FORT_ENDURANCE_FORMAT"), $"{house?.HP ?? 0:N0}", $"{row.DURABILITY:N0}"));
        SetActive(Components.Button_Coordinate, Place != null && !line.IsStored);
        SetActive(Components.Button_Withdraw, house != null && !line.IsStored && Decides);
        var offer = Offer(line);
        SetActive(Components.Button_Support, offer != null);
        SetText(Components.Label_Support, offer == null ? "" : Text(offer.Value.Text));
        SetSprite(Components.Button_Support, Theme.Button(offer?.Text == Lacks ? "blue" : "green"));   // nothing can be done yet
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
