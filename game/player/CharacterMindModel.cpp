#include "game/player/CharacterMindModel.h"

#include "engine/flow/Operators.h"

#include <algorithm>

namespace Quarro {

CharacterMindModel::~CharacterMindModel() {
    for (const Held<Token>& token : _stack) token->Mind = nullptr;
}

Subscription CharacterMindModel::ThinkControlled(CharacterThoughtsEnum thought) {
    auto token = MakeHeld<Token>();
    token->Mind = this;
    token->Thought = thought;
    _stack.push_back(token);
    EmitThought();
    return Subscription(token);
}

void CharacterMindModel::ThinkForAMoment(CharacterThoughtsEnum thought) {
    Subscription thinking = ThinkControlled(thought);
    Held<Token> token = _stack.back();
    std::move(thinking).Detach();
    Timer(_thinkPeriod).Subscribe([token] { token->Cut(); }).AddTo(_timers);
}

void CharacterMindModel::SetThinkPeriod(float seconds) { _thinkPeriod = std::max(0.1f, seconds); }

void CharacterMindModel::Token::OnCut() {
    if (Mind) Mind->Remove(*this);
}

void CharacterMindModel::Remove(Token& token) {
    std::erase_if(_stack, [&](const Held<Token>& each) { return each.Get() == &token; });
    EmitThought();
}

void CharacterMindModel::EmitThought() {
    _thoughts.Next(_stack.empty() ? CharacterThoughtsEnum::None : _stack.back()->Thought);
}

}  // namespace Quarro
