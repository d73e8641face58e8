#pragma once

#include "engine/ui/UiGraphic.h"

namespace Engine {

class SortingRoot;

// Shows sprites and figures from the world on a canvas: everything below its object. A scale of 100 gives
// them the size at which they were drawn.
class SpriteStage : public ComponentOf<SpriteStage, UiGraphic> {
public:
    void Draw(const UiPass& pass) override;
    void OnCreated() override;

private:
    SortingRoot* _root = nullptr;
};

}  // namespace Engine
