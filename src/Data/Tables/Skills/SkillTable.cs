/*
 * Groups skill rows by kind and finds a level by its index in the group, which is why Add checks
 * the order. The lookups go through GetByKind, so an override of it, as in TableRoyalSocietyInfo,
 * also limits Get, GetMaxLevel and GetBuffElems.
 */
namespace GaleHarbour;

/// <summary>A table of skills whose levels follow each other in the file, from level 0 on.</summary>
public abstract class SkillTable<TSelf, TRow>(Func<TRow, int> kind, Func<TRow, int> level) : GroupTable<TSelf, int, TRow>(kind)
    where TSelf : class
    where TRow : class, ISetRow, IBuffSource
{
    public override void Add(TRow row)
    {
        base.Add(row);
        // The row is already in its group, so its index is the count less one: the third row must
        // be level 2. A misplaced row is reported but stays.
        var place = Groups[KeyOf(row)].Count - 1;
        if (level(row) != place)
            NDebug.LogError($"{typeof(TRow).Name}: level {level(row)} of {KeyOf(row)} stands where level {place} belongs.");
    }

    public TRow? Get(int kind, int level) =>
        GetByKind(kind) is { } levels && level >= 0 && level < levels.Count ? levels[level] : null;

    /// <summary>
    /// The result is 0 for an unknown kind as well as for one with level 0 alone.
    /// </summary>
    public int GetMaxLevel(int kind) => GetByKind(kind) is { } levels ? levels.Count - 1 : 0;

    public bool GetBuffElems(int kind, int level, List<NrBuffElemInfo> buffElems) => Get(kind, level).CopyTo(buffElems);
}
