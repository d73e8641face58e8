/*
 * Puts a face into the object's image and fits the object's area to it.
 */
#include "game/story/characters/CharacterPortrait.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Quarro {

REGISTER_COMPONENT(CharacterPortrait, UiImage);

void CharacterPortrait::SetFace(const std::shared_ptr<Sprite>& face) {
    auto& image = Object().Need<UiImage>();
    image.SetSprite(face);
    image.SetEnabled(face != nullptr);
    // Without a face, the area keeps its last pivot and size.
    if (!face) return;
    UiRect& area = *UiRect::Of(Object());
    area.SetPivot(face->Pivot());
    // NaturalSize depends on the sprite, so SetSprite has to come first.
    area.SetSize(image.NaturalSize());
}

}  // namespace Quarro
