#pragma once

#include "engine/ui/UiGraphic.h"

namespace Engine {

class SortingRoot;

// Shows the sprites and figures below its object on a canvas instead of in the world. Scale the object by 100
// to show them at their natural size, as a unit of the world is 100 canvas units.
class SpriteView : public ComponentOf<SpriteView, UiGraphic> {
public:
    void Draw(const UiPass& pass) override;
    void OnCreated() override;

private:
    SortingRoot* _sortingRoot = nullptr;
};

}  // namespace Engine
