#pragma once

#include "engine/flow/Subscription.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Ref.h"
#include "engine/scene/SceneObject.h"

#include <vector>

// Makes Pelko younger, whatever he does: his head bigger, his legs shorter, his body lower. Only where he is
// filmed.
class Puppy : public Engine::ComponentOf<Puppy> {
public:
    static void Describe(Engine::Description<Puppy>& fields);

    // From 0, grown, to 1.
    float Youth = 0;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Part {
        Engine::Ref<Engine::SceneObject> Object;
        Engine::Vector3 Position;
        Engine::Vector2 Scale;
    };

    void Shrink();
    void Restore();

    // As his clips have left them: he is younger only in the picture.
    std::vector<Part> _parts;
    Engine::Subscription _beforeDraw;
    Engine::Subscription _afterDraw;
};
