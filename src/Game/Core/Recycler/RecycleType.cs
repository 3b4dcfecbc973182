namespace GaleHarbour;

/// <summary>The kinds of recycled objects: the ten thousands of a recycle key.</summary>
public enum RecycleType
{
    Empty,
    Object,
    Effect,
    T_Dummy,
    F_Dummy,
    UI,
}
