using Pivran.UI.Lesson;

namespace Pivran.Sessions.Tests;

public sealed class MapRoadTests
{
    [Theory]
    [InlineData(10, 130, "20 0, 60 40, 120 0, 130 10")]
    [InlineData(130, 75, "120 0, 75 30")]
    [InlineData(10, -25, "-25 30")]
    public void A_walk_passes_the_waypoints_between_and_ends_at_the_roads_height(float from, float to, string path)
    {
        var road = new MapRoad([new(20, 0), new(60, 40)], period: 100);

        Assert.Equal(path, string.Join(", ", road.Path(from, to).Select(point => $"{point.X:0} {point.Y:0}")));
    }
}
