#pragma once

#include "game/ui/carousel/ScrollMotion.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class AudioDirector;

// Base of windows around a carousel that has two ends. Arrow buttons and keys move it, with a sound.
class CarouselWindow : public ComponentOf<CarouselWindow, UiCanvas> {
public:
    static void Describe(Description<CarouselWindow>& fields);

    void ProcessSystemInput(SystemInputEnum command) override;

protected:
    // Call it once the carousel has its items.
    void BindCarousel(ScrollMotion& carousel);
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
