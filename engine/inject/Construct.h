#pragma once

#include "engine/inject/Container.h"

#include <algorithm>
#include <cstddef>

// How `Construct` gets its parameters. A parameter may be:
//   T&              the T that was bound last; an error if there is none
//   T*              the same, but null if there is none
//   Named<"Id", T>  the T that was bound under this name
//   All<T>          every T, in the order of the bindings
//   Container&      the container itself
// Objects bound under a name are only found through `Named`. Bindings made `OnlyFor` the class
// that is being constructed take precedence, even over later ones.

namespace Engine {

template <std::size_t N>
struct FixedText {
    constexpr FixedText(const char (&text)[N]) { std::copy_n(text, N, Text); }
    char Text[N];
};

template <FixedText Id, class T>
class Named {
public:
    explicit Named(T& object) : _object(&object) {}
    T& operator*() const { return *_object; }
    T* operator->() const { return _object; }

private:
    T* _object;
};

template <class T>
struct All : std::vector<T*> {};

template <class P>
struct Parameter;

template <class T>
struct Parameter<T&> {
    static T& Get(Container& container, TypeKey consumer) { return container.Get<T>({}, consumer); }
};
template <>
struct Parameter<Container&> {
    static Container& Get(Container& container, TypeKey) { return container; }
};
template <class T>
struct Parameter<T*> {
    static T* Get(Container& container, TypeKey consumer) { return container.TryGet<T>({}, consumer); }
};
template <FixedText Id, class T>
struct Parameter<Named<Id, T>> {
    static Named<Id, T> Get(Container& container, TypeKey consumer) {
        return Named<Id, T>(container.Get<T>(Id.Text, consumer));
    }
};
template <class T>
struct Parameter<All<T>> {
    static All<T> Get(Container& container, TypeKey consumer) { return {container.GetAll<T>({}, consumer)}; }
};
template <class T>
struct Parameter<const All<T>&> : Parameter<All<T>> {};

// `Injectable` is true for a class with one public `Construct`, or with none at all. If `Construct`
// is private or overloaded, it would never be called, and the concept is false. To notice such a `Construct`,
// the probe inherits another one, which makes the name ambiguous. Final classes can't be probed, so they
// always pass.
struct OtherConstruct {
    int Construct;
};
template <class T>
struct ConstructProbe : T, OtherConstruct {};
template <class T>
concept Injectable = !std::is_class_v<T> || std::is_final_v<T> || requires {
    &T::Construct;
}
|| requires { &ConstructProbe<T>::Construct; };

template <class T, class Owner, class... Args>
void CallConstruct(T& object, void (Owner::*construct)(Args...), Container& container) {
    // If the class names a base class as `Base`, the base's `Construct` is called first.
    if constexpr (requires { typename Owner::Base; }) {
        using Base = typename Owner::Base;
        if constexpr (!std::is_same_v<Base, Owner> && requires { &Base::Construct; }) {
            CallConstruct(object, &Base::Construct, container);
        }
    }
    (static_cast<Owner&>(object).*construct)(Parameter<Args>::Get(container, TypeKeyOf<Owner>())...);
}

template <class T>
void Container::Inject(T& object) {
    static_assert(Injectable<T>, "a class has one Construct, and it is public");
    if constexpr (requires { &T::Construct; }) CallConstruct(object, &T::Construct, *this);
}

template <class T>
template <class I>
BindingBuilder<T>& BindingBuilder<T>::As() {
    _container._bindingsByType[TypeKeyOf<I>()].push_back(
        {&_binding, [](void* object) -> void* { return static_cast<I*>(static_cast<T*>(object)); }});
    return *this;
}

template <class T>
BindingBuilder<T>& BindingBuilder<T>::NotAsItself() {
    std::erase_if(_container._bindingsByType[TypeKeyOf<T>()],
                  [this](const auto& candidate) { return candidate.Source == &_binding; });
    return *this;
}

template <class T>
BindingBuilder<T> Container::Bind() {
    auto binding = std::make_unique<Binding>();
    binding->TypeName = TypeName<T>();
    _bindingsByType[TypeKeyOf<T>()].push_back({binding.get(), [](void* object) { return object; }});
    if constexpr (std::is_default_constructible_v<T>) {
        binding->Make = [](Container& container) -> void* { return container.Make<T>().release(); };
    }
    if constexpr (std::is_destructible_v<T>) {
        binding->Delete = [](void* object) { delete static_cast<T*>(object); };
    }
    if constexpr (requires(T & object) { object.Initialize(); }) {
        binding->Initialize = [](void* object) { static_cast<T*>(object)->Initialize(); };
    }
    if constexpr (requires(T & object) { object.Tick(); }) {
        binding->Tick = [](void* object) { static_cast<T*>(object)->Tick(); };
    }
    _bindings.push_back(std::move(binding));
    return BindingBuilder<T>(*this, *_bindings.back());
}

}  // namespace Engine
