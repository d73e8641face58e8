#pragma once

#include "engine/base/EnumNames.h"

namespace Engine {

// Keys by their position on a US keyboard, whatever is printed on them. The numbers are SDL's scancodes,
// which for most keys are those that USB keyboards send.
NAMED_ENUM(Key, None = 0, A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
           Num1 = 30, Num2, Num3, Num4, Num5, Num6, Num7, Num8, Num9, Num0, Enter = 40, Escape, Backspace,
           Tab, Space, Minus, Equals, LeftBracket, RightBracket, Backslash, Semicolon = 51, Quote, Backquote,
           Comma, Period, Slash, CapsLock, F1 = 58, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
           PrintScreen = 70, ScrollLock, Pause, Insert, Home, PageUp, Delete, End, PageDown, Right = 79, Left,
           Down, Up, NumLock, KeypadDivide, KeypadMultiply, KeypadMinus, KeypadPlus, KeypadEnter,
           Keypad1 = 89, Keypad2, Keypad3, Keypad4, Keypad5, Keypad6, Keypad7, Keypad8, Keypad9, Keypad0,
           KeypadPeriod, Menu = 118, Select = 119, LeftControl = 224, LeftShift, LeftAlt, LeftCommand,
           RightControl, RightShift, RightAlt, RightCommand,
           // The back button of phones and TV remotes.
           Back = 270)

constexpr int ScancodeCount = 512;

}  // namespace Engine
