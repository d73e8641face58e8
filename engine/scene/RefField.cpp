/*
 * Raises the errors for references between a template's objects: a path that leads nowhere, a
 * missing component or method, and an attempt to write a reference to JSON.
 */
#include "engine/scene/RefField.h"

#include "engine/data/DataError.h"

namespace Engine {

SceneObject& SceneReadContext::FindOrThrow(const std::string& path) const {
    SceneObject* found = Holder->Find(path);
    if (!found) throw DataError("there is no object \"" + path + "\"");
    return *found;
}

void ThrowNotFound(const SceneObject& object, std::string_view missing) {
    throw DataError("\"" + object.Name() + "\" has no " + std::string(missing));
}

void ThrowNotWritable() { throw DataError("references to scene objects can't be written"); }

}  // namespace Engine
