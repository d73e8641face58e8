/*
 * Keeps one list of registered pages for the whole program and signals changes once the list is up
 * to date. It holds plain pointers and doesn't own the pages.
 */
#include "game/services/appmodules/ModuleNode.h"

#include <algorithm>

namespace Corvane::AppModules {

static std::vector<const ModuleRootNode*> rootNodes;

static Subject<>& NodesChanged() {
    // Never destroyed, so it can still be used while other static objects are being destroyed.
    static auto& changed = *new Subject<>;
    return changed;
}

std::string ModuleRootNode::TrimNodeName(std::string_view typeName) {
    std::size_t separator = typeName.find_last_of(".:");
    if (separator != typeName.npos && separator > 0) typeName.remove_prefix(separator + 1);
    // At most one ending is removed. A type called just "Settings" gives an empty name.
    for (std::string_view ending : {"settings", "Settings"}) {
        if (typeName.ends_with(ending))
            return std::string(typeName.substr(0, typeName.size() - ending.size()));
    }
    return std::string(typeName);
}

const std::vector<const ModuleRootNode*>& ModuleRootNode::RootNodes() { return rootNodes; }

void ModuleRootNode::Register(const ModuleRootNode& node) {
    // Registering a page again doesn't add it twice, but still sorts and signals.
    if (std::ranges::find(rootNodes, &node) == rootNodes.end()) rootNodes.push_back(&node);
    std::ranges::sort(rootNodes, {}, [](const ModuleRootNode* each) { return each->NodeName(); });
    NodesChanged().Next();
}

void ModuleRootNode::Unregister(const ModuleRootNode& node) {
    std::erase(rootNodes, &node);
    NodesChanged().Next();
}

Stream<Unit> ModuleRootNode::OnNodesChanged() { return NodesChanged(); }

}  // namespace Corvane::AppModules
