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

// Something can't be wired: says what was wanted, and for whom.
class InjectError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// One thing that a container can hand out. Written through `BindingBuilder`, read by the container.
struct Binding {
    std::string_view TypeName;
    std::string Id;
    TypeKey OnlyFor = nullptr;
    // Gives the object. Called once.
    std::function<void*(Container&)> Make;
    void (*Delete)(void*) = nullptr;
    void (*Initialize)(void*) = nullptr;
    void (*Tick)(void*) = nullptr;
    bool AtStart = false;
    void* Object = nullptr;
    bool IsBeingMade = false;
};

// Says what a binding is: `container.Bind<WalletToolset>().As<IWalletToolset>().AtStart()`.
template <class T>
class BindingBuilder {
public:
    BindingBuilder(Container& container, Binding& binding) : _container(container), _binding(binding) {}

    // Also handed out as this base or interface.
    template <class I>
    BindingBuilder& As();
    // Handed out as its interfaces only, not as itself.
    BindingBuilder& Hidden();
    // Only for those who ask for this name, with `Named<"UiLoaded", T>`.
    BindingBuilder& Id(std::string id) {
        _binding.Id = std::move(id);
        return *this;
    }
    // Only for what is asked by this type's `Construct`.
    template <class Consumer>
    BindingBuilder& OnlyFor() {
        _binding.OnlyFor = KeyOf<Consumer>();
        return *this;
    }
    // Made when the container starts, not when it is first asked for.
    BindingBuilder& AtStart() {
        _binding.AtStart = true;
        return *this;
    }
    // An object that lives elsewhere, longer than the container.
    BindingBuilder& To(T& object) {
        return From([&object](Container&) -> T& { return object; });
    }
    // What a function answers: `From([](Container& c) -> T& { return c.Get<Ui>().Root(); })`. An answer by
    // value, such as a `Promise`, is kept here.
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
    // An object that the container shall own from now on.
    BindingBuilder& Own(std::unique_ptr<T> object) {
        auto shared = std::make_shared<std::unique_ptr<T>>(std::move(object));
        _binding.Make = [shared](Container&) -> void* { return shared->release(); };
        return *this;
    }

private:
    Container& _container;
    Binding& _binding;
};

// Wires objects together. Each class names what it needs as the parameters of one method, `Construct`, and
// the container calls it. An object is made once, when it is first needed; what has an `Initialize` method
// is made at start, and initialised when all are there; what has a `Tick` method gets it every frame.
// A child container sees all that its parent has. Objects die with it, the last made first.
class Container {
public:
    explicit Container(Container* parent = nullptr);
    ~Container();
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    template <class T>
    BindingBuilder<T> Bind();

    // The one object of this type, or an error that says who missed it.
    template <class T>
    T& Get(std::string_view id = {}, TypeKey consumer = nullptr) {
        void* found = Find(KeyOf<std::remove_const_t<T>>(), id, consumer);
        if (!found) Missing(TypeName<T>(), id);
        return *static_cast<T*>(found);
    }
    template <class T>
    T* TryGet(std::string_view id = {}, TypeKey consumer = nullptr) {
        return static_cast<T*>(Find(KeyOf<std::remove_const_t<T>>(), id, consumer));
    }
    // All objects of a type in the order of their bindings, the parent's first.
    template <class T>
    std::vector<T*> GetAll(std::string_view id = {}, TypeKey consumer = nullptr) {
        std::vector<void*> found;
        FindAll(KeyOf<std::remove_const_t<T>>(), id, consumer, found);
        std::vector<T*> all;
        for (void* object : found) all.push_back(static_cast<T*>(object));
        return all;
    }

    // Makes an object that nobody else gets, wired like a bound one.
    template <class T>
    std::unique_ptr<T> Make() {
        auto object = std::make_unique<T>();
        Inject(*object);
        return object;
    }
    // Calls `Construct` on an object that exists: its bases' first, then its own.
    template <class T>
    void Inject(T& object);

    // Makes what is due at start, in the order of the bindings, then initialises it.
    void Start();
    void Tick();
    Container* Parent() const { return _parent; }

private:
    template <class T>
    friend class BindingBuilder;

    // What a binding is handed out as.
    struct Offer {
        Binding* By;
        void* (*Cast)(void*);
    };
    void* Find(TypeKey type, std::string_view id, TypeKey consumer);
    void FindAll(TypeKey type, std::string_view id, TypeKey consumer, std::vector<void*>& found);
    void* Resolve(Binding& binding);
    [[noreturn]] void Missing(std::string_view type, std::string_view id) const;

    Container* _parent;
    std::vector<std::unique_ptr<Binding>> _bindings;
    // By type, in the order of the bindings.
    std::unordered_map<TypeKey, std::vector<Offer>> _offers;
    struct Made {
        const Binding* By;
        void* Object;
    };
    std::vector<Made> _made;
    std::vector<Binding*> _ticking;
    bool _started = false;
};

}  // namespace Engine

#include "engine/inject/Construct.h"
