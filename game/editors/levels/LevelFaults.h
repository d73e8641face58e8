#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class ConfigurableSceneObject;

// What makers of levels overlook, each with the key of what they are told.
namespace LevelFaults {

using Objects = ObservableList<Ref<ConfigurableSceneObject>>;

constexpr const char* NoStart = "editor.fault.start";
bool HasStart(const Objects& objects);
constexpr const char* NoExit = "editor.fault.exit";
// What keeps a player from winning it, as far as that can be told without playing. Empty if it is nothing.
std::string WhyItCannotBeWon(const Objects& objects);

}  // namespace LevelFaults

}  // namespace Quarro
