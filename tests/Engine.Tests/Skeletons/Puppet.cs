namespace Pivran.Engine.Tests;

/// <summary>A red square with a blue one for a head, 200 units high, standing in the middle of the screen.</summary>
static class Puppet
{
    public const string Picture = """
        <svg xmlns="http://www.w3.org/2000/svg" width="200" height="200">
          <defs><linearGradient id="paint"><stop stop-color="#FF0000"/></linearGradient></defs>
          <g id="body"><rect x="50" y="100" width="100" height="100" fill="url(#paint)"/></g>
          <g id="head"><rect x="50" y="0" width="100" height="100" fill="#0000FF"/></g>
          <g id="head:sick"><rect x="50" y="0" width="100" height="100" fill="#00FF00"/></g>
        </svg>
        """;

    const string Bones = """
        origin 100 200
        mix 0.2
        bone head at 100 100 to 100 0
        skin ill head=sick #FF0000=#FFFF00
        animation slide 1
          body x linear 0 100
          event 0 off
          event 0.5 half
          event 100% there
        animation lift 1
          body y 40
        animation faint 1
          head show normal sick
        animation spin 0.5
          body turn linear 0 360
        """;

    public static SkeletonGraphic On(Stage stage, string moreLines = "")
    {
        stage.AddFiles(
            ("Test/puppet.svg", Picture),
            ("Test/puppet.skeleton", $"{Bones}\n{moreLines}"),
            ("Test/Puppet.scene", """<Canvas><SkeletonGraphic name="Puppet" data="puppet" at="0 0"/></Canvas>"""));
        return stage.Open<SkeletonGraphic>("Test/Puppet");
    }

    public static Vector2 PlaceOf(this SkeletonGraphic puppet, string bone) =>
        Vector2.Round(puppet.Skeleton.FindBone(bone)!.Position);
}
