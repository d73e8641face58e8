/*
 * Supplies the carousel with the collections that can be assembled, picks the toy to open on and
 * creates the view for a given index. Configure has to come first, since picking the toy and
 * binding views both use the toolset it stores. Reveal requests from the views are passed on
 * through RequestRevealElement.
 */
#include "game/economy/toys/CollectionsScrollView.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Wiring.h"
#include "game/app/StreamOperators.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/items/WorldItem.h"
#include "game/content/items/WorldsDatabase.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CollectionsScrollView);

void CollectionsScrollView::Describe(Description<CollectionsScrollView>& fields) {
    fields.Include<CarouselRow>();
}

void CollectionsScrollView::Configure(const ICollectionsToolset& toolset) {
    // Stored before InitScrollView, so that the overrides that read it find it set.
    _toolset = &toolset;
    InitScrollView();
    // The player can't scroll away while a toy is being put together.
    (SelectedView() | Select([](const Ref<CollectionAssemblyView>& view) {
         // Without a selected view there is nothing to wait for, so scrolling is allowed.
         // SwitchLatest drops the previous view's property when another view is selected.
         return view ? view->IsAnimationPlaying() : ReadOnlyProperty<bool>(false);
     }) |
     SwitchLatest())
        .Subscribe([this](bool isPlaying) { CanScroll.Set(!isPlaying); })
        .AddTo(UntilDestroyed);
}

std::vector<std::shared_ptr<const CollectionItem>> CollectionsScrollView::GetItems() {
    std::vector<std::shared_ptr<const CollectionItem>> collections;
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        for (const auto& collection : world->GetCollections().All()) {
            if (collection->CanBeAssembled) collections.push_back(collection);
        }
    }
    return collections;
}

bool CollectionsScrollView::HasPieceToUncover(const CollectionItem& collection) const {
    CollectionData data = _toolset->ObserveCollectionData(collection).Value();
    return std::ranges::any_of(collection.Elements, [&](const auto& element) {
        return _toolset->IsItemCollected(*element) && !data.IsRevealed(*element);
    });
}

int CollectionsScrollView::CalculateInitialIndexInternal() {
    int initial = 0;
    for (std::size_t i = 0; i < AsyncEntries.size(); ++i) {
        // There is no break, so the last toy with a piece to uncover wins. If entries 1 and 3 have
        // one, the result is 3; if none has, it stays 0.
        if (HasPieceToUncover(*AsyncEntries[i].Item)) initial = static_cast<int>(i);
    }
    return initial;
}

Task<Ref<CollectionAssemblyView>> CollectionsScrollView::LoadAndBindView(int index) {
    std::shared_ptr<const CollectionItem> collection = AsyncEntries[static_cast<std::size_t>(index)].Item;
    SceneObject* viewObject =
        co_await collection->InstantiateAssemblyView(GetViewParent(index), Wiring::ContainerOf(Object()));
    if (!viewObject) co_return Ref<CollectionAssemblyView>();
    Ref<CollectionAssemblyView> view = viewObject->Need<CollectionAssemblyView>();
    // The view counts as selected only while the carousel's index equals its own, which its slots
    // need before they can be uncovered.
    view->Configure(*_toolset, *collection,
                    SelectedIndex() | Select([index](int selected) { return selected == index; }));
    view->RequestElementReveal.Subscribe([this](const std::string& item) { RequestRevealElement.Next(item); })
        .AddTo(UntilDestroyed);
    co_return view;
}

}  // namespace Quarro
