/*
 * Merges the bound sources into one direction, one push and one command. `BindSource` subscribes
 * to each source, and a change in one makes the matching merge method read all of them again.
 * Presses and system input are events, so they are passed on as they come, except that a receiver
 * from `RedirectSystemInput` takes system input before the stream does.
 */
#include "game/input/InputModel.h"

#include "engine/flow/Operators.h"
#include "game/input/InputSource.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

#include <cmath>
#include <utility>

namespace Quarro {

using RemoteVariables::Variables::RemoteVariablesCatalog;

InputModel::InputModel()
    : _isUpDirectionUsed(_upDirectionUsageCount | Select([](int count) { return count > 0; }) |
                         ToProperty(false)) {}

static Task<> LoadControlType(RemoteVariablesCatalog* variables, Property<ControlTypeEnum>* type) {
    type->Set(co_await variables->ScreenControlType.GetAsync());
}

// Until the remote value arrives, `ControlType` keeps its default.
void InputModel::Construct(RemoteVariablesCatalog& variables) {
    _disposables.Run(LoadControlType(&variables, &ControlType), "loading the control type");
}

Subscription InputModel::UseUpDirection() {
    // Counted, so that with two users "up" stays until both subscriptions have ended.
    _upDirectionUsageCount.Set(_upDirectionUsageCount.Value() + 1);
    return Subscription::OnEnd([this] { _upDirectionUsageCount.Set(_upDirectionUsageCount.Value() - 1); });
}

Subscription InputModel::BindSource(InputSource& source) {
    _sources.push_back(&source);
    std::vector<Subscription> subscriptions;
    subscriptions.push_back(Subscription::OnEnd([this, &source] { std::erase(_sources, &source); }));
    subscriptions.push_back(
        source.SystemInput.Subscribe([this](SystemInputEnum input) { SendSystemInput(input); }));
    subscriptions.push_back(
        source.Presses.Subscribe([this](const DirectionPress& press) { _presses.Next(press); }));
    subscriptions.push_back(source.Direction.Subscribe([this] { MergeDirection(); }));
    subscriptions.push_back(source.Raw.Subscribe([this] { MergeRaw(); }));
    subscriptions.push_back(source.Command.Subscribe([this] { MergeCommand(); }));
    return Subscription::Combine(std::move(subscriptions));
}

// Directions aren't combined: if the first source gives left and the second down, the result is
// left.
void InputModel::MergeDirection() {
    DirectionEnum merged = DirectionEnum::None;
    for (const InputSource* source : _sources) {
        merged = source->Direction.Value();
        if (merged != DirectionEnum::None) break;
    }
    _direction.Set(merged);
}

void InputModel::MergeRaw() { _raw.Set(GetMaxRaw(_sources)); }

// The axes are compared separately and keep their signs: (0.3, -0.8) and (-0.5, 0.2) give (-0.5,
// -0.8).
Vector2 InputModel::GetMaxRaw(std::span<const InputSource* const> sources) {
    Vector2 maxRaw;
    for (const InputSource* source : sources) {
        Vector2 raw = source->Raw.Value();
        if (std::abs(raw.X) > std::abs(maxRaw.X)) maxRaw.X = raw.X;
        if (std::abs(raw.Y) > std::abs(maxRaw.Y)) maxRaw.Y = raw.Y;
    }
    return maxRaw;
}

// With several sources, the first unprocessed command wins. If there is none, the last processed
// one is kept, and without that the empty command. A single source's command is taken as it is,
// but null becomes the empty command.
void InputModel::MergeCommand() {
    Held<InputCommand> merged = _sources.size() == 1 ? _sources[0]->Command.Value() : nullptr;
    for (std::size_t i = 0; _sources.size() > 1 && i < _sources.size(); ++i) {
        const Held<InputCommand>& command = _sources[i]->Command.Value();
        if (!command || command->As<EmptyInputCommand>()) continue;
        merged = command;
        if (!command->IsProcessed()) break;
    }
    _command.Set(merged ? merged : EmptyInputCommand::Cached());
}

Subscription InputModel::RedirectSystemInput(std::function<void(SystemInputEnum)> receiver) {
    auto sharedReceiver = std::make_shared<std::function<void(SystemInputEnum)>>(std::move(receiver));
    _systemInputReceiver = sharedReceiver;
    // The empty lambda only owns the receiver. Once it is destroyed, `lock` fails and system input
    // reaches the stream again.
    return Subscription::OnEnd([sharedReceiver] {});
}

void InputModel::SendSystemInput(SystemInputEnum input) {
    // The locked pointer keeps the receiver alive during the call, even if the receiver ends its
    // own subscription.
    if (auto receiver = _systemInputReceiver.lock()) return (*receiver)(input);
    _systemInput.Next(input);
    if (input != SystemInputEnum::RichAction) return;
    if (RichAction.Value() == RichActionEnum::SystemInputL1) {
        _systemInput.Next(SystemInputEnum::ActionL1);
    } else {
        // No source holds this command, so the next `MergeCommand` replaces it.
        _command.Set(MakeHeld<ActionInputCommand>());
    }
}

}  // namespace Quarro
