namespace Pivran.Game.MagicE;

public sealed record IntroStateDependency(
    IntroConfig IntroConfig, List<ButtonStarController> ListButtonStar, SkinNameStar SkinNameStar,
    List<SceneObject> ListPointTextAnswer, TextAnswerController TextAnswer, BackgroundController Background);

/// <summary>Dresses and letters the stars while they are out of sight, and brings the turn's landscape in.</summary>
public sealed class IntroState : GameState<IntroStateDependency, IntroStateData>
{
    protected override async Task Visit(IntroStateData data, CancellationToken visit)
    {
        var (shortWord, longWord) = data;
        ChangeSkins();

        var count = shortWord.Text.Length + 1;
        foreach (var (place, star) in Scene.ListButtonStar.Index())
        {
            star.Owner.SetActive(place < count);
            Scene.ListPointTextAnswer[place].SetActive(place < count);
        }

        var stars = Scene.ListButtonStar[..count];
        foreach (var (place, star) in stars.Index())
        {
            star.IsStarAnswer = place == count - 1;
            star.IsChosen = true;
            star.SetLetter(star.IsStarAnswer ? "e" : $"{shortWord.Text[place]}");
            star.GetLetter().Owner.SetActive(!star.IsStarAnswer);
            star.AudioLetter = shortWord.LetterAudios.ElementAtOrDefault(place);
        }

        Scene.TextAnswer.AudioAnswer = longWord.WordAudio;
        Scene.TextAnswer.SetTextAnswer(longWord.Text);
        Scene.Background.MoveIn();
        await Wait.Milliseconds(Scene.IntroConfig.Delay500, visit);
        Raise(new StateChanel(StateName.Status.IntroFinish, new DataTransfer(stars, shortWord.WordAudio)));
    }

    /// <summary>Each star wears another of the five, by chance.</summary>
    void ChangeSkins()
    {
        var names = Scene.SkinNameStar;
        string[] skins = [names.OrangeStar, names.PinkStar, names.BlueStar, names.SmallYellowStar, names.BigYellowStar];
        foreach (var (star, skin) in Scene.ListButtonStar.Zip(Chance.Shuffled(skins)))
            HandleChangeSkin.ChangeSkin(skin, star.GetSkeleton());
    }
}
