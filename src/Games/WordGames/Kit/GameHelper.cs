/// <summary>One plain object of a type, made at its first use.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static T? instance;

    static Singleton() => Runtime.OnReset(() => instance = null);

    public static T Instance => instance ??= new T();
}

public sealed class GameHelper : Singleton<GameHelper>
{
    /// <summary>Blocks touches while it is shown.</summary>
    public SceneObject? ignoreTouch { get; set; }

    public static void SetMultiTouchEnabled(bool isEnabled) => Input.MultiTouch = isEnabled;

    public void EnableTouch() => ignoreTouch.OrNull()?.SetActive(false);
}
