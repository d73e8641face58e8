/*
 * Describes the fields shared by content with an id. IdentifiableDatabaseSingleton looks items up
 * by ResourceId, so it must be unique within a database.
 */
#include "game/app/databases/IdentifiableScriptable.h"

#include "engine/data/AssetField.h"

namespace Quarro {

void IdentifiableScriptable::Describe(Description<IdentifiableScriptable>& fields) {
    fields.Add("ResourceId", &IdentifiableScriptable::ResourceId)
        .Add("TranslationKey", &IdentifiableScriptable::TranslationKey)
        .Add("TranslationKeyDesc", &IdentifiableScriptable::TranslationKeyDesc)
        .Add("Icon", &IdentifiableScriptable::Icon);
}

}  // namespace Quarro
