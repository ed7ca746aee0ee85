using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Pivran.Engine;

// What SDL reports, in the engine's terms.
public sealed unsafe partial class Window
{
    Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(handle, &width, &height);
            return new Vector2(width, height);
        }
    }

    /// <summary>Its size is the system's choice then, not the person's.</summary>
    bool IsStretched =>
        (SDL_GetWindowFlags(handle) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0;

    static Key? KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        _ => null,
    };

    static bool IsInput(SDL_EventType type) => type is SDL_EVENT_KEY_DOWN or SDL_EVENT_WINDOW_FOCUS_GAINED
        or >= SDL_EVENT_MOUSE_MOTION and <= SDL_EVENT_MOUSE_WHEEL
        or >= SDL_EVENT_FINGER_DOWN and <= SDL_EVENT_FINGER_CANCELED;

    void Handle(SDL_Event happened)
    {
        if (IsInput(happened.Type)) pace.NoteInput();
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT:
                Close();
                break;
            case SDL_EVENT_WINDOW_MINIMIZED or SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED:
                Runtime.SetPaused(happened.Type == SDL_EVENT_WINDOW_MINIMIZED);
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED:
                Runtime.SetFocused(true);
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                Runtime.SetFocused(false);
                break;
            case SDL_EVENT_WINDOW_EXPOSED:
                surface.ShowAgain();
                break;
            case SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                DescribeDisplay();
                break;
            case SDL_EVENT_WINDOW_RESIZED when !fillsScreen && !IsStretched:
                NoteShape(shape with { Width = happened.window.data1, Height = happened.window.data2 });
                break;
            case SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_F11 && !happened.key.repeat:
                fillsScreen = !fillsScreen;
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                InputQueue.Press(InputQueue.Mouse, OnScreen(happened.button.x, happened.button.y));
                break;
            case SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                InputQueue.Release(InputQueue.Mouse, OnScreen(happened.button.x, happened.button.y));
                break;
            case SDL_EVENT_MOUSE_MOTION:
                InputQueue.Move(InputQueue.Mouse, OnScreen(happened.motion.x, happened.motion.y));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                InputQueue.Wheel(OnScreen(happened.wheel.mouse_x, happened.wheel.mouse_y),
                    new(happened.wheel.x, happened.wheel.y));
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED:
                Handle(happened.tfinger);
                break;
            case SDL_EVENT_AUDIO_DEVICE_REMOVED when !happened.adevice.recording:
                Speakers.MayBeLost = true;
                break;
            case SDL_EVENT_KEY_DOWN when KeyOf(happened.key.key) is { } key:
                InputQueue.Key(key, happened.key.repeat);
                break;
            case SDL_EVENT_TEXT_INPUT when happened.text.GetText() is { } typed:
                InputQueue.Type(typed);
                break;
        }
    }

    /// <summary>A finger's place comes as a share of the window, and SDL never gives one the mouse's number, 0.</summary>
    void Handle(SDL_TouchFingerEvent finger)
    {
        var source = (long)finger.fingerID;
        var place = OnScreen(finger.x * Size.X, finger.y * Size.Y);
        if (finger.type == SDL_EVENT_FINGER_DOWN) InputQueue.Press(source, place);
        else if (finger.type == SDL_EVENT_FINGER_MOTION) InputQueue.Move(source, place);
        else if (finger.type == SDL_EVENT_FINGER_UP) InputQueue.Release(source, place);
        else InputQueue.Cancel(source);
    }

    Vector2 OnScreen(float x, float y) => Letterbox.ToScreen(new Vector2(x, y), Size);
}
