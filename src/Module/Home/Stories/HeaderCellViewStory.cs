/*
 * Fixes the generic header row to stories and adds nothing.
 */
namespace Pivran.Manager.Home.Story;

public sealed class HeaderCellViewStory : HeaderCellView<DataStory>;
