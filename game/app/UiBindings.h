#pragma once

#include "engine/base/Format.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiLabel.h"
#include "game/app/StreamOperators.h"

#include <type_traits>

// How windows show what models say, and ask them to do something.
namespace Quarro {

// Writes what `selector` makes of each value into the label.
template <class S, class F>
Subscription SubscribeToText(const S& stream, UiLabel& label, F selector) {
    return AsStream(stream).Subscribe([label = Ref<UiLabel>(label), selector](const ValueOf<S>& value) {
        if (label) label->SetText(selector(value));
    });
}
// Texts as they are, other values in their usual form.
template <class S>
Subscription SubscribeToText(const S& stream, UiLabel& label) {
    return SubscribeToText(stream, label,
                           [](const ValueOf<S>& value) { return FormatArgument(value).ToText(); });
}

inline Stream<Unit> ClicksOf(Button& button) { return button.Clicked; }

// For what costs something: two quick taps are meant for one.
inline auto FirstOfQuickTaps() {
    constexpr double MostSecondsBetween = 0.4;
    return ThrottleFirst(MostSecondsBetween, TimeKind::Real);
}

// The button can be used while the command can be executed, and executes it with what `state` is by then.
// Buttons of the engine, and those that windows know as `AdvancedButtonBase`.
template <class T, class B>
Subscription BindTo(Command<T>& command, B& button, const ReadOnlyProperty<std::type_identity_t<T>>& state) {
    std::vector<Subscription> both;
    both.push_back(command.CanExecute().Subscribe([button = Ref<B>(button)](bool canExecute) {
        if (button) button->SetInteractable(canExecute);
    }));
    both.push_back(ClicksOf(button).Subscribe([&command, state] { command.Execute(state.Value()); }));
    return Subscription::Of(std::move(both));
}
template <class T, class B>
Subscription BindTo(Command<T>& command, B& button, std::type_identity_t<T> state = {}) {
    return BindTo(command, button, ReadOnlyProperty<T>(std::move(state)));
}

}  // namespace Quarro
