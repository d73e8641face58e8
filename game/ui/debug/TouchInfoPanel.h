#pragma once

#include "engine/data/Description.h"
#include "engine/input/FingerTouch.h"
#include "engine/ui/UiLabel.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

// Shows the position of each finger, or where it was lifted.
class TouchInfoPanel : public ComponentOf<TouchInfoPanel> {
public:
    static void Describe(Description<TouchInfoPanel>& fields);

    void OnCreated() override;
    void OnFrame() override;

private:
    int _touchCount = 3;
    Ref<UiLabel> _touchInfoText;
    std::vector<FingerTouch> _touchState;
    std::string _report;
};

}  // namespace Quarro
