namespace Pivran.Engine;

/// <summary>A video file out of a container, as it is: decoding is the player's work.</summary>
public sealed record VideoClip(string Name, byte[] Bytes);
