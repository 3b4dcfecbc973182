using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class NkUtilTests : IDisposable
{
    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_search_goes_down_before_it_goes_on()
    {
        var root = new Node("Root");
        var deep = new Node("Door_A", new Node("Hall", root));
        var flat = new Node("Door_A", root);
        Assert.Same(deep, NkUtil.GetChild(root, "Door_A"));
        Assert.Same(flat, NkUtil.GetChildNoRecursive(root, "Door_A"));
        Assert.Same(deep, NkUtil.GetChildContainsToLower(root, "door"));
        Assert.Null(NkUtil.GetChildContainsToLower(root, "Door"));
    }

    [Theory]
    [InlineData(7, "007")]
    [InlineData(1234, "234")]
    [InlineData(-5, "0-5")]
    public void Codes_have_three_places(int item, string code) => Assert.Equal(code, NkUtil.MakeCode(item));

    [Fact]
    public void A_vector_text_has_three_parts()
    {
        Assert.Equal(new Vector3(1, 2.5f, -3), NkUtil.stringToVector3("1,2.5,-3"));
        Assert.Equal(Vector3.Zero, NkUtil.stringToVector3("1,2"));
    }

    [Fact]
    public void Waits_are_shared_until_there_are_too_many()
    {
        var half = Yielders.GetWaitForSeconds(0.5f);
        Assert.Same(half, Yielders.GetWaitForSeconds(0.5f));
        for (var i = 1; i <= 300; i++) Yielders.GetWaitForSeconds(i);
        Assert.Equal(1, Yielders.GetDicCount);
    }
}
