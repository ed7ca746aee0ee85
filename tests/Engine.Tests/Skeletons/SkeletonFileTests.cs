namespace Pivran.Engine.Tests;

public sealed class SkeletonFileTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1), Yellow = new(1, 1, 0);

    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    (Color Head, Color Body) Seen => (stage.ColorAt(960, 690), stage.ColorAt(960, 590));

    [Fact]
    public void Parts_are_drawn_in_their_places_with_their_looks_and_skins()
    {
        var puppet = Puppet.On(stage);
        Assert.Equal((Blue, Red), Seen);

        puppet.Play("faint");
        stage.Advance(0.6);
        Assert.Equal((Green, Red), Seen);

        puppet.Reinitialize();
        puppet.Skeleton.SetSkin("ill");
        Assert.Equal((Green, Yellow), Seen);

        var (plain, custom) = (puppet.Data!.DefaultSkin, new Skin("custom"));
        custom.SetAttachment("body", "body",
            plain.GetAttachment("body", "body")!.WithPicture(plain.GetAttachment("head", "sick")!.Sprite));
        puppet.Skeleton.Skin = custom;
        Assert.Equal((Blue, Green), Seen);
    }

    [Fact]
    public void A_derived_skeleton_retimes_and_adds_without_changing_its_base()
    {
        stage.AddFiles(
            ("Test/puppet.svg", Puppet.Picture),
            ("Test/puppet.skeleton", "animation go 1\n  body x 0 50%\n  event 0.5 half"),
            ("Test/slow.skeleton", "base puppet\nuse \"Big hop\"=jump\nanimation go like go 4\n  event 1 early bell.ogg"));
        var slow = Catalogue.LoadNow<SkeletonData>("slow")!;

        Assert.Equal([("Big hop", 0.9f), ("go", 4f)], slow.Animations.Select(animation => (animation.Name, animation.Duration)));
        Assert.Equal([new("early", "bell.ogg"), new SkeletonEvent("half")], slow.Events);
        Assert.Single(Catalogue.LoadNow<SkeletonData>("Test/puppet")!.Events);
    }

    [Theory]
    [InlineData("bonne arm", "broken.skeleton:1: There is no kind of line called 'bonne'. Did you mean 'bone'?")]
    [InlineData("use jmup", "Did you mean 'jump'?")]
    [InlineData("animation a 1\n  haed x 0 1", "broken.skeleton:2: There is no bone 'haed'. Did you mean 'head'?")]
    [InlineData("animation a 1\n  head show sik", "Did you mean 'sick'?")]
    [InlineData("animation a 1\n  head x 0 2:5", "The time 2 lies outside the animation.")]
    [InlineData("animation a 1\n  head x 0.8:1 0.2:5", "not in the order of time")]
    [InlineData("animation a 1\n  head x", "ends where a value should follow")]
    [InlineData("animation a NaN", "'NaN' is not a number.")]
    [InlineData("bone head on hat\nbone hat on head", "There is no bone 'hat'.")]
    [InlineData("base broken", "its own base")]
    [InlineData("picture nowhere", "broken.skeleton:1: There is no file 'nowhere'")]
    [InlineData("picture torn", "torn.svg: It is no SVG")]
    [InlineData("picture photo", "broken.skeleton:1: The picture \"head\" cannot be read: <image> is not supported.")]
    public void A_damaged_file_says_what_is_wrong_and_where(string text, string message)
    {
        stage.AddFiles(("Test/broken.svg", Puppet.Picture), ("Test/torn.svg", Puppet.Picture[..150]),
            ("Test/photo.svg", """<svg xmlns="http://www.w3.org/2000/svg"><g id="head"><image/></g></svg>"""),
            ("Test/broken.skeleton", text));
        Assert.Null(Catalogue.LoadNow<SkeletonData>("broken"));
        stage.ExpectLogged(message);
    }

    [Fact]
    public void Every_ready_movement_fits_a_skeleton_that_has_hardly_any_bones()
    {
        var puppet = Puppet.On(stage, $"use {string.Join(' ', AnimationReader.ReadyMovements)}");
        Assert.All(AnimationReader.ReadyMovements, name => Assert.True(puppet.HasAnimation(name)));
    }

    [Fact]
    public void Every_skeleton_of_the_project_loads_and_has_an_animation()
    {
        foreach (var path in Stage.Sources.Index.Paths.Where(path => path.EndsWith(".skeleton")))
            Assert.True(Stage.Sources.Load<SkeletonData>(path)?.Animations.Count > 0,
                $"{path} {string.Join('\n', stage.Errors)}");
    }
}
