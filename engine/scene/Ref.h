#pragma once

#include "engine/base/TypeKey.h"

#include <cstdint>
#include <stdexcept>
#include <type_traits>

namespace Engine {

// Base of all objects that a `Ref` can refer to. The `Ref` may safely outlive the object.
class Referable {
public:
    Referable();
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable();

    // Never reused for a different object.
    std::uint64_t Id() const { return _id; }
    // The object with this id, or null if it has been destroyed.
    static Referable* Find(std::uint64_t id);

    // The default for this object's tweens: whether they continue while the game is paused.
    virtual bool TweensRunInPause() const { return false; }

    // This object's copy. Only set while objects are being copied.
    mutable Referable* Copy = nullptr;

protected:
    // Makes all references to this object read as null, though its memory may live a little longer.
    void EndReferences();

private:
    std::uint64_t _id;
};

// Thrown when code uses an empty `Ref`.
class EmptyRefError : public std::logic_error {
public:
    EmptyRefError(const void* address, std::string_view typeName);
    // The address of the empty reference, from which the log finds the name of its field.
    const void* Reference;
};

// A reference to a scene object or a component. It reads as null once its target has been destroyed.
template <class T>
class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : _id(object ? object->Id() : 0) {}
    Ref(T& object) : _id(object.Id()) {}
    template <class U>
    requires(std::is_base_of_v<T, U> && !std::is_same_v<T, U>) Ref(const Ref<U>& other) : _id(other.Id()) {}

    T* Get() const { return static_cast<T*>(Referable::Find(_id)); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* object = Get()) return *object;
        throw EmptyRefError(this, TypeName<T>());
    }
    explicit operator bool() const { return Get() != nullptr; }
    // References to the same object are equal, even once it is destroyed.
    bool operator==(const Ref&) const = default;
    std::uint64_t Id() const { return _id; }

private:
    std::uint64_t _id = 0;
};

}  // namespace Engine
