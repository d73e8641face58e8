#pragma once

#include "engine/flow/ObservableList.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class ConfigurableSceneObject;

// Finds common mistakes in levels. Each is identified by the text key of its message.
namespace LevelFaults {

using Objects = ObservableList<Ref<ConfigurableSceneObject>>;

constexpr const char* NoStartKey = "editor.fault.start";
bool HasStart(const Objects& objects);
constexpr const char* NoExitKey = "editor.fault.exit";
// Returns the text key of the first mistake found: the exit is missing, or a closed door has no switch of its
// colour. Returns an empty string if all is well. Doesn't check the start: see `HasStart`.
std::string FindExitOrDoorFault(const Objects& objects);

}  // namespace LevelFaults

}  // namespace Quarro
