#pragma once

#include "engine/base/Rect.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneDimensionsModel;

// Shows its object only in levels of a certain size. A level is too small if both its width and its height
// are below `MinSize`, and too large if both are above `MaxSize`.
class LevelDimensionsCheck : public ComponentOf<LevelDimensionsCheck> {
public:
    static void Describe(Description<LevelDimensionsCheck>& fields);
    void Construct(SceneDimensionsModel& dimensions);

    bool HasMinSize = false;
    bool HasMaxSize = false;
    int MinSize = 5;
    int MaxSize = 40;

    void CheckRect(const Rect& rect);
};

}  // namespace Quarro
