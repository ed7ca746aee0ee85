namespace Pivran.Engine;

/// <summary>Cuts the children off at the object's rectangle. The cheapest mask: use it for scroll areas.</summary>
public sealed class RectMask : Clip;
