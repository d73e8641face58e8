/*
 * Turns requests to select a cell into two outputs, one that records each request and one that
 * passes on only those allowed at the moment. A click on an object becomes a request for the cell
 * that its grid position rounds to. The commands for stepping depend on the same switch, which is
 * off while any block is held.
 */
#include "game/map/navigation/MapNavigationModel.h"

#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/content/objects/MapObject.h"

namespace Quarro {

static ReadOnlyProperty<bool> BothTrue(const ReadOnlyProperty<bool>& one,
                                       const ReadOnlyProperty<bool>& other) {
    return CombineLatest(one, other) | Select([](bool a, bool b) { return a && b; }) | ToProperty(true);
}

MapNavigationModel::MapNavigationModel()
    : IsNavigationEnabled(_navigationBlocks | Select([](int blocks) { return blocks <= 0; }) |
                          ToProperty(true)),
      InterestingCell(_interestingCell),
      InterestingCellBuffer(_interestingCellBuffer),
      SelectNextObject(BothTrue(IsNextObjectAvailable, IsNavigationEnabled)),
      SelectPreviousObject(BothTrue(IsPrevObjectAvailable, IsNavigationEnabled)) {
    SelectInterestingCell
        .Subscribe([this](const CellRequest& request) {
            // Published before the check, so that a request refused during a block is remembered
            // and `ReclickInterestingCell` can repeat it.
            _interestingCellBuffer.Publish(request.Cell);
            if (request.IsForced || IsNavigationEnabled.Value()) _interestingCell.Publish(request.Cell);
        })
        .AddTo(_disposables);
    (LatestInteractiveClick | WhereNotNull())
        .Subscribe([this](const Ref<MapObject>& object) {
            SelectInterestingCell.Execute({RoundToVector2Int(object->GridPosition.Value())});
        })
        .AddTo(_disposables);
    ReclickInterestingCell
        .Subscribe([this] { SelectInterestingCell.Execute({InterestingCellBuffer.Value()}); })
        .AddTo(_disposables);
}

Subscription MapNavigationModel::GetNavigationBlock() {
    // Blocks are counted, so they may overlap: with two held, dropping one leaves 1, and
    // navigation stays off.
    _navigationBlocks.Set(_navigationBlocks.Value() + 1);
    return Subscription::OnEnd([this] { _navigationBlocks.Set(_navigationBlocks.Value() - 1); });
}

}  // namespace Quarro
