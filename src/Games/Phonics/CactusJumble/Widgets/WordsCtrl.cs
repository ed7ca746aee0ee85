using Pivran.Game.Helper;

namespace Pivran.Game.CactusJumble;

/// <summary>The word in the sky, made of the labels from the pots.</summary>
public sealed class WordsCtrl : Component
{
    const float TIME_MOVE_TEXT = 0.5f, TIME_SCALE_TEXT = 0.5f, TIME_SCALE_WORD = 0.5f, TIME_MOVE_WORD = 0.5f;
    const float SCALE_TXT = 2, SCALE_WORD = 1.2f;

    readonly List<TextPhonicCtrl> lstTextPhonicCtrl = [];

    [Scene] DataConfig dataConfig;
    [Scene] SceneObject parentWord, starPosWord, endPosWord;
    [Scene] Color colorHighLight, colorDefault;

    /// <summary>Lets the labels fly in one after the other, each with its own sound.</summary>
    public async Task MoveLstTextInMid(List<TextPhonicCtrl> lstTxt, CancellationToken cancel)
    {
        lstTextPhonicCtrl.AddRange(lstTxt);
        var places = GetLstPosTextMid(lstTxt);
        foreach (var (index, label) in lstTxt.Index())
        {
            label.Owner.SetParent(parentWord);
            label.ScaleTxtPhonic(SCALE_TXT, TIME_SCALE_TEXT);
            PlayAudioHelper.PlayAudio(dataConfig.Audio.LstSfxAppear.ElementAtOrDefault(index));
            await label.MoveTxtPhonic(new(places[index], 0), TIME_MOVE_TEXT).Await(cancel);
        }
    }

    public void SetColorHighLightText(IEnumerable<string> texts) => SetColor(texts, colorHighLight);

    public void SetColorDefaultText(IEnumerable<string> texts) => SetColor(texts, colorDefault);

    public void ScaleWord() => parentWord.ScaleTo(SCALE_WORD, TIME_SCALE_WORD).Eased(Ease.Linear);

    public void MoveWordOutSideScreen() => parentWord.MoveTo(endPosWord.Position, TIME_MOVE_WORD).Eased(Ease.Linear);

    public void Clear()
    {
        lstTextPhonicCtrl.DestroyAll();
        SetParentWordToPosStart();
        parentWord.Scale = Vector2.One;
    }

    static float[] GetLstPosTextMid(List<TextPhonicCtrl> lstTxt) =>
        CentredRow.Places(lstTxt.ConvertAll(label => label.GetWidthText() * SCALE_TXT));

    void SetParentWordToPosStart() => parentWord.Position = starPosWord.Position;

    void SetColor(IEnumerable<string> texts, Color color)
    {
        foreach (var label in lstTextPhonicCtrl.Where(label => texts.Contains(label.Text, StringComparer.OrdinalIgnoreCase)))
            label.SetColorText(color);
    }
}
