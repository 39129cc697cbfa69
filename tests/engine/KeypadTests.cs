using SDL;
using static SDL.SDL3;

namespace Pelvane.Tests;

public class KeypadTests
{
    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_4, SDL_Keymod.SDL_KMOD_NONE, Key.Left)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_3, SDL_Keymod.SDL_KMOD_NONE, Key.PageDown)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_PERIOD, SDL_Keymod.SDL_KMOD_NONE, Key.Delete)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_ENTER, SDL_Keymod.SDL_KMOD_NONE, Key.Enter)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_4, SDL_Keymod.SDL_KMOD_NUM, Key.None)] // It writes a 4.
    public void The_keypad_moves_what_the_arrows_move_unless_num_lock_is_on(SDL_Scancode place, SDL_Keymod lights, Key expected)
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var world = new TestWorld();
        var pressed = new List<Key>();
        Engine.Input.KeyDown += press => pressed.Add(press.Key);
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
        e.key.key = SDL_GetKeyFromScancode(place, lights, true);
        unsafe
        {
            SDL_PushEvent(&e);
        }
        new SdlInput(window).Read(out _);
        world.Frame();
        Assert.Equal([expected], pressed);
    }

    [Theory]
    [InlineData(SDL_Keycode.SDLK_LEFT, SDL_Keymod.SDL_KMOD_LALT, Key.Left, true)]
    [InlineData(SDL_Keycode.SDLK_BACKSPACE, SDL_Keymod.SDL_KMOD_LALT, Key.Back, true)]
    [InlineData(SDL_Keycode.SDLK_RIGHT, SDL_Keymod.SDL_KMOD_RGUI, Key.End, false)]
    [InlineData(SDL_Keycode.SDLK_Z, SDL_Keymod.SDL_KMOD_LGUI, Key.Z, true)]
    public void On_a_mac_option_goes_by_words_and_command_to_the_ends(SDL_Keycode code, SDL_Keymod held, Key key, bool control) =>
        Assert.Equal(new KeyPress(key, Control: control), SdlInput.KeyOf(new() { key = code, mod = held }, isMac: true));
}
