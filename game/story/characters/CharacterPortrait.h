#pragma once

#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// Shows a face at its natural size in the image on its object, so that the eyes are where the object is.
class CharacterPortrait : public ComponentOf<CharacterPortrait, UiElement> {
public:
    // Null hides the image.
    void SetFace(const std::shared_ptr<Sprite>& face);
};

}  // namespace Quarro
