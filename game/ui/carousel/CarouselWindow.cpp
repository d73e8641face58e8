/*
 * Links a carousel to the arrow buttons, the navigation keys and the scroll sound. The selected
 * index sets two flags, which gate the two commands, and the commands run the carousel's own
 * ShowPrev and ShowNext. Keys click the buttons instead of moving the carousel, so both kinds of
 * input take one path.
 */
#include "game/ui/carousel/CarouselWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RefField.h"
#include "game/app/UiBindings.h"
#include "game/audio/AudioDirector.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

void CarouselWindow::Describe(Description<CarouselWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("PrevButton", &CarouselWindow::_prevButton)
        .Require("NextButton", &CarouselWindow::_nextButton)
        .Require("CloseButton", &CarouselWindow::CloseButton)
        .Require("AudioDirector", &CarouselWindow::Sounds);
}

// The subscriptions keep a reference to the carousel until this window is destroyed, so the
// carousel must live as long.
void CarouselWindow::BindCarousel(CarouselMotion& carousel) {
    constexpr double SecondsBetweenSounds = 0.1;
    // The index is -1 while no item is near the middle. Dropping it keeps the arrows as they were
    // between items, and makes 2, -1, 2 count as no change, so returning to the same item is
    // silent. Skip(1) mutes the initial selection.
    auto selected = carousel.SelectedIndex() | Where([](int index) { return index >= 0; });
    selected
        .Subscribe([this, &carousel](int index) {
            _canGoBack.Set(index > 0);
            // Count is read again at each selection. With 5 items, index 4 turns the forward arrow
            // off.
            _canGoForward.Set(index < carousel.Count() - 1);
        })
        .AddTo(UntilDestroyed);
    (selected | DistinctUntilChanged() | Skip(1) | ThrottleFirst(SecondsBetweenSounds))
        .Subscribe([this] { Sounds->Model().Event.Next(AudioEventEnum::Scroll); })
        .AddTo(UntilDestroyed);
    _previous.Subscribe([&carousel] { carousel.ShowPrev.Execute(); }).AddTo(UntilDestroyed);
    _next.Subscribe([&carousel] { carousel.ShowNext.Execute(); }).AddTo(UntilDestroyed);
    BindTo(_previous, *_prevButton).AddTo(UntilDestroyed);
    BindTo(_next, *_nextButton).AddTo(UntilDestroyed);
}

void CarouselWindow::ProcessSystemInput(SystemInputEnum command) {
    switch (command) {
        case SystemInputEnum::Escape:
        case SystemInputEnum::Cancel:
            return CloseButton->Click();
        case SystemInputEnum::NavigationLeft:
            return _prevButton->Click();
        case SystemInputEnum::NavigationRight:
            return _nextButton->Click();
        case SystemInputEnum::Ok:
            return UseSelected();
        default:
            return;
    }
}

}  // namespace Quarro
