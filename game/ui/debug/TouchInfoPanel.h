#pragma once

#include "engine/data/Description.h"
#include "engine/input/FingerTouch.h"
#include "engine/ui/UiLabel.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

// Shows the number of touches, and the positions of the first `TouchCount` fingers. A lifted finger keeps its
// last position.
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
