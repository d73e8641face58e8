#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/ui/settings/AccountSettingsModel.h"
#include "game/ui/settings/SettingsModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

// Saved records know these names.

void SettingsModel::Describe(Description<SettingsModel>& fields) {
    fields.Add("firstLaunch", &SettingsModel::FirstLaunchTime)
        .Add("fx", &SettingsModel::IsFxOn)
        .Add("music", &SettingsModel::IsMusicOn)
        .Add("vibro", &SettingsModel::IsHapticOn);
}

void AccountSettingsModel::Describe(Description<AccountSettingsModel>& fields) {
    fields.Add("id", &AccountSettingsModel::UniqueDeviceId)
        .Add("age", &AccountSettingsModel::Age)
        .Add("policy", &AccountSettingsModel::PolicyAccepted);
}

void TutorialSettingsModel::Describe(Description<TutorialSettingsModel>& fields) {
    fields.Add("level", &TutorialSettingsModel::TutorialCurrentLevelIndex)
        .Add("complete", &TutorialSettingsModel::TutorialCompleted)
        .Add("dialog", &TutorialSettingsModel::DialogsLog)
        .Add("unknown", &TutorialSettingsModel::IsUnknown);
}

static auto ToUnit() {
    return Select([](const auto&) { return Unit{}; });
}

Stream<Unit> SettingsModel::AsStream() const {
    return Merge(ForceSave.AsStream(), FirstLaunchTime | ToUnit(), IsFxOn | ToUnit(), IsMusicOn | ToUnit(),
                 IsHapticOn | ToUnit());
}

Stream<Unit> AccountSettingsModel::AsStream() const {
    return Merge(ForceSave.AsStream(), PolicyAccepted | ToUnit(), Age | ToUnit());
}

Stream<Unit> TutorialSettingsModel::AsStream() const {
    return Merge(ForceSave.AsStream(), TutorialCompleted | ToUnit(), TutorialCurrentLevelIndex | ToUnit(),
                 ObserveAnyChange(DialogsLog));
}

}  // namespace Quarro
