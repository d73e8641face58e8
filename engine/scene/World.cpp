#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"

#include <stdexcept>

namespace Engine {

namespace {

constexpr ComponentHooks::Function ComponentHooks::*BeatHooks[] = {
    &ComponentHooks::OnFixedStep, &ComponentHooks::OnFrame, &ComponentHooks::OnLateFrame};

// The name of the component's field at this address, written as " (Door)"; empty if there is none.
std::string FieldAt(const Component& component, const void* place) {
    const ComponentType& type = component.Type();
    if (!type.Fields) return "";
    for (const TypeDescription::Field& field : type.Fields().Fields()) {
        if (field.In(&component) == place) return " (" + field.Name + ")";
    }
    return "";
}

}  // namespace

World::World(Loop& loop) : _loop(loop) {
    _persistent = std::make_unique<SceneObject>("Persistent");
    _persistent->SetWorld(this);
    _persistent->RefreshActive();
    ReplaceScene("");
}

World::~World() {
    _scene->DestroyNow();
    _persistent->DestroyNow();
    // Free all objects before the systems that they use. Destructors may destroy more objects.
    while (!_toFree.empty()) std::exchange(_toFree, {});
    _scene.reset();
    _persistent.reset();
    while (!_systems.empty()) _systems.pop_back();
}

void World::ReplaceScene(std::string name) {
    if (_scene) {
        _scene->DestroyNow();
        FreeLater(std::move(_scene));
    }
    _scene = std::make_unique<SceneObject>(std::move(name));
    _scene->SetWorld(this);
    _scene->RefreshActive();
}

void World::RunBeat(Beat beat) {
    if (beat != Beat::LateFrame) {
        // By index: `OnStarted` may add more components, which start in this frame too.
        for (std::size_t i = 0; i < _unstarted.size(); ++i) {
            Component* component = _unstarted[i].Get();
            if (!component || !component->_active || component->_started) continue;
            component->_started = true;
            Guard(*component, [&] {
                if (!component->IsWired()) throw std::logic_error("it hasn't been wired");
                component->Call(&ComponentHooks::OnStarted);
            });
        }
        _unstarted.clear();
    }
    auto hook = BeatHooks[static_cast<int>(beat)];
    _beats[static_cast<int>(beat)].Run([hook](Component& component) {
        if (component._started) Guard(component, [&] { component.Call(hook); });
    });
}

void World::Sweep() {
    for (std::size_t i = 0; i < _toDestroy.size(); ++i) {
        if (SceneObject* object = _toDestroy[i].Get()) object->DestroyNow();
    }
    _toDestroy.clear();
    // Destructors may destroy more objects.
    while (!_toFree.empty()) std::exchange(_toFree, {});
}

void World::SetActive(Component& component, bool isActive) {
    if (component._active == isActive) return;
    component._active = isActive;
    for (int beat = 0; beat < 3; ++beat) {
        if (!(component._hooks->*BeatHooks[beat])) continue;
        if (isActive) {
            _beats[beat].Add(component);
        } else {
            _beats[beat].Remove(component);
        }
    }
    if (isActive) {
        if (!component._started) _unstarted.push_back(&component);
        Guard(component, [&] { component.Call(&ComponentHooks::OnEnabled); });
    } else {
        Guard(component, [&] { component.Call(&ComponentHooks::OnDisabled); });
        component.UntilDisabled.Clear();
    }
}

void World::DestroyLater(SceneObject& object) { _toDestroy.push_back(&object); }

void World::FreeLater(std::unique_ptr<SceneObject> object) { _toFree.push_back(std::move(object)); }

void World::LogFailure(const Component& component, const std::exception_ptr& error) {
    std::string place = std::string(component.Type().Name) + " of \"" + component.Object().Name() + "\"";
    try {
        std::rethrow_exception(error);
    } catch (const EmptyRef& empty) {
        place += FieldAt(component, empty.Reference);
    } catch (...) {
    }
    Log::Exception(place, error);
}

}  // namespace Engine
