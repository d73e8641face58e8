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

// A handle that rotates the object in hand, and scales it: the further out the handle is pulled, the larger
// the object. Clicking the handle resets both.
class ObjectRotatorAndScaler : public ComponentOf<ObjectRotatorAndScaler, PointerTarget> {
public:
    static constexpr float MinScale = 0.4f;
    static constexpr float MaxScale = 2;
    static void Describe(Description<ObjectRotatorAndScaler>& fields);
    ObjectRotatorAndScaler() { Takes = TakesHover | TakesPress | TakesDrag; }
    void Construct(ObjectEditorModel& model, CamerasModel& cameras);

    void OnDragged(const PointerEvent& event) override;
    void OnClicked(const PointerEvent& event) override;

private:
    void ShowTransformations(const TransformationSettings& settings);
    void Change(int rotation, float scale);
    // Shows the rotation and the scale as numbers for a moment.
    void ShowNumbers(const TransformationSettings& settings);

    // Sits on the object, and is the parent of everything else.
    Ref<SceneObject> _gizmoRoot;
    // Rotates with the object, and holds the line and the handle.
    Ref<SceneObject> _arm;
    Ref<UiRect> _gizmo;
    Ref<UiLine> _angleAndScaleLine;
    // Where the handle is for an object that is neither rotated nor scaled.
    Ref<UiRect> _defaultScaleMark;
    Ref<UiImage> _angleImage;
    Ref<Corvane::SDK::Localization::FontLocalization> _angleText;
    Ref<Corvane::SDK::Localization::FontLocalization> _scaleText;
    Ref<CanvasGroup> _textInfoPanel;

    ObjectEditorModel* _model = nullptr;
    CamerasModel* _cameras = nullptr;
    // The rotation and scale last shown.
    std::pair<int, float> _shown{0, 1.0f};
    Tween _appearing;
    Tween _fading;
};

}  // namespace Quarro
