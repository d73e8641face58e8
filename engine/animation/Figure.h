#pragma once

#include "engine/animation/ClipPlay.h"
#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Another look of a figure.
struct Skin {
    static void Describe(Description<Skin>& fields);

    std::string Name;
    // Pictures that are shown in place of others, wherever a clip or the template has those.
    std::map<std::string, std::shared_ptr<Sprite>> Instead;
    // What parts wear that are empty in other skins: {"Body/Armor": "art/pelko/Armor"}.
    std::map<std::string, std::shared_ptr<Sprite>> Worn;
};

// A figure made of parts, each an object with a picture. Plays clips by name on numbered tracks, later ones
// over earlier ones, and changes its skin. An `Animator` beside it plays below all tracks.
class Figure : public ComponentOf<Figure> {
public:
    static void Describe(Description<Figure>& fields);

    // What it plays by name, which is the last part of their addresses.
    std::vector<std::shared_ptr<const Clip>> Clips;
    std::vector<Engine::Skin> Skins;
    // How many seconds parts such as ears and tails turn behind the others when the pose changes.
    std::map<std::string, float> Late;
    // What it plays by itself from the start, on the first track; that loops if the clip says so.
    std::string Start;
    // How long the parts take to find into another clip.
    float MixSeconds = 0.1f;
    // Goes on while the game is paused.
    bool InRealTime = false;

    // --- Clips. They loop as they are told here. A name that it lacks is told to the log ---
    void Play(int track, std::string_view clip, bool loops = false);
    // Follows what is on the track, after its end or that of its present round, and so many seconds more.
    void Queue(int track, std::string_view clip, bool loops = false, float delaySeconds = 0);
    // Lets the parts go back to what lies below the track.
    void Clear(int track);
    // Null if it has none of that name.
    std::shared_ptr<const Clip> FindClip(std::string_view name) const;
    // Null if nothing plays there.
    const Clip* Playing(int track) const;
    // Plays on for so long, at once. Each frame does that by itself.
    void MoveOn(float seconds);

    // --- Skins ---
    // At the start the first one is on, unless the template has another "Skin".
    void SetSkin(std::string_view name);
    const std::string& CurrentSkin() const { return _skin; }

    // A clip of a track has come to its end, or a looping one to that of a round.
    Subject<const Clip*> Completed;
    Subject<ClipEvent> Events;

    // For those that move it beside its own clips.
    Pose& GetPose();

    void OnCreated() override;
    void OnEnabled() override;
    void OnLateFrame() override;

private:
    struct Waiting {
        const Pose::Binding* Clip = nullptr;
        bool Loops = false;
        float DelaySeconds = 0;
    };
    struct Track {
        ClipPlay Play;
        std::vector<Waiting> Queue;
    };

    const Pose::Binding* Find(std::string_view clip);
    Track& At(int track);
    void MoveOn(std::size_t track, float seconds);
    void StartClip(Track& track, const Pose::Binding& clip, bool loops);

    Pose _pose;
    bool _hasPose = false;
    std::vector<Track> _tracks;
    std::string _skin;
};

}  // namespace Engine
