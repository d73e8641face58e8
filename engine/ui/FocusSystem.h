#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/input/InputState.h"
#include "engine/ui/Selectable.h"

namespace Engine {

// Lets keys, gamepads and remotes use the canvases: arrows select the next thing in their direction, on the
// topmost canvas that has any; Enter, Space or the gamepad's lower button uses it. What is selected shows it
// only while the player works that way.
class FocusSystem : public WorldSystem {
public:
    explicit FocusSystem(World& world);

    // Null while nothing is.
    Selectable* Selected() const { return _selected.Get(); }
    void Select(Selectable* selectable);
    // Off where the game moves the focus by itself.
    bool IsEnabled = true;

private:
    void Update();
    Vector2 ReadStep();
    Selectable* FindNext(Vector2 step) const;

    World& _world;
    InputState& _input;
    Disposables _disposables;
    Ref<Selectable> _selected;
    Vector2 _held;
    float _secondsToRepeat = 0;
};

}  // namespace Engine
