#include "engine/inject/Container.h"

#include "engine/base/Log.h"

namespace Engine {

Container::Container(Container* parent) : _parent(parent) {}

Container::~Container() {
    while (!_madeObjects.empty()) {
        MadeObject last = _madeObjects.back();
        _madeObjects.pop_back();
        if (last.Source->Delete) last.Source->Delete(last.Object);
    }
}

void Container::Start() {
    std::vector<Binding*> bindingsToInitialize;
    // By index: objects may add bindings while they are created.
    for (std::size_t i = 0; i < _bindings.size(); ++i) {
        Binding& binding = *_bindings[i];
        if (!binding.IsCreatedAtStart && !binding.Initialize && !binding.Tick) continue;
        GetOrCreate(binding);
        if (binding.Initialize) bindingsToInitialize.push_back(&binding);
    }
    _started = true;
    for (Binding* binding : bindingsToInitialize) binding->Initialize(binding->Object);
}

void Container::Tick() {
    for (std::size_t i = 0; i < _tickingBindings.size(); ++i) {
        try {
            _tickingBindings[i]->Tick(_tickingBindings[i]->Object);
        } catch (...) {
            Log::Exception(_tickingBindings[i]->TypeName, std::current_exception());
        }
    }
}

void* Container::Resolve(TypeKey type, std::string_view id, TypeKey consumer) {
    auto entry = _bindingsByType.find(type);
    if (entry != _bindingsByType.end()) {
        // The latest binding wins, so that a later installer can replace what an earlier one bound. Bindings
        // made with `OnlyFor` this consumer beat all others.
        const TypedBinding* found = nullptr;
        for (const TypedBinding& candidate : entry->second) {
            const Binding& binding = *candidate.Source;
            if (binding.Id != id || (binding.OnlyConsumer && binding.OnlyConsumer != consumer)) continue;
            if (!found || !found->Source->OnlyConsumer || binding.OnlyConsumer) found = &candidate;
        }
        if (found) {
            // `GetOrCreate` may add bindings, which can invalidate `found`.
            auto cast = found->Cast;
            return cast(GetOrCreate(*found->Source));
        }
    }
    return _parent ? _parent->Resolve(type, id, consumer) : nullptr;
}

void Container::ResolveAll(TypeKey type, std::string_view id, TypeKey consumer, std::vector<void*>& found) {
    if (_parent) _parent->ResolveAll(type, id, consumer, found);
    auto entry = _bindingsByType.find(type);
    if (entry == _bindingsByType.end()) return;
    // By index: objects may add bindings while they are created.
    for (std::size_t i = 0; i < entry->second.size(); ++i) {
        TypedBinding candidate = entry->second[i];
        if (candidate.Source->Id != id ||
            (candidate.Source->OnlyConsumer && candidate.Source->OnlyConsumer != consumer))
            continue;
        found.push_back(candidate.Cast(GetOrCreate(*candidate.Source)));
    }
}

void* Container::GetOrCreate(Binding& binding) {
    if (binding.Object) return binding.Object;
    if (binding.IsBeingMade) {
        throw InjectError(std::string(binding.TypeName) + " depends on itself");
    }
    if (!binding.Make) throw InjectError(std::string(binding.TypeName) + " is bound, but not to an object");
    binding.IsBeingMade = true;
    void* object = nullptr;
    try {
        object = binding.Make(*this);
    } catch (const InjectError& error) {
        binding.IsBeingMade = false;
        throw InjectError(std::string(error.what()) + ", for " + std::string(binding.TypeName));
    } catch (...) {
        binding.IsBeingMade = false;
        throw;
    }
    binding.IsBeingMade = false;
    _madeObjects.push_back({&binding, object});
    binding.Object = object;
    if (binding.Tick) _tickingBindings.push_back(&binding);
    // `Initialize` waits until `Start` has created everything. An object created later needn't wait.
    if (_started && binding.Initialize) binding.Initialize(binding.Object);
    return binding.Object;
}

void Container::ThrowMissing(std::string_view type, std::string_view id) const {
    std::string text = "nothing is bound as " + std::string(type);
    if (!id.empty()) text += " under \"" + std::string(id) + "\"";
    throw InjectError(text);
}

}  // namespace Engine
