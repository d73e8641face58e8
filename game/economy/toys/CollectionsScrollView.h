#pragma once

#include "game/content/items/CollectionItem.h"
#include "game/economy/toys/CollectionAssemblyView.h"
#include "game/ui/carousel/AdvancedScrollView.h"

namespace Quarro {

// All toys that can be put together, side by side.
class CollectionsScrollView
    : public ComponentOf<CollectionsScrollView, HorizontalScrollView<std::shared_ptr<const CollectionItem>,
                                                                     CollectionAssemblyView>> {
public:
    static void Describe(Description<CollectionsScrollView>& fields);

    // `toolset` must outlive the view.
    void Configure(const ICollectionsToolset& toolset);
    // Emits the id of the piece that the player wants to uncover.
    Subject<std::string> RequestRevealElement;

protected:
    std::vector<std::shared_ptr<const CollectionItem>> GetItems() override;
    int CalculateInitialIndexInternal() override;
    Task<Ref<CollectionAssemblyView>> LoadAndBindView(int index) override;

private:
    // Whether the player has found a piece that he hasn't uncovered yet.
    bool HasPieceToUncover(const CollectionItem& collection) const;

    const ICollectionsToolset* _toolset = nullptr;
};

}  // namespace Quarro
