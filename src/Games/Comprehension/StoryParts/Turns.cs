namespace Pivran.Game.StoryElement;

/// <param name="Index">Its slot: 1 main character, 2 problem, 3 setting, 4 solution, 5 supporting character.</param>
public sealed record ConfigAnswer(Sprite? ImageAnswer, int Index, AudioClip? AudioAnswer);

/// <param name="Question">The story's name.</param>
public sealed record InitStateData(List<ConfigAnswer> ListImageAnswer, string Question);
