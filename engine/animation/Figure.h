#pragma once

#include "engine/animation/ClipPlayback.h"
#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One of the looks that a figure can have.
struct Skin {
    static void Describe(Description<Skin>& fields);

    std::string Name;
    // Maps the address of a sprite in the template or in clips to the sprite shown instead.
    std::map<std::string, std::shared_ptr<Sprite>> Replacements;
    // Sprites for parts that only some skins use: {"Body/Armor": "art/pelko/Armor"}. Under all other skins,
    // these parts are empty.
    std::map<std::string, std::shared_ptr<Sprite>> Outfit;
};

// A figure made of parts, each an object with a sprite. Plays clips by name on numbered tracks, and changes
// its skin. Clips on higher tracks override those on lower ones, and all of them override an `Animator` on
// the same object.
class Figure : public ComponentOf<Figure> {
public:
    static void Describe(Description<Figure>& fields);

    // Clips that can be played by name, which is the last part of their address.
    std::vector<std::shared_ptr<const Clip>> Clips;
    std::vector<Engine::Skin> Skins;
    // Parts whose rotation lags behind when a new clip starts, such as ears and tails. Maps the path of each
    // part to its lag.
    std::map<std::string, float> LagSeconds;
    // The clip that the figure starts with, on the first track. It loops if its own setting says so.
    std::string Start;
    // Duration of the blend from one clip into the next.
    float BlendSeconds = 0.1f;
    // Keeps playing while the game is paused.
    bool InRealTime = false;

    // --- Clips. `loops` overrides the clip's own setting. Unknown names are logged ---
    void Play(int track, std::string_view clip, bool loops = false);
    // Adds a clip to the track's queue. It starts `delaySeconds` after the clip before it has ended. A
    // looping clip never ends: the next one replaces it at the end of a round, once the delay has passed.
    void Queue(int track, std::string_view clip, bool loops = false, float delaySeconds = 0);
    // Stops the track and empties its queue. The parts blend back to their pose without this track.
    void Clear(int track);
    // Returns null if there is no clip of that name, and logs nothing.
    std::shared_ptr<const Clip> FindClip(std::string_view name) const;
    // The clip on this track, even if it has ended and only holds its last pose. Null if there is none.
    const Clip* CurrentClip(int track) const;
    // Advances the tracks by `seconds` and shows the new pose now, without waiting for the frame's own
    // update. An `Animator` on the same object always advances by the frame's time.
    void Advance(float seconds);

    // --- Skins ---
    // An unknown name is logged. Until this is called, a figure wears the "Skin" that its template names, or
    // else its first.
    void SetSkin(std::string_view name);
    const std::string& CurrentSkin() const { return _skin; }

    // Sent when a clip ends, and at the end of each round of a looping one.
    Subject<const Clip*> Completed;
    // Sent when a clip on one of the tracks passes an event. An `Animator` sends the events of its own clips.
    Subject<ClipEvent> Events;

    // For code that animates the figure in addition to its own clips, such as an `Animator`.
    Pose& GetPose();

    void OnCreated() override;
    void OnEnabled() override;
    void OnLateFrame() override;

private:
    struct QueuedClip {
        const Pose::Binding* Binding = nullptr;
        bool Loops = false;
        float DelaySeconds = 0;
    };
    struct Track {
        ClipPlayback Playback;
        std::vector<QueuedClip> Queue;
    };

    const Pose::Binding* BindClip(std::string_view clip);
    Track& FindOrAddTrack(int track);
    void AdvanceTrack(std::size_t track, float seconds);
    void StartClip(Track& track, const Pose::Binding& binding, bool loops);

    Pose _pose;
    bool _isPoseSetUp = false;
    std::vector<Track> _tracks;
    std::string _skin;
};

}  // namespace Engine
