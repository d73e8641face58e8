#pragma once

#include "engine/base/Color.h"
#include "engine/ui/UiElement.h"
#include "game/ui/windows/CanvasModel.h"

#include <optional>

namespace Quarro {

class UiCanvas;

// Opens and closes the window beside it when its model is told to, moves it on from stage to stage, and asks
// for the shadow below it. Each window has one; in real time, so that it works in a pause.
class CanvasAnimatorBase : public ComponentOf<CanvasAnimatorBase, UiElement> {
public:
    static void Describe(Description<CanvasAnimatorBase>& fields);

    // Takes the window over and, unless told otherwise, closes it: called once by the window, before anyone
    // else knows its model.
    void Begin(UiCanvas& window);

    // None if it takes the usual one.
    std::optional<Color> GetShadowColor() const;

protected:
    virtual void Initialize() {}
    // Both lead through the two stages, at once if there is to be no motion.
    virtual void PlayOpen(bool skipAnimation) = 0;
    virtual void PlayClose(bool skipAnimation) = 0;

    CanvasModel& Contract() const { return *_contract; }
    // What is only there while the window is not closed; none if it always is.
    SceneObject* Contents() const { return _disableContentOnClose ? _contents.Get() : nullptr; }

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
