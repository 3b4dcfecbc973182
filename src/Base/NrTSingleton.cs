using System.Reflection;

namespace GaleHarbour;

/// <summary>Gives a class one instance in each world, made on first use through its non-public constructor.</summary>
public abstract class NrTSingleton<T> where T : class
{
    static readonly PerWorld<T?> _instance = new(() => null, lent: true);

    public static T Instance => _instance.Value ?? Create();

    static T Create()
    {
        var type = typeof(T);
        if (type.GetConstructors().Length > 0)
            throw new InvalidOperationException(type.FullName + " has one more public constructors so the property cannot be enforced.");
        var constructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)
            ?? throw new InvalidOperationException(type.FullName
                + " doesn't have a private/protected constructor so the property cannnot be enforced.");

        T made;
        try
        {
            made = (T)constructor.Invoke(null);
        }
        catch (TargetInvocationException e)
        {
            throw new InvalidOperationException("The singleton couldnt be constructed, check if " + type.FullName
                + " has a default constructor", e.InnerException);
        }
        _instance.Value = made;   // before Initialize, which may read Instance
        type.GetMethod("Initialize", Type.EmptyTypes)?.Invoke(made, null);
        return made;
    }
}
