#include "engine/scripts/ScriptRequests.h"

#include "engine/run/ShapeView.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/StateReport.h"

#include <cstdlib>

namespace Engine {

ScriptRequests::ScriptRequests(World& world) {
    _answers["expect"] = [&world](std::string_view words) {
        return world.System<StateReport>().Has(std::string(words));
    };
    _answers["later"] = [&world](std::string_view seconds) {
        return world.GetLoop().AdvanceDate(std::atof(std::string(seconds).c_str()));
    };
    _answers["shapes"] = [&world](std::string_view) {
        auto& shapes = world.System<ShapeView>();
        shapes.SetOn(!shapes.IsOn());
        return true;
    };
}

Subscription ScriptRequests::Add(std::string verb, Answer answer) {
    _answers[verb] = std::move(answer);
    return Subscription::Of([this, verb = std::move(verb)] { _answers.erase(verb); });
}

bool ScriptRequests::Ask(std::string_view request) {
    Asked.Next(std::string(request));
    std::size_t end = request.find(' ');
    auto found = _answers.find(std::string(request.substr(0, end)));
    if (found == _answers.end()) return false;
    return found->second(end == std::string_view::npos ? std::string_view() : request.substr(end + 1));
}

}  // namespace Engine
