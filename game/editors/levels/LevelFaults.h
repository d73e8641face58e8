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

bool HasStart(const Objects& objects);
// What keeps a player from winning it, as far as that can be told without playing. Empty if it is nothing.
std::string WhyItCannotBeWon(const Objects& objects);

}  // namespace LevelFaults

}  // namespace Quarro
