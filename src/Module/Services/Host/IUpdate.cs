namespace Pivran.Support;

/// <summary>Called once a frame while it is registered through <see cref="UpdateHelpers"/>.</summary>
public interface IUpdate
{
    void UpdateMe();
}
