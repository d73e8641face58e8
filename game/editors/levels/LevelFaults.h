#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class ConfigurableSceneObject;

// Common mistakes in levels, each with the key of its message.
namespace LevelFaults {

using Objects = ObservableList<Ref<ConfigurableSceneObject>>;

constexpr const char* NoStart = "editor.fault.start";
bool HasStart(const Objects& objects);
constexpr const char* NoExit = "editor.fault.exit";
// Returns the key of the message that says why the level can't be won, as far as that shows without playing.
// Empty if it seems winnable.
std::string FindFault(const Objects& objects);

}  // namespace LevelFaults

}  // namespace Quarro
