#pragma once

#include "engine/flow/Property.h"

// Switches of aids for those who build the game. In the game as it is played they are off for good.
struct DebugConsoleVariables {
    static inline const Engine::ReadOnlyProperty<bool> EditorModeEnabled{false};
    static inline const Engine::ReadOnlyProperty<bool> DebugWindowEnabled{false};
    static inline const Engine::ReadOnlyProperty<bool> GameUiDisabled{false};
};
