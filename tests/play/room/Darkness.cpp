#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RegisterComponent.h"
#include "tests/play/room/Lamp.h"

#include <array>

namespace Room {

using namespace Engine;

void Lamp::Describe(Description<Lamp>& fields) { fields.Add("Radius", &Lamp::Radius); }

// Lies over a part of the room. Its sprite's material leaves out what lamps light up.
class Darkness : public ComponentOf<Darkness> {
public:
    static void Describe(Description<Darkness>& fields) { fields.Add("Lamps", &Darkness::Lamps); }

    std::vector<Ref<Lamp>> Lamps;

    void OnCreated() override {
        auto& sprite = *Object().Get<SpriteRenderer>();
        // Its own values, whoever else uses the material.
        sprite.Material = _material = std::make_shared<Material>(*sprite.Material);
        _lights = _material->Find("_Lights");
    }
    void OnLateFrame() override {
        std::array<Vector4, 8> lights{};
        for (std::size_t i = 0; i < Lamps.size() && i < lights.size(); ++i) {
            Lamp* lamp = Lamps[i].Get();
            if (!lamp || !lamp->IsActive()) continue;
            Vector3 place = lamp->Object().Position();
            lights[i] = {place.X, place.Y, lamp->Radius, 1};
        }
        _material->Set(_lights, lights);
    }

private:
    std::shared_ptr<Material> _material;
    int _lights = 0;
};

REGISTER_COMPONENT(Lamp);
REGISTER_COMPONENT(Darkness);

}  // namespace Room
