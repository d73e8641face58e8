#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Tints an object in one of the five colours that link switches to doors and to the stone dogs that spit
// (`ControllableTurretMechanicsObject`). Also shows the colour's sign, for colour-blind players.
class LinkColorView : public ComponentOf<LinkColorView> {
public:
    static void Describe(Description<LinkColorView>& fields);

    std::vector<Color> Colors;
    std::vector<std::shared_ptr<Sprite>> SignSprites;
    // The sprites that are tinted in the colour.
    std::vector<Ref<SpriteRenderer>> TintedRenderers;
    // The sprites that show the sign, also tinted.
    std::vector<Ref<SpriteRenderer>> Signs;

    void Show(int colorIndex);
};

}  // namespace Quarro
