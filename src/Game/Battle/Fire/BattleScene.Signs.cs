namespace GaleHarbour;

// What is written over the ships: what hits have cost them, and what they do besides firing.
public abstract partial class BattleScene
{
    readonly List<N3DFReplayShipDamageDlg> _numbers = [];
    readonly List<N3DFReplayShipBuffDlg> _skills = [];

    public void Tell(BattleShip ship) => Hud.updateAllInfoShip(ship);

    public void ShowNumber(BattleShip ship, int hull, int crew, bool isCritical, string by = "") =>
        ShowNumber(Above(ship, 0.95f), hull, crew, isCritical, by);
    protected void ShowNumber(Vector3 at, int hull, int crew, bool isCritical, string by = "") =>
        Count(at, 0, hull, crew, isCritical, by);
    public void ShowHeal(BattleShip ship, int heal, string by = "") => Count(Above(ship, 0.95f), heal, 0, 0, false, by);

    IEnumerable<PassingSign> SignsAt(Vector3 place) => _numbers.Concat<PassingSign>(_skills).Where(sign => sign.IsAt(place));

    /// <summary>Numbers come up below all that stands there, words above it.</summary>
    void Count(Vector3 at, int heal, int hull, int crew, bool isCritical, string by)
    {
        if (Free(_numbers) is not { } number) return;
        var lowest = SignsAt(at).FirstOrDefault(sign => sign.Below == null);
        number.Show(Camera, at, heal, hull, crew, isCritical, by);
        if (lowest != null) lowest.Below = number;
    }

    protected void Say(BattleShip ship, string text, string icon, Color color)
    {
        var at = Above(ship, 0.95f);
        PassingSign[] signs = [.. SignsAt(at)];
        Free(_skills)?.Show(Camera, at, text, icon, color, Array.Find(signs, sign => signs.All(other => other.Below != sign)));
    }

    static Vector3 Above(BattleShip ship, float high) => ship.Node.Pos + new Vector3(0, high, 0);

    /// <summary>A sign that has faded, or a new one; none while turns are skipped.</summary>
    T? Free<T>(List<T> known) where T : PassingSign, new()
    {
        if (Hud.IsSkipped) return null;
        foreach (var sign in known)
            if (!sign.Node.On) return sign;
        var made = UIFormManager.Instance.InstantiateUIForm3D<T>(typeof(T).Name, Node, Camera);
        if (made != null) known.Add(made);
        return made;
    }
}
