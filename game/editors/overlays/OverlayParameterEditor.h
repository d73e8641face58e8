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

// Base of what shows a parameter on the level itself, for every object, and changes it there while that is
// wanted. It stands on its object, so all places in it are counted from there.
class OverlayParameterEditor : public ComponentOf<OverlayParameterEditor, UiElement> {
public:
    static void Describe(Description<OverlayParameterEditor>& fields);
    void Construct(CamerasModel& cameras) { _cameras = &cameras; }

    // Once, when it is alive. Object and parameter must live longer.
    void Configure(ObjectParameter& parameter, const ConfigurableSceneObject& target,
                   const Stream<bool>& isSelected);

protected:
    // Reads what the parameter allows. False, and a line in the log, if it can't work with it: then there is
    // nothing to see.
    virtual bool ConfigureInternal(ObjectParameter& parameter) = 0;
    // The value is another one, or it is seen in another place or size, or other handles are wanted.
    virtual void UpdateView() = 0;

    const CamerasModel& Cameras() const { return *_cameras; }
    bool IsSelected() const { return _isSelected; }
    bool IsEditable() const { return _isSelected && !_isReadonly; }
    const Color& StateColor() const { return _isSelected ? _selectedColor : _nonSelectedColor; }
    void ShowLine(const std::vector<Vector2>& places);

    // To whole steps; 0 allows any place.
    // Never further than anything may lie from its thing.
    static Vector2 Snap(Vector2 place, float step);

private:
    void ShowLabel();

    Color _selectedColor{0.48f, 0.73f, 0.83f, 1};
    Color _nonSelectedColor{0.4f, 0.4f, 0.4f, 1};
    // The parameter's name, if it should be seen.
    Ref<Corvane::SDK::Localization::FontLocalization> _label;
    // One over the other, so that the last can be told from any ground. Only that takes the colours.
    std::vector<Ref<UiLine>> _lines;

    CamerasModel* _cameras = nullptr;
    bool _hasLabel = false;
    bool _isSelected = false;
    bool _isReadonly = false;
};

}  // namespace Quarro
