#pragma once

#include "engine/base/Color.h"
#include "engine/ui/UiElement.h"
#include "game/ui/windows/CanvasModel.h"

#include <optional>

namespace Quarro {

class UiCanvas;

// Opens and closes the window on its object: responds to the commands in the window's model, sets the model's
// `State`, and asks for the window's shadow. Each window has one animator. Subclasses should animate in real
// time, so that windows open even while the game is paused.
class CanvasAnimatorBase : public ComponentOf<CanvasAnimatorBase, UiElement> {
public:
    static void Describe(Description<CanvasAnimatorBase>& fields);

    // From now on, opens and closes the window as its model's commands ask. Closes it at once unless
    // "CloseOnAwake" is false. Called once by the window, before other code can use its model.
    void Attach(UiCanvas& window);

    // Returns the window's own shadow colour; empty if it has no shadow, or one of the default colour.
    std::optional<Color> GetShadowColor() const;

protected:
    virtual void Initialize() {}
    // Overrides play the animation and set the stages: `Opening` and then `Opened`, or `Closing` and then
    // `Closed`. If the animation is skipped, they set both at once.
    virtual void PlayOpen(bool skipAnimation) = 0;
    virtual void PlayClose(bool skipAnimation) = 0;

    CanvasModel& Contract() const { return *_contract; }
    // The content that is only active while the window isn't closed; null if the content is always active.
    SceneObject* ContentsToToggle() const { return _disableContentOnClose ? _contents.Get() : nullptr; }

private:
    void Open(bool skipAnimation);

    bool _closeOnAwake = true;
    bool _disableContentOnClose = false;
    Ref<SceneObject> _contents;
    bool _enableShadow = true;
    bool _overrideShadowColor = false;
    Color _shadowColor{0, 0, 0, 1};
    Held<CanvasModel> _contract;
};

}  // namespace Quarro
