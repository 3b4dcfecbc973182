namespace GaleHarbour;

/// <summary>A floor on the way down, with its captain, and steps that lead to the next.</summary>
public sealed class GridItem_ChallengeNode : Row<ChallengeNode>
{
    public enum Components { Place, Sign, Step1, Step2, Step3, Sprite_Select, Sprite_Face, Sprite_Lock, Label_PirateNum, Stars, Star1,
        Star2, Star3, Label_PiraiteName }

    /// <summary>How far the columns of the way are apart, the floors, and the sign from its captain.</summary>
    const float Column = 92, Height = 210, Beside = 182;
    const int Middle = 2, Steps = 3;

    static readonly Color _taken = new(0.99f, 0.92f, 0.8f, 1), _open = new(0.98f, 0.99f, 0.26f, 1), _far = new(0.62f, 0.64f, 0.72f, 1);

    protected override void BindEvents() => BindTap(Choose);

    protected override void Show(ChallengeNode floor)
    {
        var (clear, locked) = (floor.Clear, floor.IsLocked);
        var x = (floor.Row.Pos.X - Middle) * Column;
        Move(Components.Place, x, 0);
        Move(Components.Sign, x + (x > 0 ? -Beside : Beside), 12);
        for (var i = 0; i < Steps; i++)
        {
            SetActive(Components.Step1 + i, floor.Next != null);
            if (floor.Next == null) continue;
            var way = 0.39f + 0.08f * i;   // between his stars and the number of the next one
            Move(Components.Step1 + i, x + (floor.Next.Pos.X - floor.Row.Pos.X) * Column * way, -Height * way);
            SetSpriteGray(Components.Step1 + i, clear == null);
        }
        SetActive(Components.Sprite_Select, IsChosen);
        SetPortrait_Lord(Components.Sprite_Face, ChallengeNode.FaceOf(floor.Row.Portrait));
        SetSpriteGray(Components.Sprite_Face, locked);
        SetActive(Components.Sprite_Lock, locked);
        SetText(Components.Label_PirateNum, floor.Row.Level, true);
        SetText(Components.Label_PiraiteName, clear is { Point: > 0 }
            ? $"{Text(floor.Row.Name)}\n{Text("UI_INFO_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_GET_POINT", $"{clear.Point:N0}")}"
            : Text(floor.Row.Name));
        SetTextColor(Components.Label_PiraiteName, clear != null ? _taken : locked ? _far : _open);
        SetActive(Components.Stars, clear is { Point: 0 });
        for (var i = 0; i < 3; i++) SetSpriteGray(Components.Star1 + i, i >= (clear?.Grade ?? 0));
        Node.Get<Cell>()?.Lay();
    }

    void Move(Components part, float x, float y) => FindControl<Cell>(part)?.Fixed = new Vector2(x, y);
}
