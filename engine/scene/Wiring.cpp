#include "engine/scene/Wiring.h"

#include "engine/scene/Installer.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <stdexcept>

namespace Engine {

REGISTER_COMPONENT(Wiring);

namespace {

void Install(const SceneObject& object, Container& container) {
    for (const auto& component : object.Components()) {
        if (component->Type().Is(TypeOf<Installer>()))
            static_cast<Installer&>(*component).InstallBindings(container);
    }
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        // What has a wiring of its own fills that one.
        if (!object.Child(i).Get<Wiring>()) Install(object.Child(i), container);
    }
}

}  // namespace

Container& Wiring::Of(const SceneObject& object) {
    auto* wiring = object.GetAbove<Wiring>();
    if (!wiring) throw std::logic_error("\"" + object.Name() + "\" is in no wired scene");
    return *wiring->_container;
}

Container& Wiring::Open(Container& outer, const SceneObject& content) {
    if (_container) return *_container;
    _container = std::make_unique<Container>(&outer);
    // Where `OnNewObject` puts what it makes.
    _container->Bind<SceneObject>().To(Object());
    Install(content, *_container);
    _container->Start();
    return *_container;
}

void OpenScene(World& world, Container& outer, const std::string& name) {
    world.ReplaceScene(name);
    std::unique_ptr<SceneObject> content;
    try {
        auto pattern = Assets::Current().Load<Template>("scenes/" + name);
        content = CopyOf(pattern->Pattern());
        Container& container = world.Scene().Add<Wiring>().Open(outer, *content);
        InjectAll(*content, container);
    } catch (...) {
        // What the container has made may speak to the content, which never comes.
        world.ReplaceScene(name);
        throw;
    }
    world.Scene().Adopt(std::move(content));
}

}  // namespace Engine
