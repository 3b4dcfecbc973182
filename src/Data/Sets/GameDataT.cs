namespace GaleHarbour;

/// <summary>A data set that is found by its class.</summary>
public abstract class GameDataT<T> : GameData where T : GameDataT<T>, new()
{
    static readonly PerWorld<T?> m_refThis = new(() => null, lent: true);

    protected GameDataT()
    {
        m_refThis.Value = (T)this;
        m_const_datas.BindConstFields((T)this);
    }

    /// <summary>The set that was made last; before any is loaded, one without rows.</summary>
    public static T Ref => m_refThis.Value ?? new T();

    public override string ToString() => $"{typeof(T).Name} [{IsSuccess}]";
}
