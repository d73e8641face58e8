#pragma once

#include "engine/flow/Disposables.h"
#include "engine/input/InputState.h"
#include "engine/ui/Selectable.h"

#include <vector>

namespace Engine {

class Canvas;

// Lets keys, gamepads and remotes use the canvases: arrows select the next element in their direction; Enter,
// Space or a gamepad's A button uses it. Only the topmost window with something to use can be reached; when
// it closes, the selection in the window below returns. A touch hides the selection until the next key.
class FocusSystem : public WorldSystem {
public:
    explicit FocusSystem(World& world);

    // Null if nothing is selected.
    Selectable* Selected() const { return _selected.Get(); }
    void Select(Selectable* selectable);
    // Sets the element that is selected first when keys and gamepads next reach its window. If the selection
    // is already in that window, it moves to the element at once.
    void SetFirstSelected(Selectable& selectable);

    // Set this to false if the game reads the devices itself. The game must then call `Step` and
    // `UseSelected`.
    bool ReadsDevices = true;
    // Selects the next element in a direction, unless the selected one handles the step itself. The first
    // step after a touch only shows where the selection is.
    void Step(Vector2 step);
    // Uses the selected element, as Enter does.
    void UseSelected();
    // Call this when the player uses keys or a gamepad, so that windows show their selection.
    void NoteKeyUse() { _isUsingKeys = true; }

    // Sends the next press of Escape, Back or a gamepad's B button to `receiver`, an open list or text field.
    // If its `OnBack` returns true, `IsBackUsed` is true in that frame, and the window around it must not
    // close.
    void CaptureBack(Selectable& receiver) { _backReceiver = receiver; }
    bool IsBackUsed() const { return _isBackUsed; }

private:
    void Update();
    void DeliverBack();
    Vector2 ReadStep();
    bool IsUsePressed() const;
    // Whether any key or button was pressed, whatever it is for.
    bool IsAnyPressed() const;
    // Selects something if nothing in reach is selected. Returns whether something was selected already.
    bool EnsureSelected();
    // The object that contains everything keys can reach now; null if there is nothing to use.
    SceneObject* FindFocusRoot() const;
    Selectable* First(const SceneObject& within) const;
    Selectable* Next(const SceneObject& within, const Selectable& from, Vector2 step) const;
    // Chooses the element to select in a window or an open list. If the window already had the focus, returns
    // the element nearest to the previously selected one, which may have vanished. If the window only now
    // gets the focus, returns the element remembered for it, or else its first.
    Selectable* ChooseWithin(SceneObject& within);
    void Remember(Selectable& selectable);

    World& _world;
    InputState& _input;
    Disposables _disposables;
    Ref<Selectable> _selected;
    // The elements to select when keys next reach their windows. The most recent one is at the end.
    std::vector<Ref<Selectable>> _rememberedElements;
    Ref<SceneObject> _focusRoot;
    // Where the selected element is, or was, on its canvas.
    Rect _selectedArea;
    Ref<Selectable> _backReceiver;
    bool _isBackUsed = false;
    bool _isUsingKeys = false;
    Vector2 _heldDirection;
    float _secondsToRepeat = 0;
};

}  // namespace Engine
