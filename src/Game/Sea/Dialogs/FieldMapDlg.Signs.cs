namespace GaleHarbour;

// The signs on the chart. A tap on one sails the camera there.
public sealed partial class FieldMapDlg
{
    /// <summary>Seen from further away the chart has no room for names.</summary>
    const float NamesUntil = 0.95f;
    /// <summary>What there are many of near each other has smaller signs.</summary>
    const float Icon = 46, Small = 0.56f, Middling = 0.8f;

    static readonly Color _ink = Color.Hex("33241A"), _war = Color.Hex("A3261B");

    /// <param name="Text">Its name, with the time until the next war for a city.</param>
    readonly record struct Sign(Node Node, Node Text, Label Name, Node War, Func<Vector3> Place, int City, bool IsGuild, bool IsHome);

    /// <summary>Stands for the mermaids' isle among the cities.</summary>
    const int Mermaids = -1;

    readonly List<Sign> _signs = [];
    /// <summary>How rich the places to gather from are, ring by ring around the middle of the sea.</summary>
    readonly List<(Node Node, Vector3 Place)> _rings = [];
    readonly List<Rect> _taken = [];
    readonly List<Vector2> _spread = [];
    /// <summary>The city that the player has chosen in the list: its name is always there.</summary>
    int _chosenCity;

    /// <summary>Where the Empire's ships lie, the strongest apart, and when they come again.</summary>
    (int X, int Y)[] _patrols = [], _strongPatrols = [];
    /// <summary>Where the best of the battle between servers lie.</summary>
    (int X, int Y)[] _rankers = [];
    long _patrolsComeAt;
    /// <summary>Where something has come up from the deep, and the mermaids' isle.</summary>
    (int X, int Y)? _boss, _mermaids;

    void PutUpSigns()
    {
        foreach (var sign in _signs) sign.Node.Destroy();
        _signs.Clear();
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea) return;
        if (User.Instance.HasGuild()) AddGuild(GuildManager.Instance.GetGuild());
        foreach (var (port, at) in sea.fMap.Ports)
            if (TableTradeCityInfo.Instance.Get(port) is { } row)
                Add(row.Type == GameDefine.TOWER_OF_CHALLENGE_CITY_TYPE ? "skull" : "anchor", Text(row.Name), (int)at.X,
                    (int)at.Y, city: port);
        foreach (var place in User.Instance.Bookmarks.Places) Add("flag", place._Name, place._iPosX, place._iPosY, Middling);
        foreach (var (x, y) in _patrols) Add("crow", "", x, y, Middling);
        foreach (var (x, y) in _strongPatrols) Add("crow", Text("UI_FIELDMAP_STRONG_EMPIRE"), x, y);
        foreach (var (i, (x, y)) in _rankers.Index()) Add("trophy", $"{i + 1}", x, y, Middling);
        foreach (var fleet in Fleets.Mine)
            if (fleet.Sea == FieldType.PVP && !Fleets.IsHidden(fleet)) Add("ship", "", fleet.GetPlace);
        Add("house", "", () => PublicUIMethod.GetHomeCamPos(FieldType.PVP), isHome: true);
        if (_boss is { } deep) Add("monster", Text("UI_FIELDMAP_WORLDBOSS"), deep.X, deep.Y);
        if (_mermaids is { } isle) Add("mermaid", Text("UI_MERMAID_TITLE"), isle.X, isle.Y, city: Mermaids);
        if (_rings.Count == 0) AddRings();
        CancelCall(ShowTimes);
        Call(ShowTimes, 0, 1);
        PlaceSigns();
    }

    /// <summary>The leader, the other members, the fortress and the buoys.</summary>
    void AddGuild(Guild guild)
    {
        foreach (var member in guild.CreateGuildMemberList())
            if (member.m_lPersonID != User.Instance.UID && member is { CellX: >= 0, CellY: >= 0 })
            {
                var leads = member.m_lPersonID == guild.GetMasterID();
                Add(leads ? "crown" : "people", leads ? member.m_strCharName : "", member.CellX, member.CellY, leads ? Middling : Small,
                    isGuild: true);
            }
        foreach (var house in guild.GetGuildBuildList())
            if (house.Status != (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION && AllianceWaters.ReachOf(house.Kind) > 0)
            {
                var isFortress = house.Kind == GameDefine.KIND_BUILD_GUILD_FORTRESS;
                Add(isFortress ? "castle" : "bell", "", house.Cell_X, house.Cell_Y, isFortress ? Middling : Small, isGuild: true);
            }
    }

    void AddRings()
    {
        var from = 0f;
        foreach (var (i, until) in FieldMapContoller.Rings.Append(FieldMapContoller.Rings[^1] + SeaChart.Riches).Index())
        {
            var node = GetGameObject(Components.Resources_Box)!.Clone(GetGameObject(Components.Markers));
            node.Find(nameof(Components.Label_Resources))!.Get<Label>()!.Text = Text($"UI_FIELDMAP_RESOURCE_TAG_SECTOR_{i + 1}");
            _rings.Add((node, new(SeaChart.Home.X, 0, SeaChart.Home.Y - (from + until) / 2)));
            from = until;
        }
    }

    void Add(string icon, string name, int x, int y, float size = 1, int city = 0, bool isGuild = false)
    {
        var place = PublicUIMethod.GetFinalCamPos(x, y);
        Add(icon, name, () => place, size, city, isGuild);
    }

    void Add(string icon, string name, Func<Vector3> place, float size = 1, int city = 0, bool isGuild = false, bool isHome = false)
    {
        var node = GetGameObject(Components.Marker)!.Clone(GetGameObject(Components.Markers));
        node.Find(nameof(Components.Marker_Icon))!.Get<Sprite>()!.SpriteName = icon;
        var label = node.Find(nameof(Components.Marker_Name))!.Get<Label>()!;
        (label.Text, label.Color) = (name, _ink);
        node.LocalScale = new(size);
        var text = node.Find(nameof(Components.Marker_Text))!;
        text.LocalScale = new(1 / size);
        node.On = true;
        InputManager.LetThrough(node);
        Controls.OnClick(node, _ => User.Instance.ForceMoveFieldStage(FieldType.PVP, place()));
        _signs.Add(new(node, text, label, text.Find(nameof(Components.Marker_War))!, place, city, isGuild, isHome));
    }

    /// <summary>How long until the next war for each city, until the mermaids are gone, and until the Empire's ships come again.</summary>
    void ShowTimes()
    {
        var patrols = PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(_patrolsComeAt)));
        SetText(Components.Label_GenTime, string.Format(Text("UI_FIELDMAP_EMPIRER_REGEN"), patrols));
        if (_patrolsComeAt > 0 && ServerClock.Left(_patrolsComeAt) <= 0)
        {
            _patrolsComeAt = 0;
            FindPatrols();
        }
        foreach (var sign in _signs)
        {
            var city = sign.City > 0 ? User.Instance.Trade.GetTradeCity(sign.City) : null;
            var left = sign.City == Mermaids ? PublicMethod.GetGuildBuffRemainTime(GameDefine.MERMAID_SKILL_KIND)
                : city?.Stage is { } stage ? ServerClock.Left(stage.progressCompleateTime) : 0;
            if (sign.City == Mermaids) sign.Node.On = left > 0;
            sign.War.On = left > 0;
            if (left < 1 || sign.War.Find(nameof(Components.Marker_Time))?.Get<Label>() is not { } time) continue;
            var isAtWar = city?.IsAtWar == true;
            (time.Text, time.Color) =
                (isAtWar ? Text("UI_QUEST_PROGRESS_ONGOING") : PublicMethod.TimeToString(left), isAtWar ? _war : _ink);
        }
    }

    protected override void LateFrame() => PlaceSigns();

    void PlaceSigns()
    {
        if (GameCameraController.Instance is not { } rig || rig.GetCamera(GameCameraController.CameraLayerType.C0) is not { } chart
            || UiCamera.Main is not { } ui) return;
        var showsGuild = Chart?.VisibleGuildInfoValue == true;
        foreach (var sign in _signs)
        {
            if (sign.IsGuild) sign.Node.On = showsGuild;
            Put(sign.Node, sign.Place());
        }
        Spread();
        foreach (var (node, place) in _rings)
        {
            node.On = Chart?.VisibleResourceInfoValue == true;
            if (node.On) Put(node, place);
        }
        PlaceNames(rig.GetCurComponent()?.NowZoom < NamesUntil);

        void Put(Node node, Vector3 place) => node.Pos = ui.Camera.ScreenToWorld(
            chart.WorldToScreen(FieldMapContoller.TransformToFieldMap(place)) with { Z = ui.Camera.WorldToScreen(node.Pos).Z });
    }

    /// <summary>Signs that would lie on each other move apart; the player's own harbour stays where it is.</summary>
    void Spread()
    {
        const int Rounds = 16;
        _spread.Clear();
        foreach (var sign in _signs) _spread.Add(new(sign.Node.LocalPos.X, sign.Node.LocalPos.Y));
        for (var (round, touching) = (0, true); touching && round < Rounds; round++)
        {
            touching = false;
            for (var i = 1; i < _signs.Count; i++)
                for (var j = 0; j < i; j++)
                {
                    if (!_signs[i].Node.On || !_signs[j].Node.On) continue;
                    var way = _spread[i] - _spread[j];
                    var (far, need) = (way.Length(), Icon / 2 * (_signs[i].Node.LocalScale.X + _signs[j].Node.LocalScale.X));
                    if (far > need - 1) continue;
                    touching = true;
                    way = (need - far) * (far > 0.1f ? way / far : new(0.6f, 0.8f));
                    var share = _signs[i].IsHome ? 0 : _signs[j].IsHome ? 1 : 0.5f;
                    _spread[i] += share * way;
                    _spread[j] -= (1 - share) * way;
                }
        }
        foreach (var (i, sign) in _signs.Index()) sign.Node.LocalPos = new(_spread[i], sign.Node.LocalPos.Z);
    }

    /// <summary>Below its sign, or above where there is no room; a name that would lie over others is left out.</summary>
    void PlaceNames(bool showsNames)
    {
        const float Away = 15, High = 26, WithWar = 48, RingWide = 84, RingHigh = 30;
        _taken.Clear();
        foreach (var sign in _signs)
            if (sign.Node.On)
            {
                var side = Icon * sign.Node.LocalScale.X;
                _taken.Add(new(sign.Node.LocalPos.X - side / 2, sign.Node.LocalPos.Y - side / 2, side, side));
            }
        foreach (var sign in _signs)
        {
            var (middle, wide, shown, size) = (sign.Node.LocalPos, sign.Name.PrintedSize.X, false, sign.Node.LocalScale.X);
            var high = sign.War.On ? WithWar : High;
            foreach (var up in (ReadOnlySpan<float>)[-1, 1])
            {
                if (!sign.Node.On || wide == 0 || shown || !showsNames && sign.City > 0 && sign.City != _chosenCity) continue;
                var first = up * (Icon * size / 2 + Away) + (up > 0 ? high - High : 0);   // the middle of the name itself
                var place = new Rect(middle.X - wide / 2, middle.Y + first + High / 2 - high, wide, high);
                if (!IsFree(place)) continue;
                _taken.Add(place);
                sign.Text.LocalPos = new(0, first / size, sign.Text.LocalPos.Z);
                shown = true;
            }
            sign.Text.On = shown;
        }
        foreach (var (node, _) in _rings)
        {
            var place = new Rect(node.LocalPos.X - RingWide / 2, node.LocalPos.Y - RingHigh / 2, RingWide, RingHigh);
            node.On &= IsFree(place);
            if (node.On) _taken.Add(place);
        }
    }

    bool IsFree(Rect place)
    {
        foreach (var other in _taken)
            if (other.Cut(place) is { Width: > 0, Height: > 0 }) return false;
        return true;
    }
}
