#pragma once

#include "engine/base/Counted.h"
#include "engine/base/TypeKey.h"
#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

#include <limits>

namespace Quarro {

// Something that the player asks for once, such as a jump. It waits for a moment until Pelko can do it: it is
// pending until somebody processes it or its lifetime, in real seconds, has passed. Which of the two happened
// can't be told afterwards.
class InputCommand : public Counted {
public:
    float Lifetime() const { return _lifetime; }

    bool IsProcessed() const { return _processedCount > 0; }
    int ProcessedCount() const { return _processedCount; }
    void Process();
    // Makes it pending again, for another lifetime.
    void Recover();
    // To be called each frame while the button is still held. Once it is processed this does nothing.
    void KeepAlive();

    // This command as one of that class; null if it is another. See also `As` below.
    template <class T>
    T* As() {
        return _kind == KeyOf<T>() ? static_cast<T*>(this) : nullptr;
    }

protected:
    InputCommand(TypeKey kind, float lifetime);

private:
    // In ticks of the frame pass: at once, it could end before any fixed step has seen it.
    void RestartLifetime(int leastTicks);
    void OnFrame();

    TypeKey _kind;
    float _lifetime;
    int _processedCount = 0;
    double _keepAliveUntil = 0;
    int _ticksLeft = 0;
    Subscription _lifetimeTimer;
};

// `if (auto* jump = As<JumpInputCommand>(input.Command().Value()))`: null also where there is no command.
template <class T>
T* As(const Held<InputCommand>& command) {
    return command ? command->As<T>() : nullptr;
}

// No wish at all. Sources begin with it.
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
        // For buttons that also steer upwards: with a jetpack on they only do that.
        NoJetpack
    };

    explicit JumpInputCommand(ConditionEnum condition = ConditionEnum::JumpAnytime)
        : InputCommand(KeyOf<JumpInputCommand>(), 0.07f), Condition(condition) {}

    const ConditionEnum Condition;
};

// Uses what is in reach.
class ActionInputCommand final : public InputCommand {
public:
    ActionInputCommand() : InputCommand(KeyOf<ActionInputCommand>(), 0.5f) {}
};

// Swipes.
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
