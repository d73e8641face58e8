#pragma once

#include "engine/data/Describe.h"

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace Engine {

// The concrete types derived from one base class. In the data, an object's "type" member names its type.
class TypeTable {
public:
    struct Entry {
        std::string_view Name;
        const std::type_info* Type;
        const TypeDescription& (*Fields)();
        void* (*Make)();  // returns a pointer to the base class
        void* (*ToConcrete)(void* base);
    };

    // Throws if the name is taken: a mistake in the code, which ends the program at startup.
    void Add(const Entry& entry);
    const std::vector<Entry>& Entries() const { return _entries; }
    // Throws a `DataError` if there is no type of that name.
    const Entry& Find(std::string_view name) const;
    // Throws a `std::logic_error` if the type was never registered.
    const Entry& FindByType(const std::type_info& type) const;

    // `Read` and `Copy` return a new object, as a pointer to the base class. The caller must delete it.
    // `drop` deletes it if reading or copying fails.
    void* Read(const Json& json, FieldContext& context, void (*drop)(void* base)) const;
    void Write(void* base, const std::type_info& type, Json& json, FieldContext& context) const;
    void* Copy(void* base, const std::type_info& type, FieldContext& context, void (*drop)(void* base)) const;

private:
    std::vector<Entry> _entries;
};

// Lets fields of type `std::unique_ptr<Base>`, and lists of them, hold any registered type:
//     REGISTER_TYPE(Reward, GoldReward, "Gold");      once, in GoldReward.cpp
//     {"type":"Gold","Amount":5}                      in the data
template <class Base>
class TypeRegistry {
public:
    static TypeTable& Types() {
        static auto* types = new TypeTable;
        return *types;
    }

    template <class T>
    struct Registration {
        explicit Registration(std::string_view name) {
            Types().Add({name, &typeid(T), &DescriptionOf<T>,
                         []() -> void* { return static_cast<Base*>(new T); },
                         [](void* base) -> void* { return static_cast<T*>(static_cast<Base*>(base)); }});
        }
    };
};
#define REGISTER_TYPE(Base, Class, name) \
    static const ::Engine::TypeRegistry<Base>::Registration<Class> registered##Class##As##Base(name)

// An owned object, or null. If its class has virtual methods, the data says which type it is.
template <class T>
struct FieldKind<std::unique_ptr<T>> {
    using Element = T;
    static constexpr std::string_view Name = std::is_polymorphic_v<T> ? "typed object" : "optional";

    static void Read(std::unique_ptr<T>& value, const Json& json, FieldContext& context) {
        value.reset();
        if (json.IsNull()) return;
        if constexpr (std::is_polymorphic_v<T>) {
            value.reset(static_cast<T*>(Types().Read(json, context, Drop)));
        } else {
            value = std::make_unique<T>();
            FieldKind<T>::Read(*value, json, context);
        }
    }
    static void Write(const std::unique_ptr<T>& value, Json& json, FieldContext& context) {
        if (!value) return;
        if constexpr (std::is_polymorphic_v<T>)
            Types().Write(value.get(), typeid(*value.get()), json, context);
        else
            FieldKind<T>::Write(*value, json, context);
    }
    static void Copy(std::unique_ptr<T>& to, const std::unique_ptr<T>& from, FieldContext& context) {
        to.reset();
        if (!from) return;
        if constexpr (std::is_polymorphic_v<T>) {
            to.reset(static_cast<T*>(Types().Copy(from.get(), typeid(*from.get()), context, Drop)));
        } else {
            to = std::make_unique<T>();
            CopyValue(*to, *from, context);
        }
    }

private:
    static TypeTable& Types() { return TypeRegistry<T>::Types(); }
    static void Drop(void* base) { delete static_cast<T*>(base); }
};

}  // namespace Engine
