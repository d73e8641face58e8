#pragma once

#include "engine/base/TypeKey.h"
#include "engine/data/FieldKind.h"
#include "engine/data/ListKinds.h"
#include "engine/data/ValueKinds.h"

#include <bit>
#include <concepts>
#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A method that content can call by name, with one argument or none.
struct NamedMethod {
    std::string Name;
    // Throws a `DataError` if the argument doesn't fit.
    void (*Check)(const Json& argument);
    void (*Call)(void* object, const Json& argument);
};

// The fields and methods of a type, in the order in which they were described.
class TypeDescription {
public:
    struct Field {
        std::string Name;
        std::ptrdiff_t Offset;
        const AnyFieldKind* Kind;
        // For a required field, returns whether it was left unset. Null for all others.
        bool (*IsUnset)(const void* value) = nullptr;

        void* AddressIn(void* object) const { return static_cast<char*>(object) + Offset; }
        const void* AddressIn(const void* object) const { return static_cast<const char*>(object) + Offset; }
    };

    explicit TypeDescription(std::string_view type) : _type(type) {}

    const std::string& TypeName() const { return _type; }
    const std::vector<Field>& Fields() const { return _fields; }
    const Field* Find(std::string_view name) const;

    // `object` must be of the described type. Fields missing from the JSON stay as they are. After a
    // `DataError` the object is half read: drop it. `ignoredMember`, such as "type", isn't a field but is
    // allowed even in strict content.
    void Read(void* object, const Json& json, FieldContext& context,
              std::string_view ignoredMember = {}) const;
    void Write(const void* object, Json& json, FieldContext& context) const;
    void Copy(void* to, const void* from, FieldContext& context) const;

    void Add(std::string_view name, std::ptrdiff_t offset, const AnyFieldKind& kind,
             bool (*isUnset)(const void* value) = nullptr);
    // Sets a function that checks or corrects the object after its fields have been read.
    void SetAfterRead(void (*afterRead)(void* object, const Json& json)) { _afterRead = afterRead; }

    const std::vector<NamedMethod>& Methods() const { return _methods; }
    const NamedMethod* FindMethod(std::string_view name) const;
    void Add(NamedMethod method) { _methods.push_back(std::move(method)); }

private:
    std::string _type;
    void (*_afterRead)(void* object, const Json& json) = nullptr;
    std::vector<Field> _fields;
    std::vector<NamedMethod> _methods;
};

// Returns a new value of any type that can be a field. Throws a `DataError` if the JSON doesn't fit.
template <class T>
T FromJson(const Json& json, FieldContext&& context = {});

// Passed to a type's `Describe`, which lists the fields:
//     void Platform::Describe(Description<Platform>& fields) {
//         fields.Add("Speed", &Platform::Speed).Add("Path", &Platform::_path);
//     }
// `Describe` is a static method, or a free function in the type's namespace. The header only needs
// engine/data/Description.h.
//
// If the type has a method `void AfterRead(const Json& json)`, it is called once the fields have been read,
// to check or correct those that depend on each other. It throws a `DataError` to reject them.
template <class T>
class Description {
public:
    explicit Description(TypeDescription& description) : _description(description) {}

    template <class Value, class Owner>
    requires std::derived_from<T, Owner> Description& Add(std::string_view name, Value Owner::*field) {
        _description.Add(name, OffsetOf<Value>(field), KindOf<Value>);
        return *this;
    }

    // Adds a required field. Strict content is rejected if the field is left at its type's default, such as 0
    // or an empty text.
    template <class Value, class Owner>
    requires std::derived_from<T, Owner> Description& Require(std::string_view name, Value Owner::*field) {
        _description.Add(name, OffsetOf<Value>(field), KindOf<Value>,
                         [](const void* value) { return *static_cast<const Value*>(value) == Value{}; });
        return *this;
    }

    // Adds a method that content can call by name: `fields.Method<&Door::Open>("Open")`. It has one argument
    // or none.
    template <auto Function>
    Description& Method(std::string_view name) {
        _description.Add(MakeMethod<Function>(std::string(name), Function));
        return *this;
    }

    // Adds all fields and methods that the base class describes.
    template <class Base>
    requires std::derived_from<T, Base> Description& Include();

    // Adds all fields of a member, as if they were the object's own.
    template <class Value, class Owner>
    requires std::derived_from<T, Owner> Description& Include(Value Owner::*field);

private:
    template <class Value>
    static std::ptrdiff_t OffsetOf(Value T::*field) {
        // On all our compilers a pointer to a member is its offset in the object.
        static_assert(sizeof field == sizeof(std::ptrdiff_t));
        return std::bit_cast<std::ptrdiff_t>(field);
    }
    template <auto Function, class Owner, class... Arguments>
    static NamedMethod MakeMethod(std::string name, void (Owner::*)(Arguments...)) {
        static_assert(sizeof...(Arguments) <= 1);
        return {std::move(name),
                [](const Json& argument) { (FromJson<std::decay_t<Arguments>>(argument), ...); },
                [](void* object, const Json& argument) {
                    (static_cast<T*>(object)->*Function)(FromJson<std::decay_t<Arguments>>(argument)...);
                }};
    }

    void AddFieldsOf(const TypeDescription& part, std::ptrdiff_t offset) {
        for (const TypeDescription::Field& field : part.Fields())
            _description.Add(field.Name, offset + field.Offset, *field.Kind, field.IsUnset);
    }

    TypeDescription& _description;
};

// Finds the class that `T::Describe` belongs to: T itself, or a base class. Only used in `decltype`, so it
// has no body. Returns a pointer, because that class may be abstract.
template <class T>
T* DescribingClass(void (*)(Description<T>&));

// Types with a static method `Describe`, and types with a free function `Describe` in their namespace.
template <class T>
concept HasStaticDescribe = requires {
    DescribingClass(&T::Describe);
};
template <class T>
concept HasFreeDescribe = !HasStaticDescribe<T> && requires(Description<T> & fields) {
    Describe(fields);
};
template <class T>
concept Described = std::is_class_v<T> &&(HasStaticDescribe<T> || HasFreeDescribe<T>);

template <Described T>
const TypeDescription& DescriptionOf() {
    static const TypeDescription description = [] {
        TypeDescription type(TypeName<T>());
        Description<T> fields(type);
        if constexpr (HasFreeDescribe<T>) {
            Describe(fields);
        } else {
            using Owner = std::remove_pointer_t<decltype(DescribingClass(&T::Describe))>;
            if constexpr (std::same_as<T, Owner>)
                T::Describe(fields);
            else
                fields.template Include<Owner>();
        }
        if constexpr (requires(T & value, const Json& json) { value.AfterRead(json); })
            type.SetAfterRead(
                [](void* object, const Json& json) { static_cast<T*>(object)->AfterRead(json); });
        return type;
    }();
    return description;
}

template <class T>
template <class Base>
requires std::derived_from<T, Base> Description<T>
&Description<T>::Include() {
    // The base class's offset in T. Any address except null will do to find it.
    alignas(T) static char storage[sizeof(T)];
    T* derived = reinterpret_cast<T*>(storage);
    std::ptrdiff_t offset = reinterpret_cast<char*>(static_cast<Base*>(derived)) - storage;
    AddFieldsOf(DescriptionOf<Base>(), offset);
    for (const NamedMethod& method : DescriptionOf<Base>().Methods()) _description.Add(method);
    return *this;
}

template <class T>
template <class Value, class Owner>
requires std::derived_from<T, Owner> Description<T>
&Description<T>::Include(Value Owner::*field) {
    AddFieldsOf(DescriptionOf<Value>(), OffsetOf<Value>(field));
    return *this;
}

// A field whose type has described fields of its own. Null leaves it unchanged, but is an error in strict
// content.
template <Described T>
struct FieldKind<T> {
    static constexpr std::string_view Name = "object";
    static const TypeDescription& Fields() { return DescriptionOf<T>(); }
    static void Read(T& value, const Json& json, FieldContext& context) {
        if (!json.IsNull() || context.IsStrict) Fields().Read(&value, json, context);
    }
    static void Write(const T& value, Json& json, FieldContext& context) {
        Fields().Write(&value, json, context);
    }
    static void Copy(T& to, const T& from, FieldContext& context) { Fields().Copy(&to, &from, context); }
};

template <class T>
T FromJson(const Json& json, FieldContext&& context) {
    T value{};
    FieldKind<T>::Read(value, json, context);
    return value;
}

template <class T>
Json ToJson(const T& value, FieldContext&& context = {}) {
    Json json;
    FieldKind<T>::Write(value, json, context);
    return json;
}

}  // namespace Engine
