#pragma once

#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/hud/CellHud.h"
#include "game/map/hud/GateHud.h"
#include "game/map/hud/LevelHud.h"
#include "game/map/hud/MapHudModel.h"
#include "game/map/hud/RuinHud.h"

#include <unordered_map>

namespace Engine {
class Template;
}

namespace Quarro {

// Shows the boards over the map's cells, levels, gates and ruins, each as a copy of its template. If a
// template isn't set, its boards are never shown.
class MapHudManager : public ComponentOf<MapHudManager> {
public:
    static void Describe(Description<MapHudManager>& fields);

    std::shared_ptr<const Template> UnlockCellTemplate;
    std::shared_ptr<const Template> LevelTemplate;
    std::shared_ptr<const Template> GateTemplate;
    std::shared_ptr<const Template> RuinTemplate;

    void Construct(MapHudModel& model, IWalletToolsetProvider& wallet);

private:
    template <class T>
    using Entry = std::shared_ptr<const T>;

    template <class View>
    View* CreateView(const std::shared_ptr<const Template>& viewTemplate);
    void ShowCell(const Entry<CellHUDData>& entry);
    void ShowLevel(const Entry<LevelHUDData>& entry);
    void ReplaceLevel(const Entry<LevelHUDData>& old, const Entry<LevelHUDData>& entry);
    Task<> ShowGate(Entry<GateHUDData> entry);
    void ShowRuin(const Entry<RuinHUDData>& entry);
    void Remove(const void* entry);

    MapHudModel* _model = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    // Keyed by the entry that each view shows.
    std::unordered_map<const void*, Ref<HudBase>> _views;
};

}  // namespace Quarro
