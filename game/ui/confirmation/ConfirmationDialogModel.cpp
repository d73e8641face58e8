/*
 * Passes questions to the popup that has registered, and aborts them itself while there is none.
 */
#include "game/ui/confirmation/ConfirmationDialogModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

ConfirmationDialogModel::ConfirmationDialogModel() {
    Confirm
        .Subscribe([this](const auto& request) {
            // A registered popup answers instead. Without one, the request has to be completed
            // here, because Ask waits for its last result.
            if (_popupCount > 0) return;
            request.Next(ConfirmationResult::Aborted);
            request.Complete();
        })
        .AddTo(_disposables);
}

Task<bool> ConfirmationDialogModel::Ask(ConfirmationSettings question) {
    ConfirmationResult answer = co_await Last(Confirm.Execute(std::move(question)));
    co_return answer == ConfirmationResult::Ok;
}

Subscription ConfirmationDialogModel::RegisterPopup() {
    // Counts popups, so if two overlap, the end of one leaves questions enabled.
    _canShowQuestions.Set(++_popupCount > 0);
    return Subscription::OnEnd([this] { _canShowQuestions.Set(--_popupCount > 0); });
}

}  // namespace Quarro
