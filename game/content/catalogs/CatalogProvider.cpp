#include "game/content/catalogs/CatalogProvider.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "game/content/catalogs/PersistentCatalog.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

#include <stdexcept>

namespace Quarro {

void CatalogProvider::Construct(Device& device,
                                const RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    _settings = CatalogSettings::Instance();
    auto local = std::make_shared<PersistentCatalog>("Local", true, device.DataFolder());
    device.FinishWritesRequested.Subscribe([local] { local->FinishWrites(); }).AddTo(_disposables);
    _local.Set(local);
    _disposables.Run(ChooseCatalog(_production, _settings->ProductionSet, variables.ProductionCatalogIndex),
                     "choosing the production catalog");
    _disposables.Run(ChooseCatalog(_tutorial, _settings->TutorialSet, variables.TutorialCatalogIndex),
                     "choosing the tutorial catalog");
}

Task<> CatalogProvider::ChooseCatalog(Property<CatalogPointer>& chosenCatalog,
                                      const CatalogSettings::CatalogSet& set, const IndexVariable& variable) {
    if (set.empty()) throw std::runtime_error("there are no catalogs for " + variable.Name());
    const int count = static_cast<int>(set.size());
    // The variable's last two digits are the index. Any others are ignored.
    int index = co_await variable.GetAsync() % 100;
    if (index < 0 || index >= count) {
        int defaultIndex = co_await variable.GetDefaultAsync();
        int fallback = defaultIndex >= 0 && defaultIndex < count ? defaultIndex : 0;
        Log::Warning(Format("Error: {0} returned '{1}'. Index is out of bounds, set to default '{2}'.",
                            variable.Name(), index, fallback));
        variable.SetLocal(fallback);
        index = fallback;
    }
    chosenCatalog.Set(set[static_cast<std::size_t>(index)]);
}

}  // namespace Quarro
