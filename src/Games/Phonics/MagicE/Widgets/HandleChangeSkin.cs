namespace Pivran.Game.MagicE;

public static class HandleChangeSkin
{
    /// <summary>Gives each star another of the five skins, by chance.</summary>
    public static void ChangeSkin(SkinNameStar names, List<ButtonStarController> stars)
    {
        string[] skins = [names.OrangeStar, names.PinkStar, names.BlueStar, names.SmallYellowStar, names.BigYellowStar];
        foreach (var (star, skin) in stars.Zip(Chance.Shuffled(skins))) star.GetSkeleton().SetSkin(skin);
    }
}
