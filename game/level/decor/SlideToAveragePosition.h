#pragma once

#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Makes its object follow the middle of several others, ignoring inactive ones.
class SlideToAveragePosition : public ComponentOf<SlideToAveragePosition> {
public:
    static void Describe(Description<SlideToAveragePosition>& fields);

    // Roughly how many seconds the object lags behind.
    float SmoothTime = 0.2f;
    std::vector<Ref<SceneObject>> Targets;

    void OnFrame() override;

private:
    Vector3 _velocity;
};

}  // namespace Quarro
