#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneToMapModel;

// Plays the stage's music and ambient sounds through the `AudioDirector` on its object.
class MapAudioLoader : public ComponentOf<MapAudioLoader> {
public:
    void Construct(SceneToMapModel& model);
};

}  // namespace Quarro
