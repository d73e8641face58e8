#pragma once

#include "game/Namespaces.h"

#include <string>
#include <string_view>

// What the editors call things.
namespace Quarro {

class ConfigurableSceneObject;
struct PlaceableItem;

// "PingPong" becomes "Ping Pong", "HUDOnly" "HUD Only".
std::string SplitWords(std::string_view name);

// Its name for players, if it has one, else that of its asset.
std::string EditorName(const PlaceableItem& item);
std::string EditorName(const ConfigurableSceneObject& object);

}  // namespace Quarro
