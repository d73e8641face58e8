#pragma once

#include <compare>
#include <string>
#include <string_view>

namespace Engine {

// The name of an animator parameter or state as a number, the same for all animators. Making a key
// looks up its name, so do that only once:
//     static const AnimatorKey Jump("Jump");
class AnimatorKey {
public:
    // An empty name.
    AnimatorKey() = default;
    explicit AnimatorKey(std::string_view name);

    const std::string& Name() const;
    int Id() const { return _id; }
    auto operator<=>(const AnimatorKey&) const = default;

private:
    int _id = 0;
};

}  // namespace Engine
