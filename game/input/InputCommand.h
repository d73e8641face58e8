#pragma once

#include "engine/base/Counted.h"
#include "engine/base/TypeKey.h"
#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

#include <limits>

namespace Quarro {

// A one-off request by the player, such as a jump. It waits a moment until Pelko can carry it out: it stays
// pending until it is processed or its lifetime, in real seconds, has run out. Afterwards you can't tell
// which of the two happened.
class InputCommand : public Counted {
public:
    float Lifetime() const { return _lifetime; }

    bool IsProcessed() const { return _processedCount > 0; }
    int ProcessedCount() const { return _processedCount; }
    void Process();
    // Makes it pending again, for another lifetime.
    void Recover();
    // Call this every frame while the button is held. Does nothing once the command is processed.
    void KeepAlive();

    // Returns this command as a `T`, or null if it isn't one. See also `As` below.
    template <class T>
    T* As() {
        return _kind == KeyOf<T>() ? static_cast<T*>(this) : nullptr;
    }

protected:
    InputCommand(TypeKey kind, float lifetime);

private:
    // The lifetime then lasts at least `leastTicks` frames: otherwise the command could expire before any
    // fixed step has seen it.
    void RestartLifetime(int leastTicks);
    void OnFrame();

    TypeKey _kind;
    float _lifetime;
    int _processedCount = 0;
    double _keepAliveUntil = 0;
    int _ticksLeft = 0;
    Subscription _lifetimeTimer;
};

// `if (auto* jump = As<JumpInputCommand>(input.Command().Value()))`: also null if there is no command.
template <class T>
T* As(const Held<InputCommand>& command) {
    return command ? command->As<T>() : nullptr;
}

// No command at all. Sources start with it.
class EmptyInputCommand final : public InputCommand {
public:
    static const Held<InputCommand>& Cached();

private:
    EmptyInputCommand() : InputCommand(KeyOf<EmptyInputCommand>(), std::numeric_limits<float>::infinity()) {}
};

class JumpInputCommand final : public InputCommand {
public:
    enum class ConditionEnum {
        JumpAnytime,
        // For buttons that also steer up: with a jetpack on, that is all they do.
        NoJetpack
    };

    explicit JumpInputCommand(ConditionEnum condition = ConditionEnum::JumpAnytime)
        : InputCommand(KeyOf<JumpInputCommand>(), 0.07f), Condition(condition) {}

    const ConditionEnum Condition;
};

// Uses whatever is in reach.
class ActionInputCommand final : public InputCommand {
public:
    ActionInputCommand() : InputCommand(KeyOf<ActionInputCommand>(), 0.5f) {}
};

// Sent by swipes in these directions.
class LeftInputCommand final : public InputCommand {
public:
    LeftInputCommand() : InputCommand(KeyOf<LeftInputCommand>(), 0) {}
};
class RightInputCommand final : public InputCommand {
public:
    RightInputCommand() : InputCommand(KeyOf<RightInputCommand>(), 0) {}
};
class DownInputCommand final : public InputCommand {
public:
    DownInputCommand() : InputCommand(KeyOf<DownInputCommand>(), 0) {}
};

}  // namespace Quarro
