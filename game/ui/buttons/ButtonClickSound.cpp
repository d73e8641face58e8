/*
 * Plays the ButtonClick sound whenever ClicksAndToggles emits for this object, until the component
 * is destroyed. The handler captures the component, so the clip override is read at each click,
 * not at subscription.
 */
#include "game/ui/buttons/ButtonClickSound.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/audio/IAudio.h"
#include "game/ui/buttons/ClicksAndToggles.h"

namespace Quarro {

REGISTER_COMPONENT(ButtonClickSound);

void ButtonClickSound::Describe(Description<ButtonClickSound>& fields) {
    fields.Add("ClipOverride", &ButtonClickSound::_clipOverride);
}

void ButtonClickSound::Construct(IAudio& audio) {
    ClicksAndToggles(Object())
        .Subscribe([this, &audio] { audio.PlayUiOneShot(AudioUiEventEnum::ButtonClick, _clipOverride); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
