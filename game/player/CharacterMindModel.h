#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "game/app/values/CharacterThoughtsEnum.h"

#include <vector>

namespace Quarro {

// What Pelko is thinking of. Of the thoughts that haven't ended, only the newest is shown.
class CharacterMindModel {
public:
    ~CharacterMindModel();

    // Emits the thought to show from now on, or None.
    Stream<CharacterThoughtsEnum> Thoughts() const { return _thoughts; }

    // Adds a thought that lasts as long as the returned subscription.
    Subscription ThinkControlled(CharacterThoughtsEnum thought);
    // Adds a thought that lasts `ThinkPeriod` seconds.
    void ThinkForAMoment(CharacterThoughtsEnum thought);
    float ThinkPeriod() const { return _thinkPeriod; }
    // The shortest possible period is 0.1 seconds. Lower values are raised to it.
    void SetThinkPeriod(float seconds);

private:
    struct Token final : Link {
        void OnCut() override;
        CharacterMindModel* Mind = nullptr;
        CharacterThoughtsEnum Thought = CharacterThoughtsEnum::None;
    };
    void Remove(Token& token);
    void EmitThought();

    float _thinkPeriod = 2;
    // The newest is last.
    std::vector<Held<Token>> _tokens;
    Subject<CharacterThoughtsEnum> _thoughts;
    Disposables _timers;
};

}  // namespace Quarro
