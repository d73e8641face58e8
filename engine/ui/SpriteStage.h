#pragma once

#include "engine/ui/UiGraphic.h"

namespace Engine {

class SortingRoot;

// Shows sprites and figures of the world on a canvas: all that lies below it. A scale of 100 gives them the
// size that their drawings have.
class SpriteStage : public ComponentOf<SpriteStage, UiGraphic> {
public:
    void Draw(const UiPass& pass) override;
    void OnCreated() override;

private:
    SortingRoot* _root = nullptr;
};

}  // namespace Engine
