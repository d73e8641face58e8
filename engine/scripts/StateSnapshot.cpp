/*
 * Turns a running world into a map of named texts that can be hashed or compared with an earlier
 * one. `TakeSnapshot` enters the report's lines first and the bodies after them, both through
 * `Add`, which keeps names apart. The map sorts by name, so `HashOf` and `DescribeDifference` meet
 * the values in the same order however they were entered.
 */
#include "engine/scripts/StateSnapshot.h"

#include "engine/base/Hash.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scripts/PlayFile.h"
#include "engine/scripts/StateReport.h"

#include <sstream>

namespace Engine {

using PlayFile::NumberText;

namespace {

// The object's path below the scene, such as "World/Hero".
std::string PathOf(const SceneObject& object) {
    // The topmost object is left out: a parent that has no parent itself ends the path.
    const SceneObject* parent = object.Parent();
    return parent && parent->Parent() ? PathOf(*parent) + "/" + object.Name() : object.Name();
}

// Adds a value. If the name is taken, appends a number to it.
void Add(StateSnapshot& state, const std::string& name, std::string value) {
    std::string uniqueName = name;
    // Three lines named "window" become "window", "window (2)" and "window (3)", so the numbers
    // depend on the order of adding.
    for (int number = 2; state.contains(uniqueName); ++number)
        uniqueName = name + " (" + std::to_string(number) + ")";
    state[uniqueName] = std::move(value);
}

}  // namespace

StateSnapshot TakeSnapshot(World& world) {
    StateSnapshot state;
    std::istringstream report(world.System<StateReport>().Text());
    for (std::string line; std::getline(report, line);) {
        // "window ShopWindow Opened" gets the name "window" and the value "ShopWindow Opened". A
        // line without a space gets an empty value.
        std::size_t end = line.find(' ');
        Add(state, line.substr(0, end), end == line.npos ? "" : line.substr(end + 1));
    }
    for (SimBody* simBody : world.System<Physics>().Bodies()) {
        Rigidbody* body = simBody->Owner;
        if (!body || simBody->Type() == BodyTypeEnum::Static) continue;
        std::string path = PathOf(body->Object());
        Add(state, path + " place", NumberText(body->Position()) + " " + NumberText(body->Rotation()));
        Add(state, path + " speed", NumberText(body->Velocity()) + " " + NumberText(body->AngularVelocity()));
    }
    return state;
}

std::uint64_t HashOf(const StateSnapshot& state) {
    Hash hash;
    for (const auto& [name, value] : state) hash.Add(name).Add("=").Add(value).Add("\n");
    return hash.Value();
}

std::string DescribeDifference(const StateSnapshot& previous, const StateSnapshot& now) {
    auto old = previous.begin();
    auto current = now.begin();
    while (old != previous.end() || current != now.end()) {
        // Both maps are sorted, so a smaller name on one side can't follow later on the other.
        if (current == now.end() || (old != previous.end() && old->first < current->first))
            return old->first + " was " + old->second + ", is gone";
        if (old == previous.end() || current->first < old->first)
            return current->first + " was not there, is " + current->second;
        if (old->second != current->second)
            return old->first + " was " + old->second + ", is " + current->second;
        ++old, ++current;
    }
    return "";
}

}  // namespace Engine
