#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/PointerTarget.h"
#include "game/app/values/TransformationSettings.h"

#include <utility>

namespace Engine {
class CanvasGroup;
class UiImage;
class UiLine;
}  // namespace Engine
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class CamerasModel;
class ObjectEditorModel;

// A handle that rotates and scales the object being edited. The further out the handle is pulled, the larger
// the object. Clicking the handle resets the rotation and the scale.
class ObjectRotatorAndScaler : public ComponentOf<ObjectRotatorAndScaler, PointerTarget> {
public:
    static constexpr float MinScale = 0.4f;
    static constexpr float MaxScale = 2;
    static void Describe(Description<ObjectRotatorAndScaler>& fields);
    ObjectRotatorAndScaler() { AcceptedInput = TakesHover | TakesPress | TakesDrag; }
    void Construct(ObjectEditorModel& model, CamerasModel& cameras);

    void OnDragged(const PointerEvent& event) override;
    void OnClicked(const PointerEvent& event) override;

private:
    void ShowTransformations(const TransformationSettings& settings);
    void ChangeRotationAndScale(int rotation, float scale);
    // Shows the rotation and the scale as numbers for a moment.
    void ShowInfoPanel(const TransformationSettings& settings);

    // At the position of the object. The parent of all other parts.
    Ref<SceneObject> _gizmoRoot;
    // Rotates with the object. The parent of the line and the handle.
    Ref<SceneObject> _arm;
    Ref<UiRect> _handle;
    Ref<UiLine> _angleAndScaleLine;
    // Marks where the handle is while the object is neither rotated nor scaled.
    Ref<UiRect> _defaultScaleMark;
    Ref<UiImage> _angleImage;
    Ref<Corvane::SDK::Localization::FontLocalization> _angleText;
    Ref<Corvane::SDK::Localization::FontLocalization> _scaleText;
    Ref<CanvasGroup> _textInfoPanel;

    ObjectEditorModel* _model = nullptr;
    CamerasModel* _cameras = nullptr;
    // The rotation is in degrees.
    std::pair<int, float> _shownRotationAndScale{0, 1.0f};
    Tween _showTween;
    Tween _hideTween;
};

}  // namespace Quarro
