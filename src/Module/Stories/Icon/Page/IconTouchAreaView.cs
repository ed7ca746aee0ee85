using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public sealed class IconTouchAreaView : TouchAreaView;
