/*
 * Reads SDL's error while being constructed, before another SDL call can replace it.
 */
using static SDL.SDL3;

namespace Pelvane;

public sealed class SdlException(string what) : Exception($"{what}: {SDL_GetError()}");
