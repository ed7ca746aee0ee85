namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>One page.</summary>
/// <param name="Order">Its place in the story, counted from 1.</param>
public sealed record BERVS02JPConversationData(string Text, Sprite? Image, AudioClip? Audio, int Order);

/// <param name="ListData">The pages in the shuffled order in which they are dealt.</param>
public sealed record BERVS02JPGamePlayData(List<BERVS02JPConversationData> ListData);

public sealed record BERVS02JPUiSpawnStateData(BERVS02JPGamePlayData GamePlayData, float AspectRatio = 0);

public sealed record BERVS02JPInitStateData(List<BERVS02JPConversationData> ListData);

public sealed record BERVS02JPIntroStateData(List<BERVS02JPConversationData> ListData, float AspectRatio = 0);

/// <param name="CurrentDragWrong">Wrong drops since the last right one.</param>
/// <param name="IsGuidingWrong">The hand comes without its idle wait.</param>
public sealed record BERVS02JPGamePlayStateData(
    int MaxItemPage, int CurrentDragCorrcet = 0, int CurrentDragWrong = 0, bool IsGuidingWrong = false);

/// <param name="CurrentObjet">A card, the next button or the dark backdrop.</param>
public sealed record BERVS02JPClickStateEventData(SceneObject CurrentObjet);

public sealed record BERVS02JPClickStateData(BERVS02JPClickStateEventData EventData);

public sealed record BERVS02JPDraggingStateEventData(SceneObject CurrentObjet);

/// <param name="OriginPosition">Where a wrong card returns to.</param>
public sealed record BERVS02JPDragResultStateEventData(
    BERVS02JPCardItem CurrentCard, BERVS02JPCardShadow CurrentShadow, Vector2 OriginPosition);
