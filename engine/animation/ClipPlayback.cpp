/*
 * Resolves the string in a clip event to a component method and runs it, logging a failed lookup.
 */
#include "engine/animation/ClipPlayback.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/World.h"

namespace Engine {

void CallEventMethod(const ClipEvent& event, SceneObject& root) {
    if (event.Call.empty()) return;
    std::string_view path, method = event.Call;
    // "Arm:Wave" calls Wave on the object at Arm. Without a colon, the whole string is a method of
    // `root`.
    if (std::size_t colon = method.find(':'); colon != std::string_view::npos) {
        path = method.substr(0, colon);
        method.remove_prefix(colon + 1);
    }
    SceneObject* object = path.empty() ? &root : root.Find(path);
    ComponentMethod found = object ? FindMethod(*object, method) : ComponentMethod{};
    // Also reached if the path finds no object.
    if (!found.Method)
        return Log::Warning("A clip calls " + event.Call + ", which " + root.Name() + " lacks");
    World::RunAndLogErrors(*found.Owner, [&] { found.Method->Call(found.Owner, event.Argument); });
}

}  // namespace Engine
