#include "game/editors/overlays/OverlayParameterEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/level/cameras/CamerasModel.h"

#include <cmath>

namespace Quarro {

void OverlayParameterEditor::Configure(ObjectParameter& parameter, const ConfigurableSceneObject& target,
                                       const CamerasModel& cameras, const Stream<bool>& selection) {
    _target = &target;
    _cameras = &cameras;
    Object().SetActive(ConfigureInternal(parameter));
    if (!Object().IsActiveSelf()) return;
    Subscribe(selection, _isSelected).AddTo(UntilDestroyed);
    CombineLatest(target.Position(), cameras.WorldCameraRect, _isSelected, parameter.IsReadonly,
                  parameter.StringValue)
        .Subscribe([this](const Vector3&, const Rect&, bool, bool isReadonly, const std::string&) {
            _isReadonly = isReadonly;
            UpdateView();
        })
        .AddTo(UntilDestroyed);
}

Vector2 OverlayParameterEditor::Target() const { return _target->Position().Value().XY(); }

Vector2 OverlayParameterEditor::ToOwn(Vector2 world) const {
    return Object().ToWorld().Inverse().Point(_cameras->WorldToUi(world));
}

Vector2 OverlayParameterEditor::Snap(Vector2 place, float step) {
    if (step <= 0) return place;
    return {std::nearbyint(place.X / step) * step, std::nearbyint(place.Y / step) * step};
}

}  // namespace Quarro
