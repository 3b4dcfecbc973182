using System.Numerics;

namespace GaleHarbour.Tests;

/// <summary>The pictures of the shop's packages; as JPG they belong into assets/shop.</summary>
public class ShopGallery
{
    /// <param name="afloat">Puts the barrels there that drift in the harbour.</param>
    static Texture Shot(string plate, float distance, float height, Vector3 aside = default, bool afloat = false) =>
        Studio.Shoot(1280, 576, () =>
    {
        ArtGallery.BuildPort(default, 50);
        var port = Node.FindActive("@TerritoryRoot")!;
        var at = port.Find(plate)!.Pos + aside;
        if (afloat) ArtGallery.Put("Char/3D_Prefabs/T_BarrelPack_01", at, 200);
        var camera = Node.FindActive("Camera")!;
        at.Y += afloat ? 0.6f : 1;
        camera.Pos = at + Vector3.Normalize(new(-1, height * MathF.Sqrt(2), -1)) * distance;
        camera.LookAt(at);
    }, 2);

    [Fact]
    public void Pictures()
    {
        foreach (var (name, picture) in ((string, Texture)[])
            [("yard", Shot("Plate_03", 11, 0.5f)), ("crane", Shot("Plate_04", 9.5f, 0.5f)), ("larder", Shot("Plate_05", 9.5f, 0.5f)),
            ("scholar", Shot("Plate_11", 12, 0.8f)), ("mason", Shot("Plate_01", 17, 0.5f)),
            ("chest", Shot("Ship_Plate_05", 4.2f, 0.4f, new(2, 0, 5), afloat: true))])
            Studio.Write("shop-" + name, picture);
    }
}
