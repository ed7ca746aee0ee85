/*
 * Lays out the question of a turn and later joins its pieces into the whole word. Build fills the
 * row from the turn's runs and keeps TextWord invisible behind them; CloseUp slides the pieces to
 * their letters in TextWord and then swaps the two. Clear must come before the next Build, which
 * appends to the same list.
 */
using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>The picture, and beside it the word in pieces and dashed boxes. It shrinks when they are wider than it.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class QuestionRow : Component
{
    const float PieceGap = 12, PictureGap = 60, FadeSeconds = 0.3f, CloseUpSeconds = 0.35f;

    /// <summary>
    /// The run is kept with its item so that CloseUp knows which letters of the whole word the item
    /// stands for.
    /// </summary>
    readonly List<(Component Item, LetterRun Run)> allItemList = [];

    [Scene] BEMC05FSIWText itemTextQuestion;
    [Scene] BEMC05FSIWDashBox dashedBox;
    [Scene] CanvasGroup uiContentTextQuestion;
    [Scene] SceneObject transformPlaceQuestion;

    [Scene] public BEMC05FSIWButtonImage ImageQuestion { get; set; }

    /// <summary>The whole word, which takes the pieces' place when they have closed up.</summary>
    [Scene] public BEMC05FSIWText TextWord { get; set; }

    /// <summary>
    /// A new list on each read, in reading order; changing it does not change the row.
    /// </summary>
    public List<BEMC05FSIWDashBox> DashBoxList => [.. allItemList.Select(each => each.Item).OfType<BEMC05FSIWDashBox>()];

    public void Build(BEMC05FSIWConversationData turn)
    {
        ImageQuestion.InitData(turn.imageWord, turn.audioWord);
        // The picture stays untappable until a state enables it.
        ImageQuestion.Enable(false);
        TextWord.InitData(turn.fullWord);
        TextWord.InitListPhonic(turn.listPhonic, turn.indexsCorrect);
        // Hidden by alpha only, as CloseUp still needs its letter boxes for measuring.
        TextWord.Label.Alpha = 0;
        uiContentTextQuestion.Alpha = 1;
        allItemList.AddRange(turn.Runs().Select(run => (NewItem(run), run)));

        var word = uiContentTextQuestion.Owner;
        CentredRow.Arrange(allItemList.ConvertAll(each => each.Item), PieceGap);
        // The sum counts one gap too many, which is taken off again: pieces of 40, 80 and 40 give
        // 52 + 92 + 52 - 12 = 184. The width must be known before the word is arranged beside the
        // picture.
        word.Width = allItemList.Sum(each => each.Item.Owner.Width + PieceGap) - PieceGap;
        var hasPicture = turn.imageWord is not null;
        CentredRow.Arrange(hasPicture ? [ImageQuestion, uiContentTextQuestion] : [uiContentTextQuestion], PictureGap);
        TextWord.Owner.LocalPosition = word.LocalPosition;
        // A row 800 wide with a word of 700, a picture of 240 and the gap of 60 needs 1000 and is
        // scaled to 0.8. Without the picture the word fits, and the scale stays 1.
        Owner.Scale = new(Math.Min(1, Owner.Width / (word.Width + (hasPicture ? ImageQuestion.Owner.Width + PictureGap : 0))));
        Owner.Position = transformPlaceQuestion.Position;
    }

    /// <summary>
    /// Uses the row's own CanvasGroup, so the alphas that Build and CloseUp set on the pieces and
    /// the word are not disturbed.
    /// </summary>
    public Tween FadeTo(float alpha) => Owner.Require<CanvasGroup>().FadeTo(alpha, FadeSeconds).Eased(Ease.Linear);

    public async Task CloseUp(CancellationToken cancel)
    {
        // All items move at once, dashed boxes too. In "cake" the piece k, with First 2 and one
        // letter, goes to the centre of the third letter.
        await Task.WhenAll(allItemList.Select(each => each.Item.Owner
            .MoveXTo(TextWord.Label.BoxOf(each.Run.First, each.Run.Letters.Length).Center.X, CloseUpSeconds)
            .Eased(Ease.InOutCubic).Await(cancel)));
        // The swap waits for the moves, so the whole word appears where the pieces already stand.
        TextWord.Label.Alpha = 1;
        uiContentTextQuestion.Alpha = 0;
    }

    public void Clear()
    {
        uiContentTextQuestion.Owner.DestroyAllChildren();
        // Without this the next Build would arrange destroyed items along with the new ones.
        allItemList.Clear();
    }

    Component NewItem(LetterRun run)
    {
        if (run.IsMissing)
        {
            var box = SpawnItem(dashedBox, uiContentTextQuestion.Owner);
            box.InitData(run.Letters);
            return box;
        }

        var piece = SpawnItem(itemTextQuestion, uiContentTextQuestion.Owner);
        piece.InitData(run.Letters);
        return piece;
    }
}
