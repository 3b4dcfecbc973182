namespace GaleHarbour;

/// <summary>
/// Paints the sails of a ship's model with a pattern in two colours and an emblem. With all of them 0 they are as the sailmaker left them.
/// </summary>
public sealed class ShipDyeController : Component
{
    /// <param name="painting">Null takes the paint off.</param>
    public void Paint(SHIP_SAIL_PAINTING? painting)
    {
        CombatShipSailPainting dyes = painting == null ? default
            : new(painting.ui8Pettern, painting.ui8Symbol, painting.ui8Color[0], painting.ui8Color[1], painting.ui8Color[2]);
        foreach (var sails in Node.AllBelow<MeshShow>(includeOff: true))
        {
            if (sails.Node.Name is not ("Sails" or "Furled")) continue;
            if (dyes == default) sails.Shared = sails.Shared;   // drops what was its own
            else
            {
                if (sails.Own.Shader != Shader.Sail) sails.Own = new(Shader.Sail);
                Fill(sails.Own.Params, dyes, hasEmblem: sails.Node.Name == "Sails");
            }
        }
    }

    /// <summary>Gives a sail's shader its dyes; plain sails keep what they have.</summary>
    public static void Fill(ParamSet paint, CombatShipSailPainting dyes, bool hasEmblem = true)
    {
        if (dyes == default) return;
        var game = GameMain.Instance;
        paint.Set("_MaskTex", At(game.sailTexures, dyes.Pattern));
        paint.Set("_SymbolTex", hasEmblem ? At(game.symbolTexures, dyes.Symbol) : null);
        foreach (var (name, index) in ((string, uint)[])[("Sail{0}Color", dyes.PColor1), ("Sail{0}Color1", dyes.PColor2),
            ("Symbol{0}Color", dyes.SColor1)])
        {
            var dye = At(game.dyeColors, index);
            paint.Set("_" + name.Replace("{0}", ""), dye.color);
            paint.Set("_" + name.Replace("{0}", "Shadow"), dye.color1);
        }
    }

    /// <summary>A number that the tables do not know, from a newer server, is taken for the first.</summary>
    static T? At<T>(T[] all, uint index) => index < all.Length ? all[index] : all.FirstOrDefault();
}
