#pragma once

#include "engine/base/TypeKey.h"

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {

class Container;

// Thrown if an object can't be provided: nothing is bound as its type, the binding leads to no object, or the
// object depends on itself. The message names the type, and the bound types that need it.
class InjectError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// An object that a container can provide. Written through `BindingBuilder`, read by the container.
struct Binding {
    std::string_view TypeName;
    std::string Id;
    TypeKey OnlyConsumer = nullptr;
    // Returns the object. Called when it is first needed.
    std::function<void*(Container&)> Make;
    void (*Delete)(void*) = nullptr;
    void (*Initialize)(void*) = nullptr;
    void (*Tick)(void*) = nullptr;
    bool IsCreatedAtStart = false;
    void* Object = nullptr;
    bool IsBeingMade = false;
};

// Describes a binding: `container.Bind<WalletToolset>().As<IWalletToolset>().AtStart()`.
template <class T>
class BindingBuilder {
public:
    BindingBuilder(Container& container, Binding& binding) : _container(container), _binding(binding) {}

    // Provides the object as this base class or interface, too.
    template <class I>
    BindingBuilder& As();
    // Provides the object only as the types given to `As`.
    BindingBuilder& NotAsItself();
    // Provides the object only on requests by this name, such as `Named<"UiLoaded", T>`.
    BindingBuilder& Id(std::string id) {
        _binding.Id = std::move(id);
        return *this;
    }
    // Provides the object only to this type's `Construct`.
    template <class Consumer>
    BindingBuilder& OnlyFor() {
        _binding.OnlyConsumer = TypeKeyOf<Consumer>();
        return *this;
    }
    // Creates the object when the container starts, not on first use.
    BindingBuilder& AtStart() {
        _binding.IsCreatedAtStart = true;
        return *this;
    }
    // Binds an existing object, which must outlive the container.
    BindingBuilder& To(T& object) {
        return From([&object](Container&) -> T& { return object; });
    }
    // Binds the object that a function returns. If it is returned by value, the container owns it.
    //     From([](Container& c) -> T& { return c.Get<Ui>().Root(); })
    template <class F>
    BindingBuilder& From(F find) {
        if constexpr (std::is_reference_v<std::invoke_result_t<F&, Container&>>) {
            _binding.Make = [find = std::move(find)](Container& container) -> void* {
                return const_cast<std::remove_const_t<T>*>(&find(container));
            };
            _binding.Delete = nullptr;
        } else {
            _binding.Make = [find = std::move(find)](Container& container) -> void* {
                return new T(find(container));
            };
        }
        return *this;
    }
    // Binds an existing object and makes the container its owner.
    BindingBuilder& Own(std::unique_ptr<T> object) {
        auto shared = std::make_shared<std::unique_ptr<T>>(std::move(object));
        _binding.Make = [shared](Container&) -> void* { return shared->release(); };
        return *this;
    }

private:
    Container& _container;
    Binding& _binding;
};

// Wires objects together. Each class lists what it needs as the parameters of one method, `Construct`, which
// the container calls. Each object is created once: when it is first needed, or at the latest by `Start` if
// it has an `Initialize` or `Tick` method. `Start` then calls every `Initialize`. `Tick` is called in every
// frame. A child container sees everything in its parent. A container destroys the objects it owns, newest
// first.
class Container {
public:
    explicit Container(Container* parent = nullptr);
    ~Container();
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    template <class T>
    BindingBuilder<T> Bind();

    // Returns the object that is bound as this type. Throws an `InjectError` if there is none. `id` is the
    // name it was bound under, if any. `consumer` is the class that needs it: see `OnlyFor`.
    template <class T>
    T& Get(std::string_view id = {}, TypeKey consumer = nullptr) {
        void* found = Resolve(TypeKeyOf<std::remove_const_t<T>>(), id, consumer);
        if (!found) ThrowMissing(TypeName<T>(), id);
        return *static_cast<T*>(found);
    }
    template <class T>
    T* TryGet(std::string_view id = {}, TypeKey consumer = nullptr) {
        return static_cast<T*>(Resolve(TypeKeyOf<std::remove_const_t<T>>(), id, consumer));
    }
    // Returns all objects of a type in the order of their bindings, the parent's first.
    template <class T>
    std::vector<T*> GetAll(std::string_view id = {}, TypeKey consumer = nullptr) {
        std::vector<void*> found;
        ResolveAll(TypeKeyOf<std::remove_const_t<T>>(), id, consumer, found);
        std::vector<T*> all;
        for (void* object : found) all.push_back(static_cast<T*>(object));
        return all;
    }

    // Creates an object just for the caller and calls its `Construct`, but never `Initialize` or `Tick`.
    template <class T>
    std::unique_ptr<T> Make() {
        auto object = std::make_unique<T>();
        Inject(*object);
        return object;
    }
    // Calls `Construct` on an existing object. If its class names a base class as `Base`, as `ComponentOf`
    // does, the base's `Construct` is called first.
    template <class T>
    void Inject(T& object);

    // Creates all objects that were bound with `AtStart` or have an `Initialize` or `Tick` method. Then calls
    // every `Initialize`, in the order of the bindings.
    void Start();
    void Tick();
    Container* Parent() const { return _parent; }

private:
    template <class T>
    friend class BindingBuilder;

    // A binding, with one of the types that its object can be requested as.
    struct TypedBinding {
        Binding* Source;
        void* (*Cast)(void*);
    };
    void* Resolve(TypeKey type, std::string_view id, TypeKey consumer);
    void ResolveAll(TypeKey type, std::string_view id, TypeKey consumer, std::vector<void*>& found);
    void* GetOrCreate(Binding& binding);
    [[noreturn]] void ThrowMissing(std::string_view type, std::string_view id) const;

    Container* _parent;
    std::vector<std::unique_ptr<Binding>> _bindings;
    // By type, in the order of the bindings.
    std::unordered_map<TypeKey, std::vector<TypedBinding>> _bindingsByType;
    struct MadeObject {
        const Binding* Source;
        void* Object;
    };
    std::vector<MadeObject> _madeObjects;
    std::vector<Binding*> _tickingBindings;
    bool _started = false;
};

}  // namespace Engine

#include "engine/inject/Construct.h"
