/*
 * Keeps a table of templates, keyed by the name of each template's root object, and makes shutters
 * from it. `Construct` has to run before `InstantiateShutter`, since it fills the table and stores
 * the model and audio that new shutters are configured with.
 */
#include "game/ui/shutters/ShutterManager.h"

#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "engine/scene/World.h"
#include "game/ui/shutters/Shutter.h"

#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(ShutterManager);

void ShutterManager::Describe(Description<ShutterManager>& fields) {
    fields.Require("DefaultShutterTemplate", &ShutterManager::_defaultShutterTemplate)
        .Add("ShutterTemplates", &ShutterManager::_shutterTemplates);
}

void ShutterManager::Construct(ShutterModel& model, IAudio& audio) {
    _model = &model;
    _audio = &audio;
    _shutters[_defaultShutterTemplate->Root().Name()] = _defaultShutterTemplate;
    // Comes after the default, so a listed template with the same root name replaces it in the
    // table. Unknown names still fall back to `_defaultShutterTemplate` itself.
    for (const auto& pattern : _shutterTemplates) _shutters[pattern->Root().Name()] = pattern;
}

IShutter& ShutterManager::InstantiateShutter(const std::string& shutterName, ShutterTypeEnum type) {
    SceneObject& scene = GetWorld().Scene();
    auto found = _shutters.find(shutterName);
    if (found == _shutters.end()) {
        Log::Error("There is no shutter \"" + shutterName + "\" for the scene \"" + scene.Name() +
                   "\". The default one is instantiated instead");
    }
    const Template& pattern = found == _shutters.end() ? *_defaultShutterTemplate : *found->second;
    auto* shutter = pattern.Instantiate(scene, Wiring::ContainerOf(Object())).Get<Shutter>();
    if (!shutter) throw std::runtime_error("the template \"" + shutterName + "\" has no Shutter");
    // Done before the shutter is returned, so callers get one that already has its model, type and
    // audio.
    shutter->Configure(*_model, type, *_audio);
    return *shutter;
}

}  // namespace Quarro
