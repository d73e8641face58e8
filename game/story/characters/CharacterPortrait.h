#pragma once

#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// Shows a face in its own size on the image beside it, so that the eyes are where the object is.
class CharacterPortrait : public ComponentOf<CharacterPortrait, UiElement> {
public:
    // None: nobody is seen.
    void SetFace(const std::shared_ptr<Sprite>& face);
};

}  // namespace Quarro
