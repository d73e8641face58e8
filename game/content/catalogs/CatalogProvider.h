#pragma once

#include "engine/flow/Disposables.h"
#include "game/content/catalogs/CatalogSettings.h"
#include "game/content/catalogs/ICatalogProvider.h"

namespace Engine {
class Device;
}
namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
template <class T>
class RuntimeRemoteVariable;
}  // namespace RemoteVariables::Variables

namespace Quarro {

// Provides the catalogs of levels and maps. Remote variables choose the tutorial and production catalogs
// among those in `CatalogSettings`.
class CatalogProvider : public ICatalogProvider {
public:
    void Construct(Device& device, const RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    ReadOnlyProperty<CatalogPointer> Local() const override { return _local; }
    ReadOnlyProperty<CatalogPointer> Tutorial() const override { return _tutorial; }
    ReadOnlyProperty<CatalogPointer> Production() const override { return _production; }
    void SetTutorial(CatalogPointer catalog) override { _tutorial.Set(std::move(catalog)); }
    void SetProduction(CatalogPointer catalog) override { _production.Set(std::move(catalog)); }

private:
    using IndexVariable = RemoteVariables::Variables::RuntimeRemoteVariable<int>;
    static Task<> ChooseCatalog(Property<CatalogPointer>& chosenCatalog,
                                const CatalogSettings::CatalogSet& set, const IndexVariable& variable);

    std::shared_ptr<const CatalogSettings> _settings;
    Property<CatalogPointer> _local;
    Property<CatalogPointer> _tutorial;
    Property<CatalogPointer> _production;
    Disposables _disposables;
};

}  // namespace Quarro
