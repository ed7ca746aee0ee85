namespace Pivran.Engine;

/// <summary>One frame, in the order that everything else relies on.</summary>
public static class FrameLoop
{
    /// <summary>Runs a frame that took the given real seconds. Without <paramref name="draw"/> nothing is drawn.</summary>
    public static void Step(double elapsed, Action? draw = null)
    {
        Clock.Advance(elapsed);

        // 1. Pointer, key and window events; calls from other threads.
        InputQueue.Deliver();
        MainThread.RunPosted();

        // 2. Fixed steps.
        while (Clock.TakeFixedStep())
        {
            Hooks.FixedStep.Run();
            Routine.ResumeAll(Moment.FixedStep);
        }

        // 3. Frame hooks.
        Hooks.Frame.Run();

        // 4. Tweens.
        Tweens.Step();

        // 5. Timed routines, then waiting tasks.
        Routine.ResumeAll(Moment.Frame);
        Wait.ResumeAll(Moment.Frame);

        // 6. Skeletons and particles.
        AnimatedGraphic.AdvanceAll();

        // 7. Contacts.
        Overlap.TestContacts();

        // 8. Late-frame hooks.
        Hooks.LateFrame.Run();

        // 9. Destructions.
        World.DestroyCondemned();

        // 10. Layout, start hooks, and what these destroyed and changed.
        Layout.RunDue();
        while (World.StartsAreDue)
        {
            World.RunStarts();
            World.DestroyCondemned();
            Layout.RunDue();
        }

        // 11. Drawing.
        draw?.Invoke();

        // 12. Waits for the end of the frame.
        Routine.ResumeAll(Moment.EndOfFrame);
        Wait.ResumeAll(Moment.EndOfFrame);
        Preferences.SaveIfDue();
    }
}
