#pragma once

#include "engine/base/Color.h"
#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/content/objects/ObjectParameter.h"

namespace Quarro {

class CamerasModel;
class ConfigurableSceneObject;

// Base of what shows one parameter of a placed object on the level itself, and changes it there.
class OverlayParameterEditor : public ComponentOf<OverlayParameterEditor, UiElement> {
public:
    // Once. The parameter belongs to the target, and the target must live longer. It is selected while its
    // object is in hand and such parameters are being changed.
    void Configure(ObjectParameter& parameter, const ConfigurableSceneObject& target,
                   const CamerasModel& cameras, const Stream<bool>& selection);

protected:
    // Selected and not.
    static constexpr Color SelectedColor{0.48f, 0.73f, 0.83f, 1};
    static constexpr Color NonSelectedColor{0.4f, 0.4f, 0.4f, 1};

    // False for a parameter that it can't show, which the log tells; it stays hidden then.
    virtual bool ConfigureInternal(ObjectParameter& parameter) = 0;
    // The object, the camera, the selection or the value is another one.
    virtual void UpdateView() = 0;

    const Color& LineColor() const { return _isSelected.Value() ? SelectedColor : NonSelectedColor; }
    bool IsSelected() const { return _isSelected.Value(); }
    bool IsEditable() const { return _isSelected.Value() && !_isReadonly; }
    const CamerasModel& Cameras() const { return *_cameras; }
    // Values count from there.
    Vector2 Target() const;
    // A place in the world, in the coordinates of this object.
    Vector2 ToOwn(Vector2 world) const;
    static Vector2 Snap(Vector2 place, float step);

private:
    Property<bool> _isSelected;
    bool _isReadonly = false;
    const ConfigurableSceneObject* _target = nullptr;
    const CamerasModel* _cameras = nullptr;
};

}  // namespace Quarro
