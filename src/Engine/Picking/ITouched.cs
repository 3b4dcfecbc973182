namespace GaleHarbour.Engine;

/// <summary>
/// Told in the fixed step in which another collider begins to touch one of its node's that wants <see cref="Collider.Contact"/>.
/// </summary>
public interface ITouched
{
    void OnTouched(Collider other);
}
