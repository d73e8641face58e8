#pragma once

#include "engine/flow/Subscription.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Ref.h"
#include "engine/scene/SceneObject.h"

#include <vector>

// Makes Pelko look younger, whatever he does: a bigger head, shorter legs and a lower body. Only used for
// films. Belongs on the object whose children are his body parts, including "Head".
class Puppy : public Engine::ComponentOf<Puppy> {
public:
    static void Describe(Engine::Description<Puppy>& fields);

    // From 0, fully grown, to 1, youngest.
    float Youth = 0;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Part {
        Engine::Ref<Engine::SceneObject> Object;
        Engine::Vector3 Position;
        Engine::Vector2 Scale;
    };

    void ReshapeParts();
    void RestoreParts();

    // The positions and scales that his clips gave the body parts. They are restored once the frame is drawn,
    // so that only the picture changes.
    std::vector<Part> _savedParts;
    Engine::Subscription _beforeDraw;
    Engine::Subscription _afterDraw;
};
