namespace Pivran.Game.MagicE;

public static class HandleChangeSkin
{
    /// <summary>A skin that the star does not have changes nothing.</summary>
    public static void ChangeSkin(string skinName, SkeletonGraphic star)
    {
        if (star.Skeleton.Data.FindSkin(skinName) is not null) star.SetSkin(skinName);
    }
}
