#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "engine/ui/Selectable.h"

#include <vector>

namespace Engine {

class Canvas;

// Lets keys, gamepads and remotes use the canvases: arrows select the next element in their direction; Enter,
// Space or the gamepad's lower button uses it. Only the topmost window with something to use can be reached;
// when it closes, the selection below returns. A touch hides the selection until the next key.
class FocusSystem : public WorldSystem {
public:
    explicit FocusSystem(World& world);

    // Null if nothing is selected.
    Selectable* Selected() const { return _selected.Get(); }
    void Select(Selectable* selectable);
    // Sets what keys and gamepads select first when they next reach its window. If they are already there, it
    // is selected at once.
    void BeginWith(Selectable& selectable);

    // Off while the game reads the devices itself, and calls `Step` and `Use`.
    bool ReadsDevices = true;
    // Selects the next element in a direction, unless the selected one handles the step itself. The first
    // step after a touch only shows where the selection is.
    void Step(Vector2 step);
    // Uses the selected element, as Enter does.
    void Use();
    // Call this when the player uses keys or a gamepad: the next window then shows its selection at once.
    void NoteKeyUse() { _isByKeys = true; }

    // Gives an open list or text field the next Escape, Back or right button of a gamepad. If it uses that,
    // `IsBackUsed` is true in that frame: the press isn't for the window around it.
    void CaptureBack(Selectable& taker) { _back = taker; }
    bool IsBackUsed() const { return _isBackUsed; }

private:
    void Update();
    void DeliverBack();
    Vector2 ReadStep();
    bool ReadUse() const;
    // Whether any key or button was pressed, whatever it is for.
    bool IsAnyPressed() const;
    // Returns whether something in reach was already selected. If not, selects something.
    bool EnsureSelected();
    // The object that contains everything keys can reach now; null if there is nothing to use.
    SceneObject* Reach() const;
    Selectable* First(const SceneObject& within) const;
    Selectable* Next(const SceneObject& within, const Selectable& from, Vector2 step) const;
    // Returns the element nearest to the last selection if that was in here. Otherwise returns what was
    // selected here before, or the first element.
    Selectable* FindAgain(SceneObject& within);
    void Remember(Selectable& covered);

    World& _world;
    InputState& _input;
    Disposables _disposables;
    Ref<Selectable> _selected;
    // Selected in windows that others cover now.
    std::vector<Ref<Selectable>> _covered;
    Ref<SceneObject> _reach;
    // Where the selected element is, or was, on its canvas.
    Rect _place;
    Ref<Selectable> _back;
    bool _isBackUsed = false;
    bool _isByKeys = false;
    Vector2 _held;
    float _secondsToRepeat = 0;
};

}  // namespace Engine
