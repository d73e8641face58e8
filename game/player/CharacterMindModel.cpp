/*
 * Keeps a list of tokens, one per unfinished thought, and emits the last one's thought whenever
 * the list changes. Cutting a token removes it, so an older thought that is still active shows
 * again.
 */
#include "game/player/CharacterMindModel.h"

#include "engine/flow/Operators.h"

#include <algorithm>

namespace Quarro {

CharacterMindModel::~CharacterMindModel() {
    // Subscriptions may outlive the model. Without its pointer, a token cut later does nothing.
    for (const Held<Token>& token : _tokens) token->Mind = nullptr;
}

Subscription CharacterMindModel::ThinkControlled(CharacterThoughtsEnum thought) {
    auto token = MakeHeld<Token>();
    token->Mind = this;
    token->Thought = thought;
    _tokens.push_back(token);
    EmitThought();
    return Subscription(token);
}

void CharacterMindModel::ThinkForAMoment(CharacterThoughtsEnum thought) {
    Subscription subscription = ThinkControlled(thought);
    Held<Token> token = _tokens.back();
    // Otherwise the thought would end with this function. The timer's copy of the token ends it
    // instead.
    std::move(subscription).Detach();
    Timer(_thinkPeriod).Subscribe([token] { token->Cut(); }).AddTo(_timers);
}

void CharacterMindModel::SetThinkPeriod(float seconds) { _thinkPeriod = std::max(0.1f, seconds); }

void CharacterMindModel::Token::OnCut() {
    if (Mind) Mind->Remove(*this);
}

void CharacterMindModel::Remove(Token& token) {
    // Compares addresses, because two tokens may hold the same thought.
    std::erase_if(_tokens, [&](const Held<Token>& each) { return each.Get() == &token; });
    EmitThought();
}

void CharacterMindModel::EmitThought() {
    _thoughts.Next(_tokens.empty() ? CharacterThoughtsEnum::None : _tokens.back()->Thought);
}

}  // namespace Quarro
