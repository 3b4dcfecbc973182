namespace GaleHarbour;

// Where the camera should look for a cell, and what is on the screen.
public static partial class PublicUIMethod
{
    public static Vector3 GetFinalCamPos(Vector3 targetPosition) => GetFinalCamPos((int)targetPosition.X, (int)targetPosition.Z);

    /// <summary>The middle of the player's own isle.</summary>
    public static Vector3 GetHomeCamPos(FieldType type) => new(User.Instance.Field_Pos_X(type) + 1, 0, User.Instance.Field_Pos_Y(type) + 1);

    /// <summary>The middle of what covers the cell.</summary>
    public static Vector3 GetFinalCamPos(int cellX, int cellY)
    {
        if (FieldMapManager.Get(User.Instance.Field_Type) is not { } sea) return new(cellX, 0, cellY);
        var (x, y, size) = sea.fMap.GetCovering(cellX, cellY);
        return new(x + size / 2f, 0, y + size / 2f);
    }

    /// <summary>On the screen, or that many pixels beside it.</summary>
    public static bool isInScreenPos(Camera? viewCamera, Vector3 postion, float limit)
    {
        if (!Ok(viewCamera)) return false;
        var at = viewCamera.WorldToScreen(postion);
        return at.X >= -limit && at.X <= Display.Width + limit && at.Y >= -limit && at.Y <= Display.Height + limit;
    }
}
