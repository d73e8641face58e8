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

// Base of editors that show an object's parameter on the level itself, and can change it there while they are
// selected. An editor is placed on its object, so all its positions are relative to the object.
class OverlayParameterEditor : public ComponentOf<OverlayParameterEditor, UiElement> {
public:
    static void Describe(Description<OverlayParameterEditor>& fields);
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    // Call this once, on an active editor. Deactivates the editor if the parameter doesn't suit it.
    // `parameter` and `target`, the object that has the parameter, must outlive the editor.
    void Configure(ObjectParameter& parameter, const ConfigurableSceneObject& target,
                   const Stream<bool>& isSelected);

protected:
    // Prepares the editor for this parameter. Returns false if the parameter has the wrong type or invalid
    // constraints, after logging an error. The editor is then hidden.
    virtual bool ConfigureInternal(ObjectParameter& parameter) = 0;
    // Shows the current value. Called once at the start, and whenever the value, the object's position, the
    // camera's view, `IsSelected` or `IsEditable` changes.
    virtual void UpdateView() = 0;

    const CamerasModel& Cameras() const { return *_cameras; }
    bool IsSelected() const { return _isSelected; }
    bool IsEditable() const { return _isSelected && !_isReadonly; }
    const Color& StateColor() const { return _isSelected ? _selectedColor : _nonSelectedColor; }
    void ShowLine(const std::vector<Vector2>& positions);

    // Returns the position rounded to whole steps; a `step` of 0 allows any position. The result is never
    // farther from the object than `ContentLimits::ClampToReach` allows.
    static Vector2 Snap(Vector2 position, float step);

private:
    void UpdateLabel();

    Color _selectedColor{0.48f, 0.73f, 0.83f, 1};
    Color _nonSelectedColor{0.4f, 0.4f, 0.4f, 1};
    // Shows the parameter's name while the editor is selected, if the constraints ask for that.
    Ref<Corvane::SDK::Localization::FontLocalization> _label;
    // The layers of one line, from back to front: wide ones for its outline, then the coloured one. The
    // outline makes the line stand out on any ground.
    std::vector<Ref<UiLine>> _lines;

    CamerasModel* _cameras = nullptr;
    bool _hasLabel = false;
    bool _isSelected = false;
    bool _isReadonly = false;
};

}  // namespace Quarro
