/*
 * Drives the clip's view from the seconds left that `StandInAds` reports: above zero the view is
 * shown, otherwise hidden. The close button and the Back command only ask `StandInAds` to close,
 * and the view follows when the seconds change.
 */
#include "game/ui/windows/AdClipWindow.h"

#include "engine/data/Describe.h"
#include "engine/device/StandInAds.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "game/input/InputModel.h"

#include <cmath>

namespace Corvane::Ads {

REGISTER_COMPONENT(AdClipWindow);

void AdClipWindow::Describe(Description<AdClipWindow>& fields) {
    fields.Add("ClipView", &AdClipWindow::_clipView)
        .Add("Countdown", &AdClipWindow::_countdown)
        .Add("TimeLeft", &AdClipWindow::_timeLeft)
        .Add("CloseButton", &AdClipWindow::_closeButton);
}

void AdClipWindow::Construct(StandInAds& ads, Quarro::InputModel& input) {
    _ads = &ads;
    _input = &input;
}

void AdClipWindow::OnCreated() {
    _closeButton->Clicked.Subscribe([this] { _ads->Close(); }).AddTo(UntilDestroyed);
    _ads->SecondsLeft().Subscribe([this](float secondsLeft) { Show(secondsLeft); }).AddTo(UntilDestroyed);
}

void AdClipWindow::Show(float secondsLeft) {
    bool isShowing = secondsLeft > 0;
    // Comparing with the view's own flag limits the input change to the start and end of a clip,
    // instead of redirecting again on each update. It must come before `SetActive`, which makes
    // the two equal.
    if (isShowing != _clipView->IsActiveSelf()) {
        using Quarro::SystemInputEnum;
        auto close = [this](SystemInputEnum command) {
            if (IsBack(command)) _ads->Close();
        };
        _inputRedirection = isShowing ? _input->RedirectSystemInput(close) : Subscription();
    }
    _clipView->SetActive(isShowing);
    // Rounds up, so 4.2 seconds shows as 5, and 0 appears only when no time is left.
    _countdown->SetText(std::to_string(static_cast<int>(std::ceil(secondsLeft))));
    _timeLeft->FillAmount = secondsLeft / _ads->ClipSeconds();
}

}  // namespace Corvane::Ads
