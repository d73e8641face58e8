#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// Base of the badges on buttons that lead to something new. Subclasses set `ReminderCount`.
class ReminderIndicator : public ComponentOf<ReminderIndicator> {
public:
    static void Describe(Description<ReminderIndicator>& fields);

    void OnCreated() override;

protected:
    // The badge is shown while this is above 0.
    Property<int> ReminderCount{0};

private:
    // The badge's image. Defaults to the one on this object.
    Ref<UiImage> _image;
};

}  // namespace Quarro
