using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class ClipCallTests
{
    [Fact]
    public void A_clip_puts_an_effect_on_its_model_and_takes_it_away_at_their_moments()
    {
        using var client = new TestClient();
        client.EnterPort("captain");
        var model = new Node("Model");
        var place = new Node("DM_FX", model);
        var animator = new Node("Body", model).Add<StateAnim>();
        animator.Graph = new StateGraph().Add("Roar", 2, false, new KeyClip("Roar", 2)
            .Event(0.5f, "LinkDMFxEffect", nameof(KIND_OBJ.FX_Field_ShipStun)).Event(0.5f, "play3D", "SFX_C_NewMail;SFX_C_Notice")
            .Event(1.5f, "RemoveDMFXEffect", nameof(KIND_OBJ.FX_Field_ShipStun)));
        client.Run(0.3f);
        Assert.Empty(place.Kids);
        client.Run(0.5f);
        Assert.Equal(nameof(KIND_OBJ.FX_Field_ShipStun), Assert.Single(place.Kids).Name.Split(' ', '(')[0]);
        client.Run(1);
        Assert.Empty(place.Kids);
    }
}
