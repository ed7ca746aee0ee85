namespace Pivran.Games.Tests;

public sealed class KitTests
{
    [Fact]
    public void A_label_grows_with_its_text_up_to_the_limit_and_shrinks_again()
    {
        using var stage = new Stage();
        stage.OpenText("""<Canvas><Text name="Label" size="10 80" fontSize="60" with="SizeFitter PVText"/></Canvas>""");
        var label = stage.Shown("Label");

        label.Require<PVText>().SetText("a very long sentence indeed", maxWidth: 300);
        stage.Step(3);
        Assert.Equal(300, label.Width);

        label.Require<PVText>().SetText("cat", maxWidth: 300);
        stage.Step(3);
        Assert.InRange(label.Width, 50, 150);
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(0.5f, 0, 0.05f)]
    public void A_blend_ends_a_frame_short_of_its_colour(float seconds, float least, float most)
    {
        using var stage = new Stage();
        stage.OpenText("""<Canvas><Image name="Box" size="100" color="white" with="PVImage"/></Canvas>""");

        stage.Shown("Box").Require<PVImage>().SetColor(Color.Black, seconds);
        stage.Advance(1);

        Assert.InRange(stage.Shown("Box").Require<Image>().Color.R, least, most);
    }
}
