namespace Pivran.Game.RurazirAzEdor;

public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="ListWordAnswer">One word for each coop.</param>
public sealed record Turn(List<WordAnswer> ListWordAnswer);

public sealed record WordAnswer(string? Text, AudioClip? Audio);

public sealed record InitData(List<WordAnswer> ListWord);

/// <summary>A hen's colour. In each turn it stands for one word.</summary>
public enum ChickenType { Brown = 1, Orange, Red }

/// <summary>From the back of the yard to its front.</summary>
public enum Lane { LaneOne = 1, LaneTwo, LaneThree, LaneFour }
