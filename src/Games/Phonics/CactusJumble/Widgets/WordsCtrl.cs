using Pivran.Game.Helper;

namespace Pivran.Game.CactusJumble;

/// <summary>The word in the sky, made of the labels from the pots.</summary>
public sealed class WordsCtrl : Component
{
    const float TIME_MOVE_TEXT = 0.5f, TIME_SCALE_WORD = 0.5f, TIME_MOVE_WORD = 0.5f, SCALE_TXT = 2, SCALE_WORD = 1.2f;

    readonly List<TextPhonicCtrl> lstTextPhonicCtrl = [];

    [Scene] SceneObject parentWord, starPosWord, endPosWord;
    [Scene] Color colorHighLight, colorDefault;

    /// <summary>Lets the labels fly in one after the other, each with its own sound.</summary>
    public async Task MoveLstTextInMid(List<TextPhonicCtrl> labels, List<AudioClip> sounds, CancellationToken cancel)
    {
        lstTextPhonicCtrl.AddRange(labels);
        var places = CentredRow.Places(labels.ConvertAll(label => label.GetWidthText() * SCALE_TXT));
        foreach (var (index, label) in labels.Index())
        {
            label.Owner.SetParent(parentWord);
            label.Owner.ScaleTo(SCALE_TXT, TIME_MOVE_TEXT).Eased(Ease.Linear);
            PlayAudioHelper.PlayAudio(sounds.ElementAtOrDefault(index));
            await label.Owner.MoveLocalTo(new(places[index], 0), TIME_MOVE_TEXT).Eased(Ease.Linear).Await(cancel);
        }
    }

    public void SetColorHighLightText(IEnumerable<string> texts) => SetColor(texts, colorHighLight);

    public void SetColorDefaultText(IEnumerable<string> texts) => SetColor(texts, colorDefault);

    public void ScaleWord() => parentWord.ScaleTo(SCALE_WORD, TIME_SCALE_WORD).Eased(Ease.Linear);

    public void MoveWordOutSideScreen() => parentWord.MoveTo(endPosWord.Position, TIME_MOVE_WORD).Eased(Ease.Linear);

    public void Clear()
    {
        lstTextPhonicCtrl.DestroyAll();
        parentWord.Position = starPosWord.Position;
        parentWord.Scale = Vector2.One;
    }

    void SetColor(IEnumerable<string> texts, Color color)
    {
        foreach (var label in lstTextPhonicCtrl.Where(label => texts.Contains(label.Text, StringComparer.OrdinalIgnoreCase)))
            label.SetColorText(color);
    }
}
