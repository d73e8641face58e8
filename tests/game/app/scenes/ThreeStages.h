/*
 * Supplies three small stages in two halves that must agree: ThreeStages writes the files into a
 * test folder, and FakeCatalogs lists a map for each of the same ids.
 */
#pragma once

#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "tests/engine/data/TestFolder.h"

namespace Quarro {

// Provides a single catalog, whichever is asked for, with a map for each stage.
class FakeCatalogs : public ICatalogProvider {
public:
    FakeCatalogs() {
        // The id also forms the map's path, which lacks the .txt ending of the file that
        // ThreeStages writes.
        for (const char* id : {"a", "b", "c"})
            _catalog->Maps.push_back({id, id, {"maps/" + std::string(id)}});
    }
    ReadOnlyProperty<CatalogPointer> Local() const override { return Production(); }
    ReadOnlyProperty<CatalogPointer> Tutorial() const override { return Production(); }
    ReadOnlyProperty<CatalogPointer> Production() const override {
        return ReadOnlyProperty<CatalogPointer>(_catalog);
    }
    // Ignored, so the catalog filled in the constructor stays in place.
    void SetTutorial(CatalogPointer) override {}
    void SetProduction(CatalogPointer) override {}

private:
    std::shared_ptr<BuiltInLevelCatalog> _catalog = std::make_shared<BuiltInLevelCatalog>();
};

// Content with the stages a, b and c.
struct ThreeStages : TestFolder {
    ThreeStages() {
        Write("Databases/StagesDatabase.json", R"({"Items": ["stages/a", "stages/b", "stages/c"]})");
        for (std::string id : {"a", "b", "c"}) {
            // For a, this gives {"ResourceId": "a"}, the id that progress and catalog are matched
            // by.
            Write("stages/" + id + ".json", R"({"ResourceId": ")" + id + R"("})");
            Write("maps/" + id + ".txt", "stage: " + id + "\n\n.\n");
        }
    }
};

}  // namespace Quarro
