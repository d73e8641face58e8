#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"

namespace Room {

// Takes the dark away around its object.
class Lamp : public Engine::ComponentOf<Lamp> {
public:
    static void Describe(Engine::Description<Lamp>& fields);

    float Radius = 2;
};

}  // namespace Room
