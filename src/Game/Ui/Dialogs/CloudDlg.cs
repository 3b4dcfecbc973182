namespace GaleHarbour;

/// <summary>Clouds that close over the screen and part again.</summary>
[Form(StaysAfter = typeof(StoryStage))]
public sealed class CloudDlg : UIForm
{
    public enum Components { Anim, Sprite_Cloud01, Sprite_Cloud02, Sprite_Cloud03, Sprite_Cloud04 }

    const float Seconds = 0.7f;
    /// <summary>They close over so much; for a larger window they grow.</summary>
    static readonly Vector2 _covered = new(800, 1280);

    public override void Open()
    {
        base.Open();
        IsStatic = true;
        if (Node.GetAbove<UiRoot>() is { } root)
            GetGameObject(Components.Anim)?.LocalScale = new(MathF.Max(1, MathF.Max(root.Width / _covered.X, root.Height / _covered.Y)));
        for (var cloud = Components.Sprite_Cloud01; cloud <= Components.Sprite_Cloud04; cloud++)
        {
            if (GetGameObject(cloud) is not { } node) continue;
            var place = node.LocalPos;
            // They come from the side on which they lie.
            var away = place + new Vector3(place.X < 0 ? -900 : 900, 0, 0);
            node.LocalPos = away;
            Tween.Move(node, place, Seconds).Ease(Ease.OutCubic).OnDone(() => Tween.Move(node, away, Seconds).Ease(Ease.InCubic));
        }
        CloseToTime(2 * Seconds);
    }
}
