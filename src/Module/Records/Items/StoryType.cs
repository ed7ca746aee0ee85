namespace Pivran.Manager.Home.Story;

/// <summary>Which player shows a story. The numbers are stored in the content tables.</summary>
public enum StoryType { Static = 1, Animation = 2, Icon = 3, AI = 4, Video = 5, AIGenStory = 6, AnimationSpine = 7 }
