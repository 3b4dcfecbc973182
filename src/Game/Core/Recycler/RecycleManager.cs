using System.Collections;
using System.Text;

namespace GaleHarbour;

/// <summary>
/// Keeps reusable scene objects: whoever needs one takes it by its key, places and switches it on, and gives it back under the same key.
/// </summary>
public sealed partial class RecycleManager : Component
{
    /// <summary>Work to do ahead: so many copies of that kind.</summary>
    readonly record struct PreloadSet(int kind, int count);

    public const int maxCastleInfoCount = 1;
    public const int maxRecycleCount = 5;
    public const int maxFleetStateCount = 20;
    public const int maxFxBattleLineCount = 20;
    public const int maxIntegratedInfoCount = 40;

    const string Name = "@MiniRecycler";

    static readonly int CastleInfo = KindId.GetKindValue(KIND_OBJ.UI_CatleInfoDlg);
    static readonly int TradeCityInfo = KindId.GetKindValue(KIND_OBJ.UI_TradeCityInfoDlg);
    static readonly int FleetState = KindId.GetKindValue(KIND_OBJ.UI_FleetStateDlg);
    static readonly int IntegratedHeadUp = KindId.GetKindValue(KIND_OBJ.UI_IntegratedHeadUpDlg);
    static readonly int BattleLine = KindId.GetKindValue(KIND_OBJ.FX_F_BattleLine);

    /// <summary>Templates with these in their path are loaded when they are first needed.</summary>
    static readonly string[] _notAhead = ["Territory", "UI", "Char", "Replay", "F_Castle", "FD_Isle", "FD_Monster"];

    static readonly PerWorld<RecycleManager?> _instance = new(() => null);

    readonly Dictionary<int, Container> _roDict = new(128);
    readonly Dictionary<int, PrefabHolder> _kiDict = new(1024);
    readonly Queue<PreloadSet> _preload_queue = new();

    /// <summary>Made on first use, and again if its node was destroyed.</summary>
    public static RecycleManager Instance
    {
        get
        {
            if (Ok(_instance.Value)) return _instance.Value;
            var node = new Node(Name);
            node.KeepAcrossScenes();
            return _instance.Value = node.Add<RecycleManager>();
        }
    }

    protected override void Created()
    {
        foreach (var holder in PrefabHolder.MakeAll(Node)) _kiDict.TryAdd(holder.kind, holder);

        Ahead(CastleInfo, maxCastleInfoCount);
        Ahead(FleetState, maxFleetStateCount);
        Ahead(IntegratedHeadUp, maxIntegratedInfoCount);
        Ahead(BattleLine, maxFxBattleLineCount);
        foreach (var (first, last) in new[] { (11001, 11030), (11101, 11111), (11121, 11132), (40001, 40001), (40006, 40006) })
            for (var kind = first; kind <= last; kind++) Ahead(kind, maxRecycleCount);
        foreach (var holder in _kiDict.Values)
            if (!Array.Exists(_notAhead, holder.path.Contains)) Ahead(holder.kind, 1);

        void Ahead(int kind, int count) => _preload_queue.Enqueue(new(kind, count));
    }

    protected override void FirstFrame() => Run(Preload());

    /// <summary>A switched-off object, or one in its template's state; null when nobody knows the key.</summary>
    public Node? AcquireInstance(int key)
    {
        var container = ContainerOf(key, null);
        if (container == null)
            Log.Warning($"Unknown Recycle Object Key ID. {key} : {KindId.GetRecycleType(key)}:{key % 10000}");
        return container?.AcquireInstance();
    }

    public void ReleaseInstance(int key, Node? go)
    {
        if (_roDict.TryGetValue(key, out var container)) container.ReleaseInstance(go);
        else Leak($"Unknown Recycle Object Key ID. {key}");
    }

    /// <summary>Makes a live object the template of a key; its copies are parked beside it.</summary>
    public void RegistRecycleObject(int key, Node go)
    {
        if (key < 0) Log.Warning($"Invalid recycle object kind:{key}:{go.Name}");
        else if (_roDict.ContainsKey(key)) Log.Warning($"Already exist recycle object kind:{key}:{go.Name}");
        else _roDict[key] = new(this, key, go, go.Parent);
    }

    public Node? GetRoot(int key) => _roDict.GetValueOrDefault(key)?.Root;

    /// <summary>How many objects of the key were destroyed by others instead of being given back.</summary>
    public int GetDestroyedGOCount(int key) => _roDict.GetValueOrDefault(key)?.CountDestroyed() ?? 0;

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var container in _roDict.Values) text.AppendLine(container.ToString());
        return text.ToString();
    }

    IEnumerator Preload()
    {
        while (_preload_queue.TryDequeue(out var set))
        {
            if (_roDict.TryGetValue(set.kind, out var container)) container.IncreaseInstances(set.count);
            else if (_kiDict.TryGetValue(set.kind, out var holder) && Assets.Exists<Node>(holder.path)) ContainerOf(set.kind, set.count);
            else continue;
            yield return Yielders.GetWaitForSeconds(0.1f);
        }
    }

    /// <summary>The key's container; one that is made here starts with so many copies, or as many as the template says.</summary>
    Container? ContainerOf(int key, int? copies)
    {
        if (_roDict.TryGetValue(key, out var known)) return known;
        if (!_kiDict.TryGetValue(key, out var holder) || Assets.Load<Node>(holder.path) is not { } template) return null;
        holder.Fit?.Invoke(template);
        var prop = template.GetOrAdd<RecycleProp>();
        prop.kind = key;
        var made = _roDict[key] = new(this, key, template, holder.root);
        made.IncreaseInstances(copies ?? prop.cloneCnt);
        return made;
    }

    static void Leak(string text)
    {
        Log.Warning(text);
        GameProfiler.Instance._LOGFILE_DIRECT("MemoryLeak.txt", text);
    }
}
