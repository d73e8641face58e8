/*
 * Passes a text request to the answer registered for its first word.
 */
#include "engine/scene/ScriptRequests.h"

namespace Engine {

Subscription ScriptRequests::Add(std::string verb, Answer answer) {
    _answers[verb] = std::move(answer);
    return Subscription::Of([this, verb = std::move(verb)] { _answers.erase(verb); });
}

bool ScriptRequests::Ask(std::string_view request) {
    Asked.Next(std::string(request));
    std::size_t end = request.find(' ');
    auto found = _answers.find(std::string(request.substr(0, end)));
    if (found == _answers.end()) return false;
    // "open door" calls the answer for "open" with "door"; "open" alone passes an empty text.
    return found->second(end == std::string_view::npos ? std::string_view() : request.substr(end + 1));
}

}  // namespace Engine
