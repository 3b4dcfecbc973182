namespace GaleHarbour;

// Where the camera should look for a cell, and what is on the screen.
public static partial class PublicUIMethod
{
    public static Vector3 GetFinalCamPos(Vector3 targetPosition) => Pending.Value(targetPosition);
    public static Vector3 GetFinalCamPos(int cellX, int cellY) => GetFinalCamPos(new Vector3(cellX, 0, cellY));

    /// <summary>On the screen, or that many pixels beside it.</summary>
    public static bool isInScreenPos(Camera? viewCamera, Vector3 postion, float limit)
    {
        if (!Ok(viewCamera)) return false;
        var at = viewCamera.WorldToScreen(postion);
        return at.X >= -limit && at.X <= Display.Width + limit && at.Y >= -limit && at.Y <= Display.Height + limit;
    }
}
