/*
 * Builds a map when its component is created: each letter that the legend knows becomes an
 * instance of its template, placed by column and row under the component's object.
 */
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"

#include <map>

namespace Room {

using namespace Engine;

// Fills its object with tiles as they are drawn in rows of letters, from the top left.
class TileMap : public ComponentOf<TileMap> {
public:
    static void Describe(Description<TileMap>& fields) {
        fields.Add("Rows", &TileMap::Rows).Add("Legend", &TileMap::Legend);
    }
    void Construct(Container& container) { _container = &container; }

    void OnCreated() override {
        for (std::size_t y = 0; y < Rows.size(); ++y) {
            for (std::size_t x = 0; x < Rows[y].size(); ++x) {
                // Looks up a single `char`, so legend keys have to be exactly one byte long. A
                // letter without an entry leaves a gap.
                auto tile = Legend.find(Rows[y].substr(x, 1));
                if (tile == Legend.end()) continue;
                // Rows go downwards: the third letter of the second row lands at (2, -1).
                tile->second->Instantiate(Object(), *_container)
                    .SetLocalPosition({static_cast<float>(x), -static_cast<float>(y)});
            }
        }
    }

    std::vector<std::string> Rows;
    std::map<std::string, std::shared_ptr<Template>> Legend;

private:
    Container* _container = nullptr;
};

REGISTER_COMPONENT(TileMap);

}  // namespace Room
