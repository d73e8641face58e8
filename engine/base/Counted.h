/*
 * Shares objects by a count that is stored in the object itself. Creating a `Held` from a pointer
 * or copying one adds a holder, moving passes the holder on, and destroying it takes one away.
 * Because the count is in the object, separate `Held`s made from the same raw pointer still agree
 * on it.
 */
#pragma once

#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <utility>

namespace Engine {

// Base class of reference-counted objects. The last `Held` deletes the object. Main thread only.
class Counted {
public:
    Counted() = default;
    Counted(const Counted&) = delete;
    Counted& operator=(const Counted&) = delete;
    virtual ~Counted() = default;

private:
    template <class T>
    friend class Held;
    mutable std::uint32_t _holderCount = 0;
};

// A shared pointer to a `Counted` object.
template <class T>
class Held {
public:
    Held() = default;
    Held(std::nullptr_t) {}
    // The count starts at 0, so the first `Held` makes it 1. The object must come from `new`, as
    // `Drop` deletes it.
    explicit Held(T* object) : _object(object) { Hold(); }
    Held(const Held& other) : _object(other._object) { Hold(); }
    Held(Held&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Held(const Held<U>& other) : _object(other.Get()) { Hold(); }
    template <class U>
    requires std::is_convertible_v<U*, T*> Held(Held<U>&& other)
    noexcept : _object(std::exchange(other._object, nullptr)) {}
    ~Held() { Drop(); }
    // `other` is already a counted copy or a moved pointer. After the swap it holds the old object
    // and drops it on return, which also makes self-assignment harmless.
    Held& operator=(Held other) noexcept {
        std::swap(_object, other._object);
        return *this;
    }

    T* Get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    explicit operator bool() const { return _object != nullptr; }
    bool operator==(const Held&) const = default;

private:
    template <class U>
    friend class Held;
    void Hold() {
        if (_object) ++static_cast<const Counted*>(_object)->_holderCount;
    }
    void Drop() {
        if (_object && --static_cast<const Counted*>(_object)->_holderCount == 0) delete _object;
    }

    T* _object = nullptr;
};

template <class T, class... Args>
Held<T> MakeHeld(Args&&... args) {
    return Held<T>(new T(std::forward<Args>(args)...));
}

}  // namespace Engine
