#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "engine/ui/Selectable.h"

#include <vector>

namespace Engine {

class Canvas;

// Lets keys, gamepads and remotes use the canvases: arrows select the next thing in their direction; Enter,
// Space or the gamepad's lower button uses it. Only the topmost window with something to use is in reach;
// when it closes, what was selected below is selected again. A touch hides the selection until the next key.
class FocusSystem : public WorldSystem {
public:
    explicit FocusSystem(World& world);

    // Null while nothing is.
    Selectable* Selected() const { return _selected.Get(); }
    void Select(Selectable* selectable);
    // What keys and gamepads begin with when they next come to its window. Where they are there already, it
    // is selected at once.
    void BeginWith(Selectable& selectable);

    // Off where the game reads the devices, and says itself what is a step and what a use.
    bool ReadsDevices = true;
    // To the next thing in a direction, unless the selected one takes the step itself. The first one after a
    // touch only shows where the selection is.
    void Step(Vector2 step);
    // Uses what is selected.
    void Use();
    // The player uses keys or a gamepad, for whatever it is: the next window shows at once where they are.
    void ComeByKeys() { _isByKeys = true; }

    // An open list or a text field asks for the next Escape, Back or right button of a gamepad. In the frame
    // in which it was given one, `IsBackTaken`: then it is not for the window around it.
    void TakeBack(Selectable& taker) { _back = taker; }
    bool IsBackTaken() const { return _isBackTaken; }

private:
    void Update();
    void GiveBack();
    Vector2 ReadStep();
    bool ReadUse() const;
    // For whatever it is.
    bool IsAnyPressed() const;
    // Whether something in reach is selected already. If not, something is now.
    bool Hold();
    // The object below which everything lies that keys can reach now; null if there is nothing to use.
    SceneObject* Reach() const;
    Selectable* First(const SceneObject& within) const;
    Selectable* Next(const SceneObject& within, const Selectable& from, Vector2 step) const;
    // What was selected here before, or is nearest to it, or the first thing.
    Selectable* Again(SceneObject& within);
    void Remember(Selectable& covered);

    World& _world;
    InputState& _input;
    Disposables _disposables;
    Ref<Selectable> _selected;
    // Selected in windows that others cover now.
    std::vector<Ref<Selectable>> _covered;
    Ref<SceneObject> _reach;
    // Where the selected one is, or was.
    Rect _place;
    Ref<Selectable> _back;
    bool _isBackTaken = false;
    bool _isByKeys = false;
    Vector2 _held;
    float _secondsToRepeat = 0;
};

}  // namespace Engine
