#pragma once

#include "engine/base/Color.h"
#include "engine/flow/Stream.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <functional>
#include <memory>

namespace Engine {
class Sprite;
class UiGraphic;
class UiImage;
}  // namespace Engine

namespace Quarro {

// A button that shows whether something is on. A click only requests the other state: the owner decides
// whether it changes.
class ToggleButton : public ComponentOf<ToggleButton, UiElement> {
public:
    static void Describe(Description<ToggleButton>& fields);

    // Shows `state` from now on, and calls `onClick` with the requested state. Replaces any previous binding.
    void Bind(const Stream<bool>& state, std::function<void(bool)> onClick);
    bool State() const { return _state; }

    void OnDestroyed() override { _disposables.Dispose(); }

protected:
    virtual void ShowState(bool isOn);
    UiImage& Background() const;
    const Ref<UiGraphic>& Icon() const { return _icon; }

private:
    Ref<UiImage> _buttonBG;
    std::shared_ptr<Sprite> _buttonOn;
    std::shared_ptr<Sprite> _buttonOff;
    // An optional icon on the button, and its colours for each state.
    Ref<UiGraphic> _icon;
    Color _iconColorOn;
    Color _iconColorOff;
    bool _state = false;
    Disposables _disposables;
};

}  // namespace Quarro
