namespace Pivran.Game.MagicE;

public sealed record IntroStateDependency(
    IntroConfig IntroConfig, List<ButtonStarController> ListButtonStar, SkinNameStar SkinNameStar,
    List<SceneObject> ListPointTextAnswer, TextAnswerController TextAnswer, BackgroundController Background);

/// <summary>Dresses and letters the stars while they are out of sight, and brings the turn's landscape in.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var (shortWord, longWord) = (IntroStateData)data!;
        HandleChangeSkin.ChangeSkin(Scene.SkinNameStar, Scene.ListButtonStar);

        var count = shortWord.Text.Length + 1;
        foreach (var (place, star) in Scene.ListButtonStar.Index())
        {
            star.Owner.SetActive(place < count);
            Scene.ListPointTextAnswer[place].SetActive(place < count);
        }

        // The magic e is silent, unless the configuration gives it a sound.
        var stars = Scene.ListButtonStar[..count];
        foreach (var (place, letter) in $"{shortWord.Text}e".Index())
            stars[place].SetLetter(letter, shortWord.LetterAudios.ElementAtOrDefault(place), isStarAnswer: place == count - 1);

        Scene.TextAnswer.SetTextAnswer(longWord);
        Scene.Background.MoveIn();
        await Wait.Milliseconds(Scene.IntroConfig.Delay500, visit);
        Raise(new StateChanel(StateName.Status.IntroFinish, new DataTransfer(stars, shortWord.WordAudio)));
    }
}
