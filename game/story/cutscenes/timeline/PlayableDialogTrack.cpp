#include "game/story/cutscenes/timeline/PlayableDialogTrack.h"

#include "engine/animation/TimelineDirector.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "game/story/cutscenes/timeline/PlayableDialogAdapter.h"
#include "game/story/dialogs/DialogsDatabase.h"

namespace Quarro {

REGISTER_TYPE(TimelineTrack, PlayableDialogTrack, "Dialog");

namespace {

class PlayableDialogMixer : public TimelineMixer {
public:
    PlayableDialogMixer(const PlayableDialogTrack& track, TimelineDirector& director,
                        PlayableDialogAdapter& adapter)
        : _track(track), _director(director), _adapter(adapter) {
        _confirmations = adapter.OnConfirmation.Subscribe([this] { ReceiveConfirmation(); });
    }

    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        if (_isHeld) return;
        int first = TimelineClipState::FirstPlaying(states);
        bool isNew = first != None && !(_begin <= first && first < _end);
        if (IsWaiting()) {
            // Don't run past the end of a conversation that is still being read.
            if (first == None || isNew) Hold();
        } else if (isNew) {
            Begin(first);
        } else if (first == None) {
            _begin = _end = 0;
        }
    }

private:
    static constexpr int None = TimelineClipState::None;
    // In seconds. The timeline is held this far before the end of a clip. To continue, it jumps this far past
    // that end.
    static constexpr double Step = 0.0001f;

    bool IsWaiting() const { return _current != None; }

    void Begin(int first) {
        _begin = first;
        _end = first + 1;
        int count = static_cast<int>(_track.Clips.size());
        while (_end < count && Clip(_end).Start < Clip(_end - 1).End()) ++_end;
        _current = _begin;
        Show();
    }
    void Show() {
        const PlayableDialogClip& clip = Clip(_current);
        _adapter.ShowMessage(*DialogsDatabase::Get(clip.Dialog)->Get(clip.MessageIndex));
    }
    void Hold() {
        _director.SetTime(Clip(_end - 1).End() - Step);
        _director.Speed = 0;
        _isHeld = true;
    }
    void ReceiveConfirmation() {
        if (!IsWaiting()) return;
        if (++_current < _end) return Show();
        _current = None;
        _director.SetTime(Clip(_end - 1).End() + Step);
        _director.Speed = 1;
        _isHeld = false;
    }
    const PlayableDialogClip& Clip(int index) const { return _track.Clips[static_cast<std::size_t>(index)]; }

    const PlayableDialogTrack& _track;
    TimelineDirector& _director;
    PlayableDialogAdapter& _adapter;
    // The current conversation consists of the clips from `_begin` up to, but not including, `_end`.
    int _begin = 0;
    int _end = 0;
    // The index of the clip whose line is being read, or `None`.
    int _current = None;
    bool _isHeld = false;
    Subscription _confirmations;
};

}  // namespace

void PlayableDialogClip::Describe(Description<PlayableDialogClip>& fields) {
    fields.Include<TimelineClip>()
        .Require("Dialog", &PlayableDialogClip::Dialog)
        .Add("MessageIndex", &PlayableDialogClip::MessageIndex);
}

void PlayableDialogClip::AfterRead(const Json&) {
    bool isThere = DialogsDatabase::Contains(Dialog) && MessageIndex >= 0 &&
                   MessageIndex < static_cast<int>(DialogsDatabase::Get(Dialog)->Messages.size());
    if (!isThere) throw DataError(Format("the dialog {0} has no line {1}", Dialog, MessageIndex));
}

std::unique_ptr<TimelineMixer> PlayableDialogTrack::CreateMixer(TimelineDirector& director,
                                                                SceneObject& object) const {
    return std::make_unique<PlayableDialogMixer>(*this, director, object.Need<PlayableDialogAdapter>());
}

}  // namespace Quarro
