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
    // How much of the sound above 5000 Hz passes: 1 is clear, 0 sounds as if through a wall.
    float Treble = 1;
};

// Sounds that are made louder, softer or duller together.
class AudioGroup {
public:
    static void Describe(Description<AudioGroup>& fields);

    const std::string& Name() const { return _name; }
    AudioMixer& Mixer() const { return *_mixer; }
    // The group's current level, multiplied by those of all groups that its sound passes through.
    AudioLevel EffectiveLevel() const;
    // The distance from the listener at which positioned sounds have faded to silence; 0 makes them equally
    // loud everywhere.
    float Reach() const { return _reach; }

private:
    friend class AudioMixer;

    std::string _name;
    std::string _parentName;
    AudioLevel _defaultLevel;
    float _reach = 0;

    AudioMixer* _mixer = nullptr;
    const AudioGroup* _parent = nullptr;
    AudioLevel _currentLevel;
    AudioLevel _startLevel;
    AudioLevel _targetLevel;
};

// In assets, a group is named by its mixer's address and its own name: "sound/mixers/Music/Music". Groups are
// only read: `Write` always writes null.
template <>
struct FieldKind<std::shared_ptr<AudioGroup>> {
    static constexpr std::string_view Name = "sound group";
    static void Read(std::shared_ptr<AudioGroup>& value, const Json& json, FieldContext& context);
    static void Write(const std::shared_ptr<AudioGroup>& value, Json& json, FieldContext& context);
};

// A hierarchy of sound groups, and snapshots of their levels to blend between. Mixers are assets; the
// `AudioEngine` updates all that are loaded.
class AudioMixer : public std::enable_shared_from_this<AudioMixer> {
public:
    // Levels for some groups. All others return to their default levels.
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

    // Returns null if there is none. The group keeps its mixer loaded.
    std::shared_ptr<AudioGroup> FindGroup(std::string_view name);
    // Blends from the current levels into those of a snapshot, in real time. Returns false if there is no
    // such snapshot.
    bool TransitionTo(std::string_view snapshot, float seconds);

    static void UpdateAll(float realSeconds);

private:
    const Snapshot* FindSnapshot(std::string_view name) const;
    void LinkGroups();
    void Update(float realSeconds);

    // The group of another mixer that this mixer feeds into. Null means straight to the speakers.
    std::shared_ptr<AudioGroup> _parent;
    std::vector<AudioGroup> _groups;
    std::vector<Snapshot> _snapshots;
    bool _areGroupsLinked = false;
    float _blendElapsedSeconds = 0;
    // Negative while no blend is running.
    float _blendSeconds = -1;
};
void Describe(Description<AudioMixer::Snapshot>& fields);
void Describe(Description<AudioMixer::Snapshot::Entry>& fields);

}  // namespace Engine
