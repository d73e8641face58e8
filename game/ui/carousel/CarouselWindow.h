#pragma once

#include "game/ui/carousel/CarouselMotion.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class AudioDirector;

// Base of windows with a carousel that doesn't wrap around. Arrow buttons and keys move the carousel. A sound
// plays when a different item is selected.
class CarouselWindow : public ComponentOf<CarouselWindow, UiCanvas> {
public:
    static void Describe(Description<CarouselWindow>& fields);

    void ProcessSystemInput(SystemInputEnum command) override;

protected:
    // Call this once the carousel has its items.
    void BindCarousel(CarouselMotion& carousel);
    // Called on Ok: acts on the selected item.
    virtual void UseSelected() = 0;

    Ref<AdvancedButtonWrapper> CloseButton;
    Ref<AudioDirector> Sounds;

private:
    Ref<AdvancedButtonWrapper> _prevButton;
    Ref<AdvancedButtonWrapper> _nextButton;
    Property<bool> _canGoBack;
    Property<bool> _canGoForward;
    Command<> _previous{_canGoBack.AsReadOnly()};
    Command<> _next{_canGoForward.AsReadOnly()};
};

}  // namespace Quarro
