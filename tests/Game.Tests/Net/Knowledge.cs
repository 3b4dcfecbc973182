using System.Collections;
using System.Reflection;

namespace GaleHarbour.Tests;

/// <summary>What a client knows of its player and the world, a line for each value, so that two moments can be compared.</summary>
static class Knowledge
{
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>What runs with the clock, counts changes, belongs to the scene, or is asked for by the page that shows it.</summary>
    static readonly HashSet<string> _passing =
    [
        "Stamp", "_history", "_staminaTime", "PackageCompleteTime", "PackageCompleteTotalTime", "_runningEvents", "RumManage",
        "_restored", "_signIns", "buildPriority",
        "_lists", "_eventPoints", "_eventRankings", "_eventRewards", "MonthRewardShop", "PackageShop", "IsMonthNoticeLogin", "isLoaded",
        "CurCount", "checkSkillList", "Changes", "_workedOutAt",
    ];

    static object[] Models =>
    [
        User.Instance, Territory.Instance, Inventory.Instance, QuestManager.Instance, GuildManager.Instance, GuildPresent.Instance,
        DelegationShop.Instance, ActiveSkillManager.Instance, EquipEnchantManager.Instance, EventManager.Instance, UserDataMgr.Instance,
        ChatRoomManager.Instance, SocialManager.Instance, BlockList.Instance, Meridia.Instance,
    ];

    public static SortedDictionary<string, string> Now()
    {
        var (known, seen) = (new SortedDictionary<string, string>(StringComparer.Ordinal),
            new HashSet<object>(ReferenceEqualityComparer.Instance));
        foreach (var model in Models) Tell(model.GetType().Name, model, known, seen);
        foreach (var building in TerritoryController.Instance!.getAllBuilding().Values)
        {
            Tell($"Port[{building.BuildingData?.posIndex}]", building.BuildingData, known, seen);
            known[$"Port[{building.BuildingData?.posIndex}]"] = building.GetState();
        }
        foreach (var form in (UIForm?[])[UIFormManager.Instance.FindUIForm<MainTopDlg>(),
            UIFormManager.Instance.FindUIForm<MainBottomDlg>(),
            UIFormManager.Instance.FindUIForm<MainWorkerDlg>()])
            if (form != null) Read(form.GetType().Name, form.Node, known);
        return known;
    }

    /// <summary>What stands on a form.</summary>
    static void Read(string name, Engine.Node node, SortedDictionary<string, string> known)
    {
        if (!node.On || node.Name is "Label_UnitDamage" or "Button_chatback01") return;   // a change told for a moment; neighbours talk on
        if (node.Get<Engine.Label>() is { ProcessedText: not "" and var text }) known[name] = text;
        foreach (var kid in node.Kids) Read($"{name}/{kid.Name}", kid, known);
    }

    /// <summary>What two moments know apart, a line for each.</summary>
    public static List<string> Differences(SortedDictionary<string, string> one, SortedDictionary<string, string> other) =>
    [
        .. from name in one.Keys.Union(other.Keys)
        let both = (One: one.GetValueOrDefault(name), Other: other.GetValueOrDefault(name))
        where both.One != both.Other
        select $"{name}: {both.One ?? "-"} | {both.Other ?? "-"}",
    ];

    /// <summary>Tables, nodes and forms are no knowledge, and neither is who listens.</summary>
    static bool IsKnowledge(Type type) => type.Assembly == typeof(User).Assembly && !typeof(Engine.Component).IsAssignableFrom(type)
        || type.Assembly == typeof(Item).Assembly && type.GetMethod("SetData") == null
        || type.Assembly == typeof(BuffTable).Assembly || type.Namespace == "PROTOCOL.COMMON";

    static void Tell(string name, object? value, SortedDictionary<string, string> known, HashSet<object> seen)
    {
        switch (value)
        {
            // What is empty is as good as unknown
            case null or Delegate or Engine.Node or "" or false: return;
            case string or Enum or DateTime or TimeSpan: known[name] = $"{value}"; return;
            case IDictionary entries:
                foreach (DictionaryEntry entry in entries) Tell($"{name}[{entry.Key}]", entry.Value, known, seen);
                return;
            case IEnumerable entries:
                var i = 0;
                foreach (var entry in entries) Tell($"{name}[{i++}]", entry, known, seen);
                return;
        }
        var type = value.GetType();
        if (type.IsPrimitive)
        {
            if (!value.Equals(Activator.CreateInstance(type))) known[name] = $"{value}";
            return;
        }
        if (!type.IsValueType && (!IsKnowledge(type) || !seen.Add(value))) return;
        for (var of = type; of != null && of != typeof(object); of = of.BaseType)
            foreach (var field in of.GetFields(Fields))
            {
                var called = field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;   // a property's own
                if (!_passing.Contains(called)) Tell($"{name}.{called}", field.GetValue(value), known, seen);
            }
    }
}
