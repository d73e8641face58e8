#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class ConfigurableSceneObject;

// What makers of levels overlook.
namespace LevelFaults {

using Objects = ObservableList<Ref<ConfigurableSceneObject>>;

constexpr const char* NoStart = "This level has no start";
bool HasStart(const Objects& objects);
constexpr const char* NoExit = "This level has no exit";
// What keeps a player from winning it, as far as that can be told without playing. Empty if it is nothing.
std::string WhyItCannotBeWon(const Objects& objects);

}  // namespace LevelFaults

}  // namespace Quarro
