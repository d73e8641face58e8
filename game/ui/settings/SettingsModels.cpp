/*
 * Gives three settings models both their saved fields and their stream of changes, from one list
 * of fields for each model. The list is walked with a callback: `DescribeFields` passes on the
 * name and member pointer, while `ChangesOfFields` ignores the name and lets the type of the
 * member choose a `ChangesOf` overload. A field of a new type therefore needs an overload as well
 * as a line in its list.
 */
#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/ui/settings/AccountSettingsModel.h"
#include "game/ui/settings/SettingsModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

// `ForEachField` calls `add` for each field of a model, with the field's name in saved records. Both
// `Describe` and `ObserveChanges` use it, so that every saved `Property` is also watched for changes.

static void ForEachField(const SettingsModel*, auto add) {
    add("firstLaunch", &SettingsModel::FirstLaunchTime);
    add("fx", &SettingsModel::IsFxOn);
    add("music", &SettingsModel::IsMusicOn);
    add("vibro", &SettingsModel::IsHapticOn);
}

static void ForEachField(const AccountSettingsModel*, auto add) {
    // `SettingsManagerV372ManualUpgrader` writes these same names into the record it makes, so the
    // two must agree.
    add("id", &AccountSettingsModel::UniqueDeviceId);
    add("age", &AccountSettingsModel::Age);
    add("policy", &AccountSettingsModel::PolicyAccepted);
}

static void ForEachField(const TutorialSettingsModel*, auto add) {
    add("level", &TutorialSettingsModel::TutorialCurrentLevelIndex);
    add("complete", &TutorialSettingsModel::TutorialCompleted);
    add("dialog", &TutorialSettingsModel::DialogsLog);
    add("unknown", &TutorialSettingsModel::IsPlayerHistoryUnknown);
}

template <class Model>
static void DescribeFields(Description<Model>& fields) {
    // The null pointer only selects the overload by its type. It is never dereferenced, as the
    // parameter has no name.
    ForEachField(static_cast<const Model*>(nullptr),
                 [&fields](const char* name, auto member) { fields.Add(name, member); });
}

template <class T>
static Stream<Unit> ChangesOf(const Property<T>& value) {
    // The value is dropped, since the listener only needs to know that something changed.
    return value | Select([](const T&) { return Unit{}; });
}
template <class T>
static Stream<Unit> ChangesOf(const ObservableList<T>& list) {
    return ObserveAnyChange(list);
}
// Plain values can't report changes. They are saved whenever another field changes.
static Stream<Unit> ChangesOf(const std::string&) { return {}; }
// Takes only bare flags such as `IsPlayerHistoryUnknown`. A `Property<bool>` matches the template
// above exactly and goes there.
static Stream<Unit> ChangesOf(bool) { return {}; }

template <class Model>
static Stream<Unit> ChangesOfFields(const Model& model) {
    // `ForceSave` comes first in the list, so a save can be requested even when no field has
    // changed.
    std::vector<Stream<Unit>> changes{model.ForceSave.AsStream()};
    // `model.*member` has the type of the field itself: `DialogsLog` takes the overload for lists,
    // and `UniqueDeviceId` the one for strings, which adds an empty stream.
    ForEachField(&model, [&](const char*, auto member) { changes.push_back(ChangesOf(model.*member)); });
    return Merge(std::move(changes));
}

void SettingsModel::Describe(Description<SettingsModel>& fields) { DescribeFields(fields); }
Stream<Unit> SettingsModel::ObserveChanges() const { return ChangesOfFields(*this); }

void AccountSettingsModel::Describe(Description<AccountSettingsModel>& fields) { DescribeFields(fields); }
Stream<Unit> AccountSettingsModel::ObserveChanges() const { return ChangesOfFields(*this); }

void TutorialSettingsModel::Describe(Description<TutorialSettingsModel>& fields) { DescribeFields(fields); }
Stream<Unit> TutorialSettingsModel::ObserveChanges() const { return ChangesOfFields(*this); }

}  // namespace Quarro
