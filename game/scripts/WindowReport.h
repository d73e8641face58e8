#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiManager;
class UIManagerModel;

// Reports to scripts which windows of the current scene are open, "window ShopWindow Opened", and which
// control has the focus of keys and gamepads, "focus Close at 1106 104". "ask window ShopWindow" opens that
// window.
class WindowReport : public ComponentOf<WindowReport> {
public:
    void Construct(UiManager& windows, UIManagerModel& model);
};

}  // namespace Quarro
