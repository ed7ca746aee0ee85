namespace Pivran.Manager.Story.AIStory.Utilities;

public static class ImageScalingHelper
{
    public static void ScaleImageToParentWidth(Image image, bool preserveAspectRatio)
    {
        var thing = image.Owner;
        var width = thing.Parent!.Width;
        if (preserveAspectRatio && thing.Width > 0) thing.Height = width * thing.Height / thing.Width;
        thing.Width = width;
    }
}
