#pragma once

#include "game/economy/toys/CollectionsScrollView.h"
#include "game/ui/carousel/CarouselWindow.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}
namespace Engine {
class UiLabel;
}

namespace Quarro {

class CollectionsSceneModel;

// The window in which old toys are put together. The player taps pieces to uncover them, and a finished toy
// shows its name.
class CollectionsUiWindow : public ComponentOf<CollectionsUiWindow, CarouselWindow> {
public:
    static void Describe(Description<CollectionsUiWindow>& fields);
    void Construct(CollectionsSceneModel& model, ICollectionsToolsetProvider& collections);

protected:
    // Uncovers the next piece.
    void UseSelected() override;

private:
    Task<> Bind(Promise<ICollectionsToolset*> collections);
    void PlayPieceSound();
    void ShowCollection(const CollectionItem& collection, const CollectionData& data);
    // Gives the toy a moment to put itself together, then plays a sound and shows its name.
    Task<> Celebrate(std::shared_ptr<const CollectionItem> collection, CollectionData data);
    void UpdateCollectionInfo(const CollectionItem& collection, const CollectionData& data,
                              bool isJustFinished);

    // Played in turn as pieces are uncovered.
    std::vector<std::shared_ptr<AudioClip>> _pieceSounds;
    // Played when a toy has put itself together.
    std::shared_ptr<AudioClip> _wholeSound;
    Ref<CollectionsScrollView> _scrollView;
    Ref<SceneObject> _finishedToyUi;
    Ref<SceneObject> _unfinishedToyUi;
    Ref<UiLabel> _progress;
    Ref<Corvane::SDK::Localization::FontLocalization> _collectionTitle;
    Ref<Corvane::SDK::Localization::FontLocalization> _collectionDesc;

    CollectionsSceneModel* _model = nullptr;
    ICollectionsToolset* _toolset = nullptr;
    std::string _shownCollectionId;
    bool _isFinishedToyUiShown = false;
    std::size_t _nextPieceSound = 0;
    Disposables _celebration;
};

}  // namespace Quarro
