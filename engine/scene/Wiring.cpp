/*
 * Gives a scene, or a part of one, its own container and opens scenes that are wired through it.
 * `ContainerOf` climbs towards the root until an object already knows its container, then creates
 * missing ones on the way back down. `GetOrCreateContainer` creates one, has the installers fill
 * it and then starts it. `OpenScene` adds a `Wiring` to the new scene before the template's
 * content and wakes that content last.
 */
#include "engine/scene/Wiring.h"

#include "engine/scene/Installer.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"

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
        // Objects with a `Wiring` fill their own container.
        if (!object.Child(i).Get<Wiring>()) Install(object.Child(i), container);
    }
}

}  // namespace

Container& Wiring::ContainerOf(const SceneObject& object) {
    Container* container = Find(&object);
    if (!container) throw std::logic_error("\"" + object.Name() + "\" isn't in a wired scene");
    return *container;
}

Container* Wiring::Find(const SceneObject* object) {
    if (!object) return nullptr;
    if (object->_container) return object->_container;
    Container* outer = Find(object->Parent());
    auto* wiring = object->Get<Wiring>();
    // For a button in a window with a `Wiring`, the scene's container arrives here as `outer` when
    // the window is searched. The window's container is created inside it and then serves the
    // button too.
    return outer && wiring ? &wiring->GetOrCreateContainer(*outer) : outer;
}

Container& Wiring::GetOrCreateContainer(Container& outer) {
    if (_container) return *_container;
    // Set before the installers run, so that a nested call returns this container instead of
    // creating a second one.
    _container = std::make_unique<Container>(&outer);
    Object()._container = _container.get();
    // `AddBoundObject` looks up this object, to add new ones below it.
    _container->Bind<SceneObject>().To(Object());
    Install(Object(), *_container);
    _container->Start();
    return *_container;
}

void Wiring::OnEnabled() {
    GetWorld()
        .GetLoop()
        .Tick
        .Subscribe([this] {
            // The component can be enabled before its container exists.
            if (_container) _container->Tick();
        })
        .AddTo(UntilDisabled);
}

void OpenScene(World& world, Container& outer, const std::string& name) {
    world.StartEmptyScene(name);
    try {
        auto pattern = Assets::Current().Load<Template>("scenes/" + name);
        SceneObject& scene = world.Scene();
        scene.Add<Wiring>();
        SceneObject& content = scene.AdoptAsleep(CopyOf(pattern->Root()));
        WireAll(scene, outer);
        content.Wake();
    } catch (...) {
        // Drops whatever was built before the error, so that no half-wired scene stays.
        world.StartEmptyScene(name);
        throw;
    }
}

}  // namespace Engine
