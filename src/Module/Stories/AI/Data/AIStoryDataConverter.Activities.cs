/*
 * Turns activities into page data in two steps. ConvertActivityToMetadata first reads an activity
 * and its configuration into word ids and positions, with the game id choosing which kind of data
 * is filled. GetAllActivityWordIds then names the words that this metadata needs. Given a
 * dictionary of such words, one of the three other Convert methods looks the ids up and loads
 * pictures and clips from the bundle. Words that are not found come out as null or are dropped
 * from lists, so a result can be incomplete without being null.
 */
using static Pivran.Manager.Story.Shared.PageConverter;
using Words = System.Collections.Generic.IReadOnlyDictionary<int, Pivran.Manager.Story.AIStory.AIWordMetadata>;

namespace Pivran.Manager.Story.AIStory;

// The three activities. A word that is missing leaves its place empty.
public static partial class AIStoryDataConverter
{
    const int PictureAnswers = 3;

    /// <summary>
    /// Has another tag than log, to which the other methods here write; only the check for absent
    /// recording answers uses it.
    /// </summary>
    static readonly TaggedLog activityLog = new("[AIStoryDataConverter]");

    public static AIPageType GetPageTypeFromGameId(int gameId)
    {
        var type = gameId switch
        {
            1000308 => AIPageType.Recording,
            1000309 => AIPageType.SpecialInteraction,
            1000310 => AIPageType.MultipleChoice,
            _ => AIPageType.Story,
        };
        // None of the listed ids maps to Story, so Story at this point means an unknown id. Such
        // an activity is no overlay and gets no page of its own.
        if (type == AIPageType.Story) log.Warning($"Unknown GameId: {gameId}, mapping to Story type");
        return type;
    }

    /// <summary>
    /// A pattern and not a path: activity 42 gives activity/42-*, where the star stands for the
    /// rest of the folder's name.
    /// </summary>
    public static string GetActivityFolderPath(int activityId) => $"activity/{activityId}-*";

    /// <summary>
    /// The pageIndex is stored as it comes. The pipeline passes a page number counted from 1,
    /// whereas the metadata of story pages carries an index counted from 0.
    /// </summary>
    public static AIActivityPageMetadata ConvertActivityToMetadata(RawActivity activity, RawActivityConfig? config, int pageIndex)
    {
        var type = GetPageTypeFromGameId(activity.GameId);
        var metadata = new AIActivityPageMetadata(
            pageIndex, type, new(activity.Id, activity.GameId, activity.Page, type, GetActivityFolderPath(activity.Id)));
        // Only the first entry of Data is read. A null configuration, an empty list and a null
        // first entry all end here, with metadata that still tells the type and the activity but
        // has no activity data filled in.
        if (config is not { Data: [{ } data, ..] })
        {
            log.Error($"No config data available for activity {activity.Id}");
            return metadata;
        }

        // The options come in two forms: a choice reads them as one object, tapping as a list of
        // which the first entry counts. Recording uses none.
        return type switch
        {
            AIPageType.MultipleChoice => metadata with { MultipleChoiceData = DescribeChoice(data, config.GetOptionAsObject()) },
            AIPageType.Recording => metadata with
            {
                RecordingData = new(data.QuestionData, data.AnswerRight, data.AnswerCritical, data.AnswerItem),
            },
            AIPageType.SpecialInteraction => metadata with
            {
                SpecialInteractionData = DescribeTapping(data, config.GetOptionAsArray().FirstOrDefault()),
            },
            _ => metadata,
        };
    }

    /// <summary>Each once, and only those above 0.</summary>
    public static List<int> GetAllActivityWordIds(AIActivityPageMetadata activity)
    {
        // The data record that is present decides, not the page type, so metadata made without a
        // configuration falls through to the empty list.
        int[] ids = activity switch
        {
            { MultipleChoiceData: { } choice } =>
                [choice.QuestionWordId, choice.FeedbackWordId, choice.IncorrectFeedbackWordId, .. choice.AnswerWordIds],
            { RecordingData: { } reading } =>
                [reading.QuestionWordId, .. reading.AnswerWordIds, .. reading.AnswerCriticalIds, .. reading.AnswerItemIds],
            { SpecialInteractionData: { } tapping } => [tapping.QuestionWordId, tapping.FeedbackWordId, .. tapping.AnswerWordIds],
            _ => [],
        };
        // For example, the ids 12, 0, 15 and 12 give 12 and 15.
        return [.. ids.Where(id => id > 0).Distinct()];
    }

    /// <summary>
    /// Answers whose words are missing drop out, so the list can be shorter than the ids.
    /// IsActivityPlayable later checks that at least two answers remain and that one of them is
    /// right.
    /// </summary>
    public static MultipleChoiceData? ConvertMultipleChoiceMetadata(
        MultipleChoiceMetadata? metadata, Words words, string bundlePath)
    {
        if (metadata is null) return null;
        log.Info($"Converting MultipleChoice - Correct: [{string.Join(", ", metadata.CorrectAnswerWordIds)}], "
            + $"Incorrect: [{string.Join(", ", metadata.IncorrectAnswerWordIds)}], FeedbackCorrect: {metadata.FeedbackWordId}, "
            + $"FeedbackIncorrect: {metadata.IncorrectFeedbackWordId}, TypeAnswerRight: {metadata.TypeAnswerRight}");
        var right = Found(metadata.CorrectAnswerWordIds, words, "Correct answer").ConvertAll(word => Answer(word, true));
        var wrong = Found(metadata.IncorrectAnswerWordIds, words, "Incorrect answer").ConvertAll(word => Answer(word, false));
        // At most one wrong answer moves ahead. With right A and wrong B and C, WrongFirst gives
        // B, A, C, and otherwise the order is A, B, C. Take and Skip share the same count, so no
        // wrong answer is lost or doubled.
        var ahead = metadata.WrongFirst ? 1 : 0;
        List<AnswerData> answers = [.. wrong.Take(ahead), .. right, .. wrong.Skip(ahead)];
        log.Info($"Total answers created: {answers.Count}");
        return new MultipleChoiceData
        {
            QuestionText = words.GetValueOrDefault(metadata.QuestionWordId)?.Text,
            QuestionAudio = AudioOf(metadata.QuestionWordId),
            Answers = answers,
            EncouragementFeedbackAudio = AudioOf(metadata.FeedbackWordId),
            IncorrectFeedbackAudio = metadata.IncorrectFeedbackWordId > 0 ? AudioOf(metadata.IncorrectFeedbackWordId) : null,
            TypeAnswerRight = metadata.TypeAnswerRight,
        };

        // Looks the word up without the warning that Find gives; an unknown id passes a null path
        // to the loader.
        AudioClip? AudioOf(int id) => LoadAudioAsset(words.GetValueOrDefault(id)?.AudioPath, bundlePath);

        AnswerData Answer(AIWordMetadata word, bool isCorrect)
        {
            log.Info($"Added {(isCorrect ? "CORRECT" : "INCORRECT")} answer: {word.Id} - {word.Text}");
            return new(word.Text, isCorrect,
                LoadAudioAsset(word.AudioPath, bundlePath), LoadSpriteAsset(word.ImagePath, bundlePath), word.Id);
        }
    }

    public static RecordingActivityData? ConvertRecordingMetadata(
        RecordingActivityMetadata? metadata, Words words, string bundlePath)
    {
        if (metadata is null) return null;
        // Only logged: the conversion goes on, SentenceToRead stays null and IsActivityPlayable
        // therefore gives false.
        if (metadata.AnswerWordIds is [])
            activityLog.Error("There are no Answer Word Id from config.");

        var question = Find(metadata.QuestionWordId, words, "Question");
        if (question is not null)
        {
            log.Info($"Recording Question Word - ID: {question.Id}, Text: '{question.Text}', "
                + $"SyncData Count: {question.SyncData.Count}");
            if (question.SyncData is []) log.Warning("WARNING: Question word has NO sync data!");
        }

        // Missing words stay in this list as null, because the sentence must come from the first
        // id. If Found were used, a second answer would move up and be read as the sentence. The
        // nulls are harmless for the pictures, where OfType drops them.
        var answers = metadata.AnswerWordIds.ConvertAll(words.GetValueOrDefault);
        var reading = new RecordingActivityData
        {
            QuestionWord = ConvertWordMetadataToAIWord(question, bundlePath),
            SentenceToRead = answers.FirstOrDefault()?.Text,
            AnswerImages = [.. answers.Select(word => LoadSpriteAsset(word?.ImagePath, bundlePath)).OfType<Sprite>()],
            AnswerItemIds = [.. metadata.AnswerItemIds],
            AnswerItemWords = Load(metadata.AnswerItemIds, "Answer item"),
            AnswerCriticalWords = Load(metadata.AnswerCriticalIds, "Critical"),
        };
        log.Info($"Recording Activity - Total Critical Words: {reading.AnswerCriticalWords.Count}");
        return reading;

        // The result can be shorter than the ids, so an index into AnswerItemWords need not fit
        // AnswerItemIds.
        List<AIWord> Load(List<int> ids, string role) => Found(ids, words, role).ConvertAll(word =>
        {
            // Found lets no null through, and the ! relies on LoadWord giving a word for metadata
            // that is not null.
            var loaded = ConvertWordMetadataToAIWord(word, bundlePath)!;
            log.Info($"Loaded {role.ToLowerInvariant()} word {word.Id}: '{loaded.Text}', Audio: {loaded.MainAudio is not null}");
            return loaded;
        });
    }

    public static SpecialInteractionData? ConvertSpecialInteractionMetadata(
        SpecialInteractionMetadata? metadata, Words words, string bundlePath)
    {
        if (metadata is null) return null;
        var question = Find(metadata.QuestionWordId, words, "Question");
        if (metadata.AnswerWordIds is []) log.Warning("No answer words provided for SpecialInteraction");
        // Take comes before the lookup, so only the first id is tried: if its word is missing, a
        // second answer does not replace it.
        var answer = Found(metadata.AnswerWordIds.Take(1), words, "Answer").FirstOrDefault();
        // The words carry the scene. The question's picture is the background and its clip the
        // introduction, while the answer's picture is the object; the positions and the size come
        // from the configuration.
        return new SpecialInteractionData
        {
            BackgroundSprite = LoadSpriteAsset(question?.ImagePath, bundlePath),
            BackgroundPosition = metadata.QuestionDataPos,
            CharacterIntroAudio = LoadAudioAsset(question?.AudioPath, bundlePath),
            InteractiveObjectSprite = LoadSpriteAsset(answer?.ImagePath, bundlePath),
            InteractiveObjectPosition = metadata.AnswerRightPos,
            InteractiveObjectSize = metadata.AnswerRightSize,
            Word = ConvertWordMetadataToAIWord(answer, bundlePath),
            FeedbackAudio = LoadAudioAsset(Find(metadata.FeedbackWordId, words, "Feedback")?.AudioPath, bundlePath),
        };
    }

    static MultipleChoiceMetadata DescribeChoice(RawActivityConfigData data, RawActivityConfigOption? option)
    {
        // Without an option the look is 3, and WrongFirst below becomes false, which puts the
        // right answers first.
        var look = option?.TypeAnswerRight ?? PictureAnswers;
        log.Info($"Parsing MultipleChoice config - QuestionData: {data.QuestionData}, "
            + $"CorrectAnswers: [{string.Join(", ", data.AnswerRight)}], "
            + $"IncorrectAnswers: [{string.Join(", ", data.AnswerWrong)}], FeedbackCorrect: {data.FeedbackOnCorrect}, "
            + $"FeedbackIncorrect: {data.FeedbackOnIncorrect}, TypeAnswerRight: {look}");
        return new(
            data.QuestionData, data.FeedbackOnCorrect, data.FeedbackOnIncorrect, data.AnswerRight, data.AnswerWrong, look,
            option?.WrongFirst ?? false);
    }

    /// <summary>
    /// Positions and sizes come from the option alone; without one, PointOf is given null for all
    /// four.
    /// </summary>
    static SpecialInteractionMetadata DescribeTapping(RawActivityConfigData data, RawActivityConfigOption? option) => new(
        data.QuestionData, data.FeedbackOnCorrect, data.AnswerRight, PointOf(option?.AnswerRightPos),
        PointOf(option?.AnswerRightSize), PointOf(option?.QuestionDataPos), PointOf(option?.QuestionDataSize));

    /// <summary>
    /// Keeps the order of the ids and their repeats. If only word 5 is known, the ids 5, 6, 5 give
    /// two entries and one warning.
    /// </summary>
    static List<AIWordMetadata> Found(IEnumerable<int> ids, Words words, string role) =>
        [.. ids.Select(id => Find(id, words, role)).OfType<AIWordMetadata>()];

    /// <summary>
    /// The role serves the warning only. After a failed lookup word is null, and that is what the
    /// caller gets.
    /// </summary>
    static AIWordMetadata? Find(int id, Words words, string role)
    {
        if (!words.TryGetValue(id, out var word)) log.Warning($"{role} word {id} not found in cache");
        return word;
    }
}
