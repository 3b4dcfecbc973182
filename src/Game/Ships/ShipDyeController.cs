namespace GaleHarbour;

/// <summary>
/// Paints the sails of a ship's model with a pattern in two colours and an emblem. With all of them 0 they are as the sailmaker left them.
/// </summary>
public sealed class ShipDyeController : Component
{
    int sailIndex, symbolIndex, sailColorIndex, sailColorIndex1, symbolColorIndex;

    public void SetSail(int texIndex) => Put(ref sailIndex, texIndex);
    public void SetSymbol(int texIndex) => Put(ref symbolIndex, texIndex);
    public void SetSailColor(int colorIndex) => Put(ref sailColorIndex, colorIndex);
    public void SetSailColor1(int colorIndex) => Put(ref sailColorIndex1, colorIndex);
    public void SetSymbolColor(int colorIndex) => Put(ref symbolColorIndex, colorIndex);

    /// <param name="painting">Null takes the paint off.</param>
    public void Paint(SHIP_SAIL_PAINTING? painting)
    {
        (sailIndex, symbolIndex) = ((int)(painting?.ui8Pettern ?? 0), (int)(painting?.ui8Symbol ?? 0));
        (sailColorIndex, sailColorIndex1, symbolColorIndex) = painting == null ? default
            : ((int)painting.ui8Color[0], (int)painting.ui8Color[1], (int)painting.ui8Color[2]);
        Show();
    }

    void Put(ref int index, int value)
    {
        index = value;
        Show();
    }

    void Show()
    {
        var isPlain = (sailIndex | symbolIndex | sailColorIndex | sailColorIndex1 | symbolColorIndex) == 0;
        foreach (var sails in Node.AllBelow<MeshShow>(includeOff: true))
        {
            if (sails.Node.Name is not ("Sails" or "Furled")) continue;
            if (isPlain) sails.Shared = sails.Shared;   // drops what was its own
            else
            {
                if (sails.Own.Shader != Shader.Sail) sails.Own = new(Shader.Sail);
                Fill(sails.Own.Params, hasEmblem: sails.Node.Name == "Sails");
            }
        }
    }

    void Fill(ParamSet paint, bool hasEmblem)
    {
        var game = GameMain.Instance;
        paint.Set("_MaskTex", At(game.sailTexures, sailIndex));
        paint.Set("_SymbolTex", hasEmblem ? At(game.symbolTexures, symbolIndex) : null);
        foreach (var (name, index) in ((string, int)[])[("Sail{0}Color", sailColorIndex), ("Sail{0}Color1", sailColorIndex1),
            ("Symbol{0}Color", symbolColorIndex)])
        {
            var dye = At(game.dyeColors, index);
            paint.Set("_" + name.Replace("{0}", ""), dye.color);
            paint.Set("_" + name.Replace("{0}", "Shadow"), dye.color1);
        }
    }

    /// <summary>A number that the tables do not know, from a newer server, is taken for the first.</summary>
    static T? At<T>(T[] all, int index) => index < all.Length ? all[index] : all.FirstOrDefault();
}
