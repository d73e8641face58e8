/*
 * Keeps drawings and masks in two lists and draws them. Each member knows its index, so removal
 * just leaves a null there, and `Draw` closes the gaps before it starts. While scopes are drawn
 * inside each other, `innermost` and `_outer` chain them, so that an inner scope can reach the
 * masks of those around it.
 */
#include "engine/graphics/SortingScope.h"

#include <utility>

namespace Engine {

SortingScope* SortingScope::innermost = nullptr;

SortingScope::~SortingScope() {
    for (List* list : {&_drawings, &_masks}) {
        for (Sortable* member : list->Members) {
            // Members may outlive the scope, and mustn't call `Remove` on it then.
            if (member) member->_scope = nullptr;
        }
    }
}

void SortingScope::Add(Sortable& member) {
    std::vector<Sortable*>& members = (member._isMask ? _masks : _drawings).Members;
    member._scope = this;
    member._index = members.size();
    members.push_back(&member);
}

void SortingScope::Remove(Sortable& member) {
    List& list = member._isMask ? _masks : _drawings;
    list.Members[member._index] = nullptr;
    list.HasGaps = true;
    member._scope = nullptr;
}

void SortingScope::List::CloseGaps() {
    if (!HasGaps) return;
    HasGaps = false;
    std::size_t count = 0;
    for (Sortable* member : Members) {
        if (!member) continue;
        member->_index = count;
        Members[count++] = member;
    }
    Members.resize(count);
}

void SortingScope::Draw(const DrawPass& pass) {
    _drawings.CloseGaps();
    _masks.CloseGaps();
    _outer = std::exchange(innermost, this);
    DrawPass innerPass = pass;
    if (!_masks.Members.empty()) {
        innerPass.Mask = pass.Queue.AddMask(pass.ClipMask);
        // The new mask replaces the one passed in, so the masks of the outer scopes are drawn into
        // it again. A scope without masks simply inherits the mask.
        for (SortingScope* scope = this; scope; scope = scope->_outer) scope->DrawMasks(innerPass);
    }
    // Goes by index and checks for null, as members may be added or removed while others draw.
    for (std::size_t i = 0; i < _drawings.Members.size(); ++i) {
        Sortable* member = _drawings.Members[i];
        if (member && pass.LayerMask >> member->Object().Layer() & 1) member->Draw(innerPass);
    }
    innermost = std::exchange(_outer, nullptr);
}

void SortingScope::DrawMasks(const DrawPass& pass) {
    for (Sortable* member : _masks.Members) {
        if (member && pass.LayerMask >> member->Object().Layer() & 1) member->Draw(pass);
    }
}

}  // namespace Engine
