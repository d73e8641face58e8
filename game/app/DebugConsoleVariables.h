#pragma once

#include "engine/flow/Property.h"

// Switches for development aids. In this game they are always off.
struct DebugConsoleVariables {
    static inline const Engine::ReadOnlyProperty<bool> EditorModeEnabled{false};
    static inline const Engine::ReadOnlyProperty<bool> DebugWindowEnabled{false};
    static inline const Engine::ReadOnlyProperty<bool> GameUiDisabled{false};
};
