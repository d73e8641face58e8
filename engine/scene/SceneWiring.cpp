/*
 * Swaps the world's scene for a copy of a template and keeps the scene's container in a component
 * on the root, where `Of` looks it up.
 */
#include "engine/scene/SceneWiring.h"

#include "engine/scene/Installer.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <stdexcept>

namespace Engine {

Container& SceneWiring::Of(const SceneObject& object) {
    auto* wiring = object.GetAbove<SceneWiring>();
    if (!wiring) throw std::logic_error("\"" + object.Name() + "\" is in no wired scene");
    return *wiring->Wiring;
}

void OpenScene(World& world, Container& outer, const std::string& name) {
    // A failing load comes after this, so it leaves the new scene without content.
    world.ReplaceScene(name);
    auto pattern = Assets::Current().Load<Template>("scenes/" + name);
    std::unique_ptr<SceneObject> content = CopyOf(pattern->Pattern());
    auto wiring = std::make_unique<Container>(&outer);
    content->ForEach<Installer>(true, [&](Installer& installer) { installer.InstallBindings(*wiring); });

    SceneObject& root = world.Scene();
    // Taken before the move below empties `wiring`; the container itself stays where it is.
    Container& container = *wiring;
    root.Add<SceneWiring>().Wiring = std::move(wiring);
    container.Start();
    InjectAll(*content, container);
    root.Adopt(std::move(content));
}

}  // namespace Engine
