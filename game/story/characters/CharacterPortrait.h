#pragma once

#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// Shows a character's face at its natural size, in the `UiImage` on the same object. The face's pivot,
// between the eyes, is at the object's position.
class CharacterPortrait : public ComponentOf<CharacterPortrait, UiElement> {
public:
    // Null hides the image.
    void SetFace(const std::shared_ptr<Sprite>& face);
};

}  // namespace Quarro
