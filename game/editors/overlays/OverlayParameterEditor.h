#pragma once

#include "engine/base/Color.h"
#include "engine/ui/UiElement.h"
#include "game/content/objects/ObjectParameter.h"

#include <vector>

namespace Engine {
class UiLine;
}
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class CamerasModel;
class ConfigurableSceneObject;

// Base of editors that show an object's parameter on the level itself. There the parameter can be changed
// while the editor is selected. An editor sits on its object, so all its positions are relative to the
// object.
class OverlayParameterEditor : public ComponentOf<OverlayParameterEditor, UiElement> {
public:
    static void Describe(Description<OverlayParameterEditor>& fields);
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    // Call this once, when the editor is active. Object and parameter must outlive it.
    void Configure(ObjectParameter& parameter, const ConfigurableSceneObject& target,
                   const Stream<bool>& isSelected);

protected:
    // Reads the parameter's constraints. Returns false, and logs an error, if the editor can't work with
    // them; it then shows nothing.
    virtual bool ConfigureInternal(ObjectParameter& parameter) = 0;
    // Called when the value, its position or size on the screen, or the available handles have changed.
    virtual void UpdateView() = 0;

    const CamerasModel& Cameras() const { return *_cameras; }
    bool IsSelected() const { return _isSelected; }
    bool IsEditable() const { return _isSelected && !_isReadonly; }
    const Color& StateColor() const { return _isSelected ? _selectedColor : _nonSelectedColor; }
    void ShowLine(const std::vector<Vector2>& places);

    // Snaps to whole steps; 0 allows any position. The result is never farther from the object than
    // `ContentLimits::WithinReach` allows.
    static Vector2 Snap(Vector2 place, float step);

private:
    void ShowLabel();

    Color _selectedColor{0.48f, 0.73f, 0.83f, 1};
    Color _nonSelectedColor{0.4f, 0.4f, 0.4f, 1};
    // Shows the parameter's name while the editor is selected, if the constraints ask for that.
    Ref<Corvane::SDK::Localization::FontLocalization> _label;
    // Drawn over each other, so that the last one stands out on any ground. Only that one is coloured.
    std::vector<Ref<UiLine>> _lines;

    CamerasModel* _cameras = nullptr;
    bool _hasLabel = false;
    bool _isSelected = false;
    bool _isReadonly = false;
};

}  // namespace Quarro
