#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

namespace Engine {
class Button;
class StandInAds;
class UiImage;
class UiLabel;
}  // namespace Engine

namespace Quarro {
class InputModel;
}

namespace Corvane::Ads {

// Shows the clips that stand in for advertisements, over everything else, with the time that is left.
// Belongs to no scene, so it isn't a `UiCanvas`.
class AdClipWindow : public ComponentOf<AdClipWindow> {
public:
    static void Describe(Description<AdClipWindow>& fields);
    void Construct(StandInAds& ads, Quarro::InputModel& input);

    void OnCreated() override;

private:
    void Show(float secondsLeft);

    // Active while a clip runs.
    Ref<SceneObject> _clipView;
    Ref<UiLabel> _countdown;
    // Its fill shows the fraction of the clip that is left.
    Ref<UiImage> _timeLeft;
    Ref<Button> _closeButton;
    StandInAds* _ads = nullptr;
    Quarro::InputModel* _input = nullptr;
    Subscription _inputRedirection;
};

}  // namespace Corvane::Ads
