namespace Pivran.Ui;

/// <summary>Shrinks a button, and other objects with it, while a finger holds it.</summary>
public sealed class UIButtonScale : Component, IPressHandler, IReleaseHandler
{
    public const int INVALID_POINTER_ID = -666;

    [Scene] public float targetScale = 0.9f;

    /// <summary>Seconds from rest to the full press, and back.</summary>
    [Scene] public float duration = 0.1f;

    Vector2 mStoredScale;
    Vector2[] mAdditionalStoredScale = [];
    bool mHasBeenStored;
    float m_CurrentScaleState;
    int pointerID = INVALID_POINTER_ID;

    /// <summary>While it is not interactable, presses are ignored.</summary>
    [Scene] Control? mButtonRoot;

    [Scene] SceneObject?[] AdditionalScaleObjects = [];
    [Scene] public bool onlyScaleAdditionalObjects;

    /// <summary>0 at rest, 1 fully pressed.</summary>
    public float currentScaleState
    {
        get => m_CurrentScaleState;
        set
        {
            m_CurrentScaleState = Math.Clamp(value, 0, 1);
            if (mHasBeenStored) ApplyScales(m_CurrentScaleState);
        }
    }

    public static bool IsPointerDown(int pointerId) => pointerId >= 0 && pointerId < Input.Touches.Count;

    public void OnPress(PointerEvent pointer)
    {
        if (pointerID != INVALID_POINTER_ID || mButtonRoot.OrNull() is { Interactable: false }) return;
        if (!mHasBeenStored) StoreScales();
        pointerID = pointer.PointerId;
    }

    public void OnRelease(PointerEvent pointer)
    {
        if (pointer.PointerId == pointerID) pointerID = INVALID_POINTER_ID;
    }

    public void SetAdditionalScaleObjects(SceneObject?[] objects)
    {
        // The former objects go back to rest first, or a pressed size would be taken for a rest size.
        if (mHasBeenStored) ApplyScales(0);
        AdditionalScaleObjects = [.. objects];
        if (mHasBeenStored) StoreScales();
        currentScaleState = m_CurrentScaleState;
    }

    /// <summary>Goes back to rest and takes the rest scales anew at the next press.</summary>
    public void OnDisabled()
    {
        currentScaleState = 0;
        mHasBeenStored = false;
    }

    protected override void OnWake() => mButtonRoot ??= Owner.Get<Control>();

    protected override void OnFrame()
    {
        if (!IsPointerDown(pointerID)) pointerID = INVALID_POINTER_ID;

        var step = duration > 0 ? Clock.DeltaFor(Owner) / duration : 1;
        if (pointerID != INVALID_POINTER_ID)
        {
            if (currentScaleState < 1) currentScaleState += step;
        }
        else if (currentScaleState > 0) currentScaleState -= step;
    }

    void StoreScales()
    {
        mStoredScale = Owner.Scale;
        mAdditionalStoredScale = [.. AdditionalScaleObjects.Select(other => other?.Scale ?? Vector2.One)];
        mHasBeenStored = true;
    }

    void ApplyScales(float state)
    {
        var factor = 1 + (targetScale - 1) * state;
        if (!onlyScaleAdditionalObjects) Owner.Scale = mStoredScale * factor;
        for (var i = 0; i < AdditionalScaleObjects.Length; i++)
            AdditionalScaleObjects[i].OrNull()?.Scale = mAdditionalStoredScale[i] * factor;
    }
}
