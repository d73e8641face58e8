/*
 * Layers several clip playbacks into one pose and shows it once per frame. `OnLateFrame` passes
 * the clock's delta to `Advance`, which lets the `Animator` write first, moves every track on,
 * then applies the tracks from the lowest to the highest. Playing, queueing and clearing only
 * change the tracks; the pose picks that up in the next `Advance`. Event and `Completed` listeners
 * run in the middle of this and may call back into the figure, so references to tracks must not be
 * kept across them.
 */
#include "engine/animation/Figure.h"

#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(Figure);

void Skin::Describe(Description<Skin>& fields) {
    fields.Add("Name", &Skin::Name).Add("Replacements", &Skin::Replacements).Add("Outfit", &Skin::Outfit);
}

void Figure::Describe(Description<Figure>& fields) {
    fields.Add("Clips", &Figure::Clips)
        .Add("Skins", &Figure::Skins)
        .Add("LagSeconds", &Figure::LagSeconds)
        .Add("Skin", &Figure::_skin)
        .Add("Start", &Figure::Start)
        .Add("BlendSeconds", &Figure::BlendSeconds)
        .Add("InRealTime", &Figure::InRealTime);
}

// Sets the pose up on the first call, whoever makes it, so other code may use it before
// `OnCreated`. Later changes to `LagSeconds` are not picked up here.
Pose& Figure::GetPose() {
    if (!std::exchange(_isPoseSetUp, true)) {
        _pose.SetRoot(Object());
        for (const auto& [path, seconds] : LagSeconds) _pose.SetLag(path, seconds);
    }
    return _pose;
}

void Figure::OnCreated() {
    for (const auto& clip : Clips) {
        if (clip) GetPose().Bind(clip);
    }
    // Reserve now, so that the first clip played later doesn't allocate.
    _tracks.reserve(1);
    if (!Skins.empty()) SetSkin(_skin.empty() ? Skins.front().Name : _skin);
    // A clip that other code has already put on track 0 takes precedence over `Start`.
    if (!Start.empty() && !CurrentClip(0)) {
        if (const Pose::Binding* binding = BindClip(Start))
            StartClip(FindOrAddTrack(0), *binding, binding->Clip->Loops);
    }
}

// A figure that was hidden, for example in a pool, jumps to its new pose instead of blending into it.
void Figure::OnEnabled() { _pose.SkipNextBlend(); }

// Skips null entries. If several clips share a name, the first one wins.
std::shared_ptr<const Clip> Figure::FindClip(std::string_view name) const {
    auto found = std::ranges::find_if(Clips, [&](const auto& clip) { return clip && clip->Name == name; });
    return found == Clips.end() ? nullptr : *found;
}

// Tracks and queues keep the returned pointer, so a binding has to stay at its address while
// further clips are bound.
const Pose::Binding* Figure::BindClip(std::string_view name) {
    if (auto clip = FindClip(name)) return &GetPose().Bind(clip);
    Log::Error("Figure " + Object().Name() + " has no clip \"" + std::string(name) + "\"");
    return nullptr;
}

// Track 2 on a figure without tracks also creates the empty tracks 0 and 1. Growing the list can
// move it, which invalidates references from earlier calls. `track` must not be negative.
Figure::Track& Figure::FindOrAddTrack(int track) {
    auto index = static_cast<std::size_t>(track);
    if (index >= _tracks.size()) _tracks.resize(index + 1);
    return _tracks[index];
}

void Figure::Play(int track, std::string_view clip, bool loops) {
    const Pose::Binding* binding = BindClip(clip);
    // Returning before the queue is cleared lets the current clip and its queue carry on after an
    // unknown name.
    if (!binding) return;
    FindOrAddTrack(track).Queue.clear();
    StartClip(FindOrAddTrack(track), *binding, loops);
}

// The new playback starts at position 0, so playing the current clip again restarts it.
void Figure::StartClip(Track& track, const Pose::Binding& binding, bool loops) {
    track.Playback = ClipPlayback(binding, loops);
    _pose.BlendOver(BlendSeconds);
}

// The name is looked up now, so an unknown one is logged here and not when its turn comes.
void Figure::Queue(int track, std::string_view clip, bool loops, float delaySeconds) {
    if (const Pose::Binding* binding = BindClip(clip))
        FindOrAddTrack(track).Queue.push_back({binding, loops, delaySeconds});
}

void Figure::Clear(int track) {
    FindOrAddTrack(track) = {};
    _pose.BlendOver(BlendSeconds);
}

const Clip* Figure::CurrentClip(int track) const {
    auto index = static_cast<std::size_t>(track);
    return index < _tracks.size() ? _tracks[index].Playback.GetClip() : nullptr;
}

void Figure::SetSkin(std::string_view name) {
    auto skin = std::ranges::find(Skins, name, &Skin::Name);
    if (skin == Skins.end())
        return Log::Error("Figure " + Object().Name() + " has no skin \"" + std::string(name) + "\"");
    // `name` may be a view of `_skin` itself, as in `OnCreated`, so it must not be read after this
    // assignment.
    _skin = skin->Name;
    Pose::Replacements replacements;
    for (const auto& [address, replacement] : skin->Replacements)
        replacements.emplace_back(Assets::Current().Load<Sprite>(address), replacement);
    GetPose().SetReplacements(std::move(replacements));
    // Goes through the outfits of all skins, not just the new one, to empty the parts that only
    // the others use. A path listed by several skins gets the same sprite each time, because it is
    // always looked up in `skin`.
    for (const Engine::Skin& other : Skins) {
        for (const auto& [path, _] : other.Outfit) {
            SceneObject* part = Object().Find(path);
            auto* renderer = part ? part->Get<SpriteRenderer>() : nullptr;
            if (!renderer) {
                Log::Warning("Skin " + other.Name + " finds no picture at " + path);
                continue;
            }
            auto sprite = skin->Outfit.find(path);
            renderer->Sprite = sprite == skin->Outfit.end() ? nullptr : sprite->second;
        }
    }
}

void Figure::OnLateFrame() { Advance(Clocks::Current().Delta(InRealTime ? TimeKind::Real : TimeKind::Game)); }

void Figure::Advance(float seconds) {
    GetPose().Begin();
    auto* animator = Object().Get<Animator>();
    if (animator && animator->IsActive()) animator->UpdatePose();
    // The size is read again for each step, since listeners may add tracks; those are advanced in
    // the same call. Applying the pose waits for a second loop, so it shows whatever the listeners
    // have started.
    for (std::size_t i = 0; i < _tracks.size(); ++i) AdvanceTrack(i, seconds);
    for (const Track& track : _tracks) track.Playback.ApplyTo(_pose);
    _pose.Show(seconds);
}

void Figure::AdvanceTrack(std::size_t index, float seconds) {
    const Clip* clip = _tracks[index].Playback.GetClip();
    // A clip that doesn't loop completes as its position reaches 1, when the floor goes from 0 to
    // 1. A long step from 0.8 to 3.1 passes three round ends but sends `Completed` once.
    double roundBefore = std::floor(_tracks[index].Playback.PositionInRounds());
    _tracks[index].Playback.Advance(seconds, [this](const ClipEvent& event) {
        CallEventMethod(event, Object());
        Events.Next(event);
    });
    // Look the track up again each time: listeners may have started another clip on it, or added tracks.
    auto isInLaterRound = [&] {
        return std::floor(_tracks[index].Playback.PositionInRounds()) > roundBefore;
    };
    bool hasCompletedRound = isInLaterRound();
    if (hasCompletedRound) Completed.Next(clip);

    Track& track = _tracks[index];
    // If a listener replaced the clip, the queue waits for the new one to end.
    if (track.Queue.empty() || hasCompletedRound != isInLaterRound()) return;
    QueuedClip& next = track.Queue.front();
    bool isFree = !track.Playback.GetClip() || track.Playback.IsOver();
    // The frame in which a clip ends doesn't count towards the delay. Behind a looping clip the
    // delay runs all the time, but the switch waits for a round to end: with rounds of 1 second
    // and a delay of 1.5, queued at the start, it comes after 2 seconds.
    if ((isFree && !hasCompletedRound) || track.Playback.Loops()) next.DelaySeconds -= seconds;
    if (next.DelaySeconds > 0 || !(isFree || hasCompletedRound)) return;
    // `next` lies inside the queue, so its values must be used before the entry is erased.
    StartClip(track, *next.Binding, next.Loops);
    track.Queue.erase(track.Queue.begin());
}

}  // namespace Engine
