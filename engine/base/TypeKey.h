#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Tells types apart at run time without RTTI.
using TypeKey = const void*;

template <class T>
TypeKey TypeKeyOf() {
    static constexpr char mark = 0;
    return &mark;
}

// A type's full name as written in the code: "Quarro::Map::MapModel".
template <class T>
constexpr std::string_view TypeName() {
    // The text ends in "[with T = Quarro::Map::MapModel; ...]" or, from clang, "[T = Quarro::Map::MapModel]".
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr std::size_t begin = text.find("T = ") + 4;
    return text.substr(begin, text.find_first_of(";]", begin) - begin);
}

}  // namespace Engine
