namespace Pivran.Game.PuzzleFun;

/// <summary>The game's own pictures, in the order of play.</summary>
[Scene] public sealed record MockData(DataConfig DataConfig);

[Scene] public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="ParentImage">The whole picture. Its size chooses the board.</param>
/// <param name="ChildImage">Its pieces, row by row. A piece fits every slot of its sprite's name.</param>
[Scene] public sealed record Turn(Sprite ParentImage, AudioClip AudioImage, List<Sprite> ChildImage);

public sealed record IntroData(Turn Turn);
