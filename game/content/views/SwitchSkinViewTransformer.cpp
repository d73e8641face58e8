/*
 * Activates the objects whose skin id equals the chosen one and deactivates the rest, with skin 0
 * in place of ids that are too high.
 */
#include "game/content/views/SwitchSkinViewTransformer.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(SwitchSkinViewTransformer);

void SkinData::Describe(Description<SkinData>& fields) {
    fields.Add("Id", &SkinData::Id).Add("ObjectsActive", &SkinData::ObjectsActive);
}

void SwitchSkinViewTransformer::Describe(Description<SwitchSkinViewTransformer>& fields) {
    fields.Add("Skins", &SwitchSkinViewTransformer::Skins);
}

void SwitchSkinViewTransformer::Show(const TransformationSettings& settings) {
    // An old level may name a skin that the object no longer has.
    int skin = settings.SkinId < SkinsCount() ? settings.SkinId : 0;
    // Every entry sets its objects, so an object listed under two skins would end up as the later
    // entry says.
    for (const SkinData& each : Skins) {
        for (const Ref<SceneObject>& object : each.ObjectsActive) object->SetActive(each.Id == skin);
    }
}

}  // namespace Quarro
