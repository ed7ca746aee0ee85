using Pivran.Course;
using Pivran.Service.Helper;
using Pivran.Tools;

namespace Pivran.Manager;

/// <summary>A game's card, whose tap logs how far the child has come in the lessons of the first stage.</summary>
public sealed class GameToolGameItemController : Component, INeedsServer
{
    const int FirstStage = 1;

    [Scene] ToolCard card;

    public void SetData(GameConfigData game) => card.Show(
        new(game.Name ?? "", [$"Code: {game.GameCode}", $"ID: {game.GameID}"], GameTool.ListGameScroller.ColorOf(game.Status)),
        OnBtnGameItemClicked);

    protected override void OnStart() => Begin().Forget();

    static void OnBtnGameItemClicked()
    {
        Log.Info(Folders.Persistent);
        Attempt.To("❌ Lỗi khi lấy dữ liệu bài học: ", () =>
        {
            var lessons = DataRepositoryHelper.Instance.GetMapLessonDataByOrder(FirstStage);
            Log.Info($"Tổng số lesson: {lessons.Count}");
            lessons.ForEach(lesson => Log.Info($"{lesson.id} Tiến trình: {lesson.progress}"));
        });
    }

    async Task Begin()
    {
        using var course = await DevelopmentRun.OpenCourse();
        SetData(GameConfigSO.Gather().ListGameConfigs![0]);
    }
}
