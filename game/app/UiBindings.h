#pragma once

#include "engine/base/Format.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiLabel.h"
#include "game/app/StreamOperators.h"

#include <type_traits>

// Connects windows to models: labels show their values, buttons execute their commands.
namespace Quarro {

// Writes each value, as converted by `selector`, to the label.
template <class S, class F>
Subscription SubscribeToText(const S& stream, UiLabel& label, F selector) {
    return AsStream(stream).Subscribe([label = Ref<UiLabel>(label), selector](const ValueOf<S>& value) {
        if (label) label->SetText(selector(value));
    });
}
// Shows text as it is, and other values in their default format.
template <class S>
Subscription SubscribeToText(const S& stream, UiLabel& label) {
    return SubscribeToText(stream, label,
                           [](const ValueOf<S>& value) { return FormatArgument(value).ToText(); });
}

inline Stream<Unit> ClicksOf(Button& button) { return button.Clicked; }

// For buttons that buy something: two quick taps count as one.
inline auto FirstOfQuickTaps() {
    constexpr double DoubleTapSeconds = 0.4;
    return ThrottleFirst(DoubleTapSeconds, TimeKind::Real);
}

// Clicks on the button execute the command, with the current value of `state` as its argument. The button is
// interactable while the command can be executed. Works with the engine's buttons and with
// `AdvancedButtonBase`. The command must outlive the subscription.
template <class T, class B>
Subscription BindTo(Command<T>& command, B& button, const ReadOnlyProperty<std::type_identity_t<T>>& state) {
    std::vector<Subscription> subscriptions;
    subscriptions.push_back(command.CanExecute().Subscribe([button = Ref<B>(button)](bool canExecute) {
        if (button) button->SetInteractable(canExecute);
    }));
    subscriptions.push_back(
        ClicksOf(button).Subscribe([&command, state] { command.Execute(state.Value()); }));
    return Subscription::Combine(std::move(subscriptions));
}
template <class T, class B>
Subscription BindTo(Command<T>& command, B& button, std::type_identity_t<T> state = {}) {
    return BindTo(command, button, ReadOnlyProperty<T>(std::move(state)));
}

}  // namespace Quarro
