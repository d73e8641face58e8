/*
 * Ties an image's visibility to a count that subclasses set, from the component's creation until
 * its destruction.
 */
#include "game/ui/events/ReminderIndicator.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

void ReminderIndicator::Describe(Description<ReminderIndicator>& fields) {
    fields.Add("Image", &ReminderIndicator::_image);
}

void ReminderIndicator::OnCreated() {
    if (!_image) _image = Object().Need<UiImage>();
    ReminderCount
        .Subscribe([this](int count) {
            // The image may be on another object, and so may be gone before this one.
            if (_image) _image->SetEnabled(count > 0);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
