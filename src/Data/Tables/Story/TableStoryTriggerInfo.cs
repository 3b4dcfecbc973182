namespace GaleHarbour;

/// <summary>The steps of the episodes; what stands on the map and what it can be asked to do carries over from step to step.</summary>
public sealed class TableStoryTriggerInfo : KeyTable<TableStoryTriggerInfo, (int kind, int step), NrStoryTriggerDataInfo>
{
    sealed record Scene(Dictionary<long, NrStoryPosData> Places, Dictionary<long, int> Menus);

    readonly Dictionary<(int, int), Scene> _scenes = [];

    TableStoryTriggerInfo() : base(row => (row.Kind, row.Step), Duplicates.Replace) { }

    public override void Clear()
    {
        base.Clear();
        _scenes.Clear();
    }

    public override void Add(NrStoryTriggerDataInfo row)
    {
        var (at, before) = ((row.Kind, row.Step), (row.Kind, row.Step - 1));
        var last = Get(before);
        row.noticeCount = (last?.noticeCount ?? 0) + (row.InitNotice == "" || row.InitNotice == last?.InitNotice ? 0 : 1);
        base.Add(row);

        if (!_scenes.TryGetValue(at, out var scene))
            _scenes[at] = scene = _scenes.TryGetValue(before, out var old) ? new(new(old.Places), new(old.Menus)) : new([], []);
        foreach (var spawn in row.StorySpawn)
        {
            scene.Places.TryAdd(spawn.ID, new(spawn.Kind, spawn.X, spawn.Y));
            scene.Menus.TryAdd(spawn.ID, spawn.Menu);
        }
        if (row.StoryCommand is { type: (int)COMMAND_TYPE.ISLE_MOVE_POS } move && scene.Places.TryGetValue(move.id, out var place))
            scene.Places[move.id] = new(place.m_kind, move.value1, move.value2);
        foreach (var menu in row.StoryMenu) scene.Menus[menu.ID] = menu.Menu;
    }

    public NrStoryTriggerDataInfo? Get(int kind, int step) => Get((kind, step));

    public NrStoryPosData? GetPosData(int kind, int step, long id) => _scenes.GetValueOrDefault((kind, step))?.Places.GetValueOrDefault(id);

    /// <summary>One bit for each thing that the object can be asked: 1 scout, 2 attack, 4 rally, 8 reinforce.</summary>
    public int GetMenuData(int kind, int step, long id) => _scenes.GetValueOrDefault((kind, step))?.Menus.GetValueOrDefault(id) ?? 0;
}
