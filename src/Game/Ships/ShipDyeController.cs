namespace GaleHarbour;

/// <summary>Paints the sails of a ship's model.</summary>
public sealed class ShipDyeController : Component
{
    /// <summary>The colours that players choose from by number; the first is plain canvas.</summary>
    public static readonly Color[] Dyes = [.. new[] { "FFFFFF", "E0665C", "6A97D0", "6CB98E", "F0C65A", "A183C8", "6B7280", "F2A663", "83CCD9", "E596BC", "B98A68", "BFC86A" }.Select(Color.Hex)];

    public void Paint(SHIP_SAIL_PAINTING? painting)
    {
        foreach (var sails in Node.AllBelow<MeshShow>(includeOff: true))
        {
            if (sails.Node.Name is not ("Sails" or "Furled")) continue;
            if (painting == null) sails.Shared = sails.Shared;   // drops what was its own
            else sails.Own.Color = Dyes[painting.ui8Color[0] % Dyes.Length];
        }
    }
}
