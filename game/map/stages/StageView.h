#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Color.h"
#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// A stage on the carousel. Its objects pop up when the stage comes into view.
class StageView : public ComponentOf<StageView, UiElement> {
public:
    static void Describe(Description<StageView>& fields);

    Property<bool> IsVisible{true};
    // The colour of the planet under the carousel while this stage is selected.
    Engine::Color Color;
    // Where Pelko stands on this stage. If null, he is never shown there.
    Ref<SceneObject> CarPoint;

    void OnCreated() override;

private:
    struct RestPose {
        Ref<SceneObject> Object;
        Vector2 Scale;
        float Rotation;
    };
    void Show();
    void Hide();

    std::vector<Ref<SceneObject>> _poppingObjects;
    std::vector<RestPose> _restPoses;
    Disposables _tweens;
};

}  // namespace Quarro
