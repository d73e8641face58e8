/*
 * Keeps a shared list of targets and publishes the front one as `CurrentTarget`, while tokens add
 * and remove their own entries by id.
 */
#include "game/level/hints/TargetPointerModel.h"

#include "engine/flow/Operators.h"

namespace Quarro {

TargetPointerModel::TargetPointerModel()
    : CurrentTarget(_list->Entries.CountChanged() | Select([list = _list.Get()](int count) {
                        // Inserting or removing an entry changes the count, so this is enough to
                        // read the front again.
                        return count == 0 ? Ref<SceneObject>() : list->Entries[0].Target;
                    }) |
                    ToProperty(Ref<SceneObject>())) {}

TargetPointerModel::ControlToken& TargetPointerModel::ControlToken::operator=(ControlToken&& other) noexcept {
    // The old targets go to `other`, whose destruction releases them.
    std::swap(_list, other._list);
    std::swap(_id, other._id);
    return *this;
}

void TargetPointerModel::ControlToken::SetTarget(Ref<SceneObject> target, bool interruptPreviousTarget) {
    if (_list) _list->Entries.Insert(interruptPreviousTarget ? 0 : _list->Entries.Count(), {_id, target});
}

void TargetPointerModel::ControlToken::ReleaseTarget(Ref<SceneObject> target) {
    if (_list) _list->Entries.Remove({_id, target});
}

void TargetPointerModel::ControlToken::Dispose() {
    if (!_list) return;
    // Runs backwards, since `RemoveAt` shifts the later entries.
    for (int i = _list->Entries.Count(); i-- > 0;) {
        if (_list->Entries[i].TokenId == _id) _list->Entries.RemoveAt(i);
    }
}

}  // namespace Quarro
