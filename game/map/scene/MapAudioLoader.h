#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneToMapModel;

// Lets the stage's music and its wind and birds be heard, by the director on its object.
class MapAudioLoader : public ComponentOf<MapAudioLoader> {
public:
    void Construct(SceneToMapModel& model);
};

}  // namespace Quarro
