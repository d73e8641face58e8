#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "game/app/values/CharacterThoughtsEnum.h"

#include <vector>

namespace Quarro {

// What Pelko is thinking of. Only the newest thought shows. When it ends, the one before it shows again.
class CharacterMindModel {
public:
    ~CharacterMindModel();

    // Emits the thought to show from now on, or None.
    Stream<CharacterThoughtsEnum> Thoughts() const { return _thoughts; }

    // He thinks of it for as long as the returned subscription is held.
    Subscription ThinkControlled(CharacterThoughtsEnum thought);
    // He thinks of it for `ThinkPeriod` seconds, which is at least 0.1.
    void ThinkForAMoment(CharacterThoughtsEnum thought);
    float ThinkPeriod() const { return _thinkPeriod; }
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
    std::vector<Held<Token>> _stack;
    Subject<CharacterThoughtsEnum> _thoughts;
    Disposables _moments;
};

}  // namespace Quarro
