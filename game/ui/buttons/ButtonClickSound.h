#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <memory>

namespace Engine {
class AudioClip;
}

namespace Quarro {

class IAudio;

// Gives a plain button or switch on its object the sound of a click.
class ButtonClickSound : public ComponentOf<ButtonClickSound> {
public:
    static void Describe(Description<ButtonClickSound>& fields);
    void Construct(IAudio& audio);

private:
    std::shared_ptr<const AudioClip> _clipOverride;
};

}  // namespace Quarro
