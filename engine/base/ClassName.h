#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// Returns the full name of a type that is known only at run time: "Quarro::Map::MapModel". If the type is
// known when compiling, use `TypeName`.
std::string ClassName(const std::type_info& type);

}  // namespace Engine
