#pragma once

#include "engine/data/Description.h"
#include "engine/data/FieldKind.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AudioMixer;

// How loud and how clear a group is.
struct AudioLevel {
    float Volume = 1;
    // How much passes of what is above 5000 Hz: 1 is clear, 0 sounds like through a wall.
    float Treble = 1;
};

// Sounds that are made louder, softer or duller together.
class AudioGroup {
public:
    static void Describe(Description<AudioGroup>& fields);

    const std::string& Name() const { return _name; }
    AudioMixer& Mixer() const { return *_mixer; }
    // Together with all groups that it goes through.
    AudioLevel Total() const;
    // What has a place grows softer with its distance from the listener and is silent from here on; 0 is as
    // loud everywhere.
    float Reach() const { return _reach; }

private:
    friend class AudioMixer;

    std::string _name;
    std::string _into;
    AudioLevel _own;
    float _reach = 0;

    AudioMixer* _mixer = nullptr;
    const AudioGroup* _parent = nullptr;
    AudioLevel _now;
    AudioLevel _from;
    AudioLevel _to;
};

// In assets a group is named by its mixer's address and its own name: "sound/Main/Music".
template <>
struct FieldKind<std::shared_ptr<AudioGroup>> {
    static constexpr std::string_view Name = "sound group";
    static void Read(std::shared_ptr<AudioGroup>& value, const Json& json, FieldContext& context);
    static void Write(const std::shared_ptr<AudioGroup>& value, Json& json, FieldContext& context);
};

// A tree of groups, and named states of it that blend into each other. An asset; all mixers that are loaded
// are moved on by the `AudioEngine`.
class AudioMixer : public std::enable_shared_from_this<AudioMixer> {
public:
    // The levels of some groups; the others have their own.
    struct Snapshot {
        struct Entry {
            std::string Group;
            AudioLevel Level;
        };
        std::string Name;
        std::vector<Entry> Levels;
    };

    static void Describe(Description<AudioMixer>& fields);

    AudioMixer();
    ~AudioMixer();
    AudioMixer(const AudioMixer&) = delete;
    AudioMixer& operator=(const AudioMixer&) = delete;

    // Null if there is none. It keeps its mixer loaded.
    std::shared_ptr<AudioGroup> FindGroup(std::string_view name);
    // Blends from what is heard now, in real time. False if there is no such snapshot.
    bool TransitionTo(std::string_view snapshot, float seconds);

    static void UpdateAll(float realSeconds);

private:
    const Snapshot* FindSnapshot(std::string_view name) const;
    void Wire();
    void Update(float realSeconds);

    // Where all of it goes; none is straight to the speakers.
    std::shared_ptr<AudioGroup> _into;
    std::vector<AudioGroup> _groups;
    std::vector<Snapshot> _snapshots;
    bool _isWired = false;
    float _seconds = 0;
    // Below 0 while nothing blends.
    float _length = -1;
};
void Describe(Description<AudioMixer::Snapshot>& fields);
void Describe(Description<AudioMixer::Snapshot::Entry>& fields);

}  // namespace Engine
