namespace GaleHarbour;

/// <summary>Packs a type and a sub-kind into the key by which the recycler knows its objects, and takes it apart.</summary>
public static class KindId
{
    const int Step = 10000;

    public static int GetKindValue(RecycleType type, int subKind) => (int)type * Step + subKind;

    public static int GetKindValue(KIND_OBJ objectKind) => GetKindValue(TypeOf(objectKind), (int)objectKind);

    public static RecycleType GetRecycleType(int key) => (RecycleType)(key / Step);

    public static int GetSubKind(RecycleType type, int key) => key - (int)type * Step;

    static RecycleType TypeOf(KIND_OBJ kind) => kind switch
    {
        > KIND_OBJ._FX_ALL_BEGIN_ and < KIND_OBJ._FX_ALL_END_ => RecycleType.Effect,
        > KIND_OBJ._UI_BEGIN_ and < KIND_OBJ._UI_END_ => RecycleType.UI,
        _ => RecycleType.Object,
    };
}
