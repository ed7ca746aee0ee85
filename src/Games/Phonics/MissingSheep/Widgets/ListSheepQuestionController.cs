using Pivran.Game.Helper;

namespace Pivran.Game.RadoriruZeder;

/// <summary>The row of sheep that spells the word.</summary>
public sealed class ListSheepQuestionController : Component
{
    const int StepMilliseconds = 400;

    /// <summary>Of the letters in the review.</summary>
    const float ScaleFactor = 2.3f;

    [Scene] List<SheepQuestionController> listSheepQuestion;
    [Scene] SceneObject pointDoor;

    public int Capacity => listSheepQuestion.Count;

    /// <summary>The sheep of this turn, from left to right.</summary>
    public List<SheepQuestionController> Current { get; private set; } = [];

    public void SetTextQuestionSheep(List<string> letters)
    {
        Current = listSheepQuestion[..letters.Count];
        foreach (var sheep in listSheepQuestion) sheep.Owner.SetActive(Current.Contains(sheep));
        foreach (var (sheep, letter) in Current.Zip(letters)) sheep.Question.Value = letter;
        SetPositionInDoor();
    }

    public void SetPositionInDoor() => Current.ForEach(sheep => sheep.SetPositionInDoor(pointDoor.Position));

    public SheepQuestionController GetCoverSheepQuestion() => Current.First(sheep => sheep.IsCover);

    /// <summary>They leave the barn in a random order, each behind those before it. Then the gap shows.</summary>
    public async Task MoveSheeps(IReadOnlyList<SceneObject> places, AudioClip walk, AudioClip bleat, CancellationToken cancel)
    {
        foreach (var (sheep, place) in Chance.Shuffled(Current.Zip(places)))
        {
            sheep.Owner.MoveToBack();
            if (!sheep.IsCover)
            {
                PlayAudioHelper.PlayAudio(walk, isShareAudioSource: true);
                sheep.WalkTo(place.Position);
                PlayAudioHelper.PlayAudio(bleat);
            }

            await Wait.Milliseconds(StepMilliseconds, cancel);
        }

        await Wait.Milliseconds(StepMilliseconds * Capacity, cancel);
        GetCoverSheepQuestion().FadeCoverIn();
    }

    /// <summary>The letters grow and move side by side onto the target, in its layer.</summary>
    public void AnimateLettersToWord(SceneObject target, float seconds)
    {
        var left = target.LocalPosition.X - Current.Sum(sheep => sheep.Question.PreferredWidth) * ScaleFactor / 2;
        foreach (var text in Current.Select(sheep => sheep.Question))
        {
            var width = text.PreferredWidth * ScaleFactor;
            text.Owner.SetParent(target.Parent);
            text.Owner.Rotation = 0;
            text.Owner.MoveLocalTo(target.LocalPosition with { X = left + width / 2 }, seconds);
            text.Owner.ScaleTo(ScaleFactor, seconds).Eased(Ease.OutBack);
            left += width;
        }
    }
}
