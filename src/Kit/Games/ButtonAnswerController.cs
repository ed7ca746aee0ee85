/// <summary>Marks an answer button in a template. Games whose answers behave have a class of this name of their own.</summary>
public sealed class ButtonAnswerController : Component;
