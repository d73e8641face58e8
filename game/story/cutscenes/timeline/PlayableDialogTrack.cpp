/*
 * Shows dialog lines from a timeline and makes the timeline wait for the reader. Clips that
 * overlap form a conversation: its first clip starts it, and from then on each confirmation brings
 * up the next line, whatever the later clips' start times. If the timeline gets to the end before
 * the reader does, the mixer holds it just short of that end. The last confirmation moves it past
 * the end and lets it run on.
 */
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
        _confirmationSubscription = adapter.OnConfirmation.Subscribe([this] { ReceiveConfirmation(); });
    }

    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        // Only the last confirmation of the conversation ends the hold.
        if (_isTimelineHeld) return;
        int playingIndex = TimelineClipState::FirstPlayingIndex(states);
        // The range stays set after the last line is read, so a clip of the same conversation that
        // is still playing doesn't start it again. An empty range contains no index, so then any
        // playing clip counts as new.
        bool isNewConversation =
            playingIndex != None && !(_conversationBegin <= playingIndex && playingIndex < _conversationEnd);
        if (IsLineBeingRead()) {
            // Don't run past the end of a conversation that is still being read.
            if (playingIndex == None || isNewConversation) HoldTimeline();
        } else if (isNewConversation) {
            Begin(playingIndex);
        } else if (playingIndex == None) {
            // Forgets the conversation once the timeline is outside all clips, so that it can
            // begin again if the timeline comes back to it.
            _conversationBegin = _conversationEnd = 0;
        }
    }

private:
    static constexpr int None = TimelineClipState::None;
    // In seconds. The timeline is held this far before the end of a conversation. To continue, it jumps this
    // far past that end.
    static constexpr double Step = 0.0001f;

    bool IsLineBeingRead() const { return _currentClipIndex != None; }

    void Begin(int clipIndex) {
        _conversationBegin = clipIndex;
        _conversationEnd = clipIndex + 1;
        int count = static_cast<int>(_track.Clips.size());
        // Extends the conversation while the next clip starts before the previous one ends. Clips
        // at 0 to 2, 1.5 to 4 and 4 to 5 seconds give a conversation of the first two; the third
        // starts exactly at the end of the second, and so begins its own. Only neighbours are
        // compared, so the clips have to be in order of time.
        while (_conversationEnd < count && Clip(_conversationEnd).Start < Clip(_conversationEnd - 1).End())
            ++_conversationEnd;
        _currentClipIndex = _conversationBegin;
        Show();
    }
    void Show() {
        const PlayableDialogClip& clip = Clip(_currentClipIndex);
        _adapter.ShowMessage(*DialogsDatabase::Get(clip.Dialog)->Get(clip.MessageIndex));
    }
    void HoldTimeline() {
        // The frame that notices the end is already past it, so the time is set back. For a
        // conversation that ends at 5 seconds, a frame at 5.02 returns to 4.9999, which is still
        // inside the last clip.
        _director.SetTime(Clip(_conversationEnd - 1).End() - Step);
        _director.Speed = 0;
        _isTimelineHeld = true;
    }
    void ReceiveConfirmation() {
        // The adapter's signal reaches all its subscribers, so it can arrive while this mixer has
        // no line open.
        if (!IsLineBeingRead()) return;
        // With the range 2 to 4, the first confirmation moves the index to 3 and shows that clip's
        // line; the second moves it to 4, which ends the conversation.
        if (++_currentClipIndex < _conversationEnd) return Show();
        _currentClipIndex = None;
        // This happens even if the timeline wasn't held, so a fast reader skips the rest of the
        // conversation: if he finishes at 3 seconds and the end is at 5, the timeline goes on from
        // 5.0001.
        _director.SetTime(Clip(_conversationEnd - 1).End() + Step);
        _director.Speed = 1;
        _isTimelineHeld = false;
    }
    const PlayableDialogClip& Clip(int index) const { return _track.Clips[static_cast<std::size_t>(index)]; }

    const PlayableDialogTrack& _track;
    TimelineDirector& _director;
    PlayableDialogAdapter& _adapter;
    // The current conversation consists of the clips from `_conversationBegin` up to, but not including,
    // `_conversationEnd`.
    int _conversationBegin = 0;
    int _conversationEnd = 0;
    // The index of the clip whose line is being read, or `None`.
    int _currentClipIndex = None;
    bool _isTimelineHeld = false;
    Subscription _confirmationSubscription;
};

}  // namespace

void PlayableDialogClip::Describe(Description<PlayableDialogClip>& fields) {
    fields.Include<TimelineClip>()
        .Require("Dialog", &PlayableDialogClip::Dialog)
        .Add("MessageIndex", &PlayableDialogClip::MessageIndex);
}

// Rejects a bad reference while the data is read, because `Show` uses the line without checking
// it. `Contains` comes first, so that `Get` is only reached for a dialog that exists.
void PlayableDialogClip::AfterRead(const Json&) {
    bool lineExists = DialogsDatabase::Contains(Dialog) && MessageIndex >= 0 &&
                      MessageIndex < static_cast<int>(DialogsDatabase::Get(Dialog)->Messages.size());
    if (!lineExists) throw DataError(Format("the dialog {0} has no line {1}", Dialog, MessageIndex));
}

std::unique_ptr<TimelineMixer> PlayableDialogTrack::CreateMixer(TimelineDirector& director,
                                                                SceneObject& object) const {
    return std::make_unique<PlayableDialogMixer>(*this, director, object.Need<PlayableDialogAdapter>());
}

}  // namespace Quarro
