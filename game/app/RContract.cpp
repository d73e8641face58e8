/*
 * Keeps an index from object ids to the contracts attached to them, while each contract keeps the
 * reverse list of its ids. `Attach` writes both sides and `Remove` clears both, so they must
 * change together. The index holds its contracts, so one stays findable until it is cut, which
 * leads through `OnCut` to `Remove`.
 */
#include "game/app/RContract.h"

#include <algorithm>

namespace Quarro {

void RContractBase::OnCut() {
    // Null for a contract that was never added to a registry.
    if (_registry) _registry->Remove(*this);
    UntilDisposed.Dispose();
}

RContractBase* ContractRegistry::Find(ContractTarget target, std::string_view identifier) const {
    auto entry = _contractsByTarget.find(target.Id());
    if (entry == _contractsByTarget.end()) return nullptr;
    for (const Held<RContractBase>& contract : entry->second) {
        if (contract->_identifier == identifier) return contract.Get();
    }
    return nullptr;
}

RContractBase* ContractRegistry::FindAndShare(std::span<const ContractTarget> targets,
                                              std::string_view identifier) {
    for (ContractTarget target : targets) {
        RContractBase* found = Find(target, identifier);
        if (!found) continue;
        // Does nothing for the target that already has it.
        for (ContractTarget each : targets) Attach(*found, each);
        return found;
    }
    return nullptr;
}

void ContractRegistry::Add(RContractBase& contract, std::span<const ContractTarget> targets,
                           std::string_view identifier) {
    contract._registry = this;
    contract._identifier = identifier;
    for (ContractTarget target : targets) Attach(contract, target);
    // Comes last, so that `Initialize` can already find the contract through its targets.
    contract.Initialize();
}

void ContractRegistry::Attach(RContractBase& contract, ContractTarget target) {
    // A target listed twice would otherwise hold the contract twice.
    if (std::ranges::count(contract._targets, target.Id())) return;
    contract._targets.push_back(target.Id());
    _contractsByTarget[target.Id()].emplace_back(&contract);
}

void ContractRegistry::Remove(RContractBase& contract) {
    // Empties the list first, so a second call has nothing to do. Each id has an entry, because
    // `Attach` adds both.
    for (std::uint64_t target : std::exchange(contract._targets, {})) {
        auto entry = _contractsByTarget.find(target);
        std::erase_if(entry->second, [&](const auto& each) { return each.Get() == &contract; });
        if (entry->second.empty()) _contractsByTarget.erase(entry);
    }
}

}  // namespace Quarro
