#include "game/ui/confirmation/ConfirmationDialogModel.h"

namespace Quarro {

ConfirmationDialogModel::ConfirmationDialogModel() {
    Confirm
        .Subscribe([this](const auto& question) {
            if (_popups > 0) return;
            question.Next(ConfirmationResult::Aborted);
            question.Complete();
        })
        .AddTo(_disposables);
}

Subscription ConfirmationDialogModel::ShowQuestions() {
    ++_popups;
    return Subscription::Of([this] { --_popups; });
}

}  // namespace Quarro
