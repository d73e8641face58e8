#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class AudioClip;
}

namespace Quarro {

class IAudio;

// For an object with a button or a toggle. Plays a sound when the button is clicked or the toggle changes.
// Buttons with an `AdvancedButtonWrapper` don't need this component, as the wrapper plays sounds.
class ButtonClickSound : public ComponentOf<ButtonClickSound> {
public:
    static void Describe(Description<ButtonClickSound>& fields);
    void Construct(IAudio& audio);

private:
    std::shared_ptr<const AudioClip> _clipOverride;
};

}  // namespace Quarro
