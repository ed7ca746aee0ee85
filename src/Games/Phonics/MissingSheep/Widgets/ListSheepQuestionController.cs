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

    /// <summary>The sheep of this turn, from left to right.</summary>
    List<SheepQuestionController> listCurrentSheep = [];

    public int Capacity => listSheepQuestion.Count;

    /// <summary>Keeps the first ones, as many as the word needs.</summary>
    public void SetActiveListSheep(int count)
    {
        listCurrentSheep = listSheepQuestion[..count];
        foreach (var (index, sheep) in listSheepQuestion.Index()) sheep.Owner.SetActive(index < count);
    }

    public void SetPositionInDoor() => listCurrentSheep.ForEach(sheep => sheep.SetPositionInDoor(pointDoor.Position));

    public void SetTextQuestionSheep(List<string> letters)
    {
        foreach (var (sheep, letter) in listCurrentSheep.Zip(letters)) sheep.Question.Value = letter;
    }

    public void SetFontSizeForQuestion(float size) => listCurrentSheep.ForEach(sheep => sheep.Question.FontSize = size);

    /// <summary>Makes a gap of the first sheep that carries the letter, and tells which one it is.</summary>
    public int GetIndexAndSetCoverForSheep(string letter)
    {
        var index = listCurrentSheep.FindIndex(sheep => WordComparer.ByText.Equals(sheep.Question.Value, letter));
        listCurrentSheep[index].Cover();
        return index;
    }

    public void SetPositionSheepCover(int index, Vector2 position) => listCurrentSheep[index].Owner.Position = position;

    public SheepQuestionController GetCoverSheepQuestion() => listCurrentSheep.First(sheep => sheep.IsCover);

    /// <summary>They leave the barn in a random order, each behind those before it. Then the gap shows.</summary>
    public async Task MoveSheeps(IReadOnlyList<SceneObject> places, AudioClip walk, AudioClip bleat, CancellationToken cancel)
    {
        foreach (var (sheep, place) in Chance.Shuffled(listCurrentSheep.Zip(places)))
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

    public void PlayAnimationIdleForListSheep() => listCurrentSheep.ForEach(sheep => sheep.PlayIdle());

    public void Rejoice() => listCurrentSheep.ForEach(sheep => sheep.Rejoice());

    /// <summary>Lifts the letters into that layer.</summary>
    public void SetParentForListQuestion(SceneObject layer) => listCurrentSheep.ForEach(sheep => sheep.SetParentForQuestion(layer));

    public void ScaleListTextQuestion(float seconds) =>
        listCurrentSheep.ForEach(sheep => sheep.AnimateTextScale(ScaleFactor, seconds));

    /// <summary>The letters move side by side onto the target, with room to grow.</summary>
    public void AnimateLettersToWord(SceneObject target, float seconds)
    {
        var left = target.LocalPosition.X - listCurrentSheep.Sum(sheep => sheep.Question.PreferredWidth) * ScaleFactor / 2;
        foreach (var text in listCurrentSheep.Select(sheep => sheep.Question))
        {
            var width = text.PreferredWidth * ScaleFactor;
            text.Owner.MoveLocalTo(target.LocalPosition with { X = left + width / 2 }, seconds);
            left += width;
        }
    }

    public void ResetParentListTextQuestion() => listCurrentSheep.ForEach(sheep => sheep.ResetParentForTextQuestion());
}
