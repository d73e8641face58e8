#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// Returns the type's full name: "Quarro::Map::MapModel".
std::string ClassName(const std::type_info& type);

}  // namespace Engine
