#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiManager;
class UIManagerModel;

// Reports to scripts which windows of its scene are open, "window ShopWindow Opened", and what keys and
// gamepads have focused, "focus Close at 1106 104". "ask window ShopWindow" opens one.
class WindowReport : public ComponentOf<WindowReport> {
public:
    void Construct(UiManager& windows, UIManagerModel& model);
};

}  // namespace Quarro
