#pragma once

#include "engine/base/Counted.h"
#include "engine/base/TypeKey.h"
#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

#include <limits>

namespace Quarro {

// A one-off request by the player, such as a jump. It is pending until Pelko carries it out or its lifetime
// ends. Either way, it then counts as processed.
class InputCommand : public Counted {
public:
    // In seconds.
    float Lifetime() const { return _lifetime; }

    bool IsProcessed() const { return _processedCount > 0; }
    int ProcessedCount() const { return _processedCount; }
    // Marks the command as processed.
    void Process();
    // Makes the command pending again, for a full lifetime.
    void Recover();
    // Restarts the lifetime of a pending command. To keep the command pending, for example while its button
    // is held, call this every frame.
    void KeepAlive();

    // Returns this command as a `T`, or null if it isn't one. See also `As` below.
    template <class T>
    T* As() {
        return _kind == TypeKeyOf<T>() ? static_cast<T*>(this) : nullptr;
    }

protected:
    InputCommand(TypeKey kind, float lifetime);

private:
    // Restarts the lifetime. It lasts at least `minFrames`, so that a fixed step can see the command before
    // it expires.
    void RestartLifetime(int minFrames);
    void OnFrame();

    TypeKey _kind;
    float _lifetime;
    int _processedCount = 0;
    double _keepAliveUntil = 0;
    int _framesLeft = 0;
    Subscription _lifetimeTimer;
};

// Returns the command as a `T`, or null if it isn't one or there is no command:
//
//     if (auto* jump = As<JumpInputCommand>(input.Command().Value()))
template <class T>
T* As(const Held<InputCommand>& command) {
    return command ? command->As<T>() : nullptr;
}

// Stands for "no command". Every `InputSource` starts with this.
class EmptyInputCommand final : public InputCommand {
public:
    static const Held<InputCommand>& Cached();

private:
    EmptyInputCommand()
        : InputCommand(TypeKeyOf<EmptyInputCommand>(), std::numeric_limits<float>::infinity()) {}
};

class JumpInputCommand final : public InputCommand {
public:
    enum class ConditionEnum {
        JumpAnytime,
        // Ignored while a jetpack is active. For buttons that also mean "up", which then steer the jetpack.
        NoJetpack
    };

    explicit JumpInputCommand(ConditionEnum condition = ConditionEnum::JumpAnytime)
        : InputCommand(TypeKeyOf<JumpInputCommand>(), 0.07f), Condition(condition) {}

    const ConditionEnum Condition;
};

// Makes Pelko use whatever is in reach, or bark if there is nothing. Takes effect once he is idle,
// unless its lifetime ends first.
class ActionInputCommand final : public InputCommand {
public:
    ActionInputCommand() : InputCommand(TypeKeyOf<ActionInputCommand>(), 0.5f) {}
};

// Sent by swipes to the left, to the right and down. Pelko ignores these commands, but like any command, they
// can interrupt a `CollectIngameCutscene`.
class LeftInputCommand final : public InputCommand {
public:
    LeftInputCommand() : InputCommand(TypeKeyOf<LeftInputCommand>(), 0) {}
};
class RightInputCommand final : public InputCommand {
public:
    RightInputCommand() : InputCommand(TypeKeyOf<RightInputCommand>(), 0) {}
};
class DownInputCommand final : public InputCommand {
public:
    DownInputCommand() : InputCommand(TypeKeyOf<DownInputCommand>(), 0) {}
};

}  // namespace Quarro
