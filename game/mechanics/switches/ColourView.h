#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Shows which of the five colours a mechanic belongs to, and its sign for colour-blind players.
class ColourView : public ComponentOf<ColourView> {
public:
    static void Describe(Description<ColourView>& fields);

    std::vector<Color> Colours;
    std::vector<std::shared_ptr<Sprite>> SignSprites;
    // Tinted in the colour.
    std::vector<Ref<SpriteRenderer>> Tinted;
    // Tinted, too, and show the sign.
    std::vector<Ref<SpriteRenderer>> Signs;

    void Show(int index);
};

}  // namespace Quarro
