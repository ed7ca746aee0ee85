namespace Pivran.Games.Tests;

public sealed class MouthCheckTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_character_who_speaks_with_his_mouth_shut_is_caught(bool hasMouth)
    {
        using var stage = Stage.Play("DAVIdovizev");
        using var check = new MouthCheck(stage);
        var mouth = stage.Game.GetInChildren<Mouth>()!;
        if (hasMouth) mouth.Enabled = false;
        else mouth.RemoveNow();
        stage.ExpectState("GamePlay");

        var told = Assert.ThrowsAny<Exception>(check.ExpectNoFaults).Message;
        Assert.Contains("no mouth moves from 0.0 s of FlyingSaucer/hello on", told);
    }

    [Fact]
    public void A_sad_face_that_laughs_is_caught()
    {
        using var stage = Stage.Play("RidozAzo");
        using var check = new MouthCheck(stage);
        var mouth = stage.Game.GetInChildren<Mouth>()!;
        mouth.Owner.Add(new Mouth()); // it knows no sad lines
        mouth.RemoveNow();
        stage.ExpectState("GamePlay");

        var told = Assert.ThrowsAny<Exception>(check.ExpectNoFaults).Message;
        Assert.Contains("a sad face laughs while it says JuiceForTheBee/bee-hungry", told);
    }
}
