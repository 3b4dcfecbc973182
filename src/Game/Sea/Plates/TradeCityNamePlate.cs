namespace GaleHarbour;

/// <summary>Before a city: its name, the flag of the alliance that is there, and how long a war for it goes on.</summary>
public sealed class TradeCityNamePlate : INamePlate
{
    public enum Components
    {
        Sprite_Place, Label_Name, Sprite_Back, Sprite_GuildFlag_Peace, Sprite_Guild_Symbol, War, Slider_Time1, Label_ProgressTime1,
        Button_JointBattle,
    }

    static readonly Color _war = Color.Hex("FF9D8C");

    int _city;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated, eGameEvent.FleetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowHolder();

    protected override (Enum Part, Enum Text, Enum Bar)? Countdown =>
        (Components.War, Components.Label_ProgressTime1, Components.Slider_Time1);
    protected override Enum NamePart => Components.Sprite_Back;
    protected override int Rank => 1;

    public override void BindUIEvents() => BindJointBattle(Components.Button_JointBattle, () => Quay);

    (int X, int Y) Quay => FieldMapManager.Get(FieldType.PVP)?.fMap.GetTradePortPosition(_city) is { } quay
        ? ((int)quay.X, (int)quay.Y) : default;

    protected override void Fill(in FieldObjBuilder builder)
    {
        _city = builder.ndtKind;
        SetSprite(Components.Sprite_Place,
            TableTradeCityInfo.Instance.Get(_city)?.Type == GameDefine.TOWER_OF_CHALLENGE_CITY_TYPE ? "skull" : "anchor");
        SetText(Components.Label_Name, builder.title);
        ShowHolder();
    }

    void ShowHolder()
    {
        if (!Node.On) return;
        var city = User.Instance.Trade.GetTradeCity(_city);
        var (flag, symbol) = city is { IsAtWar: true, OccupationTryGuildID: > 0 }
            ? ((short)city.OccupationTryGuildFlag, city.OccupationTryGuildFlagSymbol)
            : ((short)(city?.OccupationGuildFlag ?? 0), city?.OccupationGuildFlagSymbol ?? 0);
        SetActive(Components.Sprite_GuildFlag_Peace, flag > 0);
        SetSprite(Components.Sprite_GuildFlag_Peace, TableGuildFlagInfo.Instance.Get(flag)?.SprName ?? "");
        SetSprite(Components.Sprite_Guild_Symbol, TableGuildSymbolInfo.Instance.Get(symbol)?.SprName ?? "");
        SetTextColor(Components.Label_Name, city is { IsAtWar: true } ? _war : Theme.Light);
        SetTimeInfo(city is { IsAtWar: true } ? city.Stage : null);
        SetActive(Components.Button_JointBattle, FieldMapMono.IsJointBattle(Quay.X, Quay.Y));
        Measure();
    }
}
