#pragma once

#include "engine/ui/UiGraphic.h"

namespace Engine {

class SortingRoot;

// Shows the sprites and figures below its object on a canvas. Normally, these belong to the world. A scale of
// 100 gives them the size at which they were drawn.
class SpriteStage : public ComponentOf<SpriteStage, UiGraphic> {
public:
    void Draw(const UiPass& pass) override;
    void OnCreated() override;

private:
    SortingRoot* _root = nullptr;
};

}  // namespace Engine
