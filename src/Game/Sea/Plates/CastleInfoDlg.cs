namespace GaleHarbour;

/// <summary>
/// Over what many fight together, and over the buildings of alliances: name and level, whose it is,
/// the strength of a boss, and how long it stays.
/// </summary>
[Form(BesideOthers = true, InFilms = true)]
public sealed class CastleInfoDlg : INamePlate
{
    public enum Components
    {
        Visible, Label_Name, Label_FieldLevel, Sprite_FieldLevelBack, Sprite_GuildFlag_AllyBuilding, Sprite_Guild_All_Symbol, Sprite_Back,
            ProgressBar_1, Label_ProgressTime1, Slider_Time1, Sprite_Course, WorldBoss, Slider_WorldBoss,
            Label_WorldBoss, Button_JointBattle,
    }

    (int X, int Y) _place;

    protected override Enum NamePart => Components.Sprite_Back;
    protected override int Rank => 1;
    protected override bool IsShown => IsActive(Components.Visible);
    protected override (Enum Part, Enum Text, Enum Bar)? Countdown =>
        (Components.ProgressBar_1, Components.Label_ProgressTime1, Components.Slider_Time1);

    public override void BindUIControls()
    {
        var bar = GetGameObject(Components.WorldBoss)!.GetOrAdd<UIHPBar>();
        (bar.Slider, bar.Label) = (FindControl<ProgressBar>(Components.Slider_WorldBoss), FindControl<Label>(Components.Label_WorldBoss));
    }

    public override void BindUIEvents() => BindJointBattle(Components.Button_JointBattle, () => _place);

    protected override void Fill(in FieldObjBuilder builder)
    {
        _place = (builder.x, builder.y);
        SetActive(Components.Button_JointBattle, builder.IsGuildBuilding && FieldMapMono.IsJointBattle(builder.x, builder.y));
        SetActive(Components.Visible, builder.ndtKind != KIND_BUILD_GUILD_FENCE);
        SetText(Components.Label_Name, builder.title);
        SetLevel(Components.Label_FieldLevel, Components.Sprite_FieldLevelBack, builder.level);
        SetActive(Components.Sprite_FieldLevelBack, !builder.IsGuildBuilding);
        SetActive(Components.Sprite_Course, builder.occupancy != Occupancy.MermaidIsleRaidMonster);
        SetSprite(Components.Sprite_Course, builder.occupancy == Occupancy.RaidMonster ? "monster" : "icon_assault");

        var flag = builder.IsGuildBuilding ? TableGuildFlagInfo.Instance.Get(builder.flagID) : null;
        SetActive(Components.Sprite_GuildFlag_AllyBuilding, flag != null);
        if (flag != null)
        {
            SetSprite(Components.Sprite_GuildFlag_AllyBuilding, flag.SprName);
            SetSprite(Components.Sprite_Guild_All_Symbol, TableGuildSymbolInfo.Instance.Get(builder.symbolID)?.SprName ?? "");
        }

        var isBoss = builder is { isWorldBoss: true, CurHP: > 0 };
        SetActive(Components.WorldBoss, isBoss);
        if (isBoss) GetGameObject(Components.WorldBoss)!.Get<UIHPBar>()!.SetHP(builder.PrevHP, builder.CurHP, builder.maxHP);
    }
}
