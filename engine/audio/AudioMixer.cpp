/*
 * Blends the levels of sound groups between snapshots that are read from assets. The first
 * `FindGroup` or `TransitionTo` links the groups and gives them their default levels.
 * `TransitionTo` then records a start and a target for each group, and `Update` moves the current
 * level from one to the other. `EffectiveLevel` combines the current levels along the chain of
 * parents, which can lead into another mixer.
 */
#include "engine/audio/AudioMixer.h"

#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"

#include <algorithm>

namespace Engine {

REGISTER_ASSET(AudioMixer, "sound/mixers");

// A static inside a function is created before the first mixer registers itself, even if that
// mixer is a global.
static std::vector<AudioMixer*>& Mixers() {
    static std::vector<AudioMixer*> mixers;
    return mixers;
}

void AudioGroup::Describe(Description<AudioGroup>& fields) {
    fields.Add("Name", &AudioGroup::_name)
        .Add("Parent", &AudioGroup::_parentName)
        .Add("Level", &AudioGroup::_defaultLevel)
        .Add("Reach", &AudioGroup::_reach);
}

void Describe(Description<AudioLevel>& fields) {
    fields.Add("Volume", &AudioLevel::Volume).Add("Treble", &AudioLevel::Treble);
}

void Describe(Description<AudioMixer::Snapshot>& fields) {
    fields.Add("Name", &AudioMixer::Snapshot::Name).Add("Levels", &AudioMixer::Snapshot::Levels);
}

void Describe(Description<AudioMixer::Snapshot::Entry>& fields) {
    fields.Add("Group", &AudioMixer::Snapshot::Entry::Group)
        .Add("Level", &AudioMixer::Snapshot::Entry::Level);
}

void AudioMixer::Describe(Description<AudioMixer>& fields) {
    fields.Add("Parent", &AudioMixer::_parent)
        .Add("Groups", &AudioMixer::_groups)
        .Add("Snapshots", &AudioMixer::_snapshots);
}

// Follows the parents up to the speakers: a group at volume 0.5 inside one at 0.8 is heard at 0.4.
AudioLevel AudioGroup::EffectiveLevel() const {
    AudioLevel total;
    for (const AudioGroup* group = this; group; group = group->_parent) {
        total.Volume *= group->_currentLevel.Volume;
        total.Treble *= group->_currentLevel.Treble;
    }
    return total;
}

void FieldKind<std::shared_ptr<AudioGroup>>::Read(std::shared_ptr<AudioGroup>& value, const Json& json,
                                                  FieldContext&) {
    value = nullptr;
    if (json.IsNull() || json.AsText().empty()) return;
    std::string_view name = json.AsText();
    // The last slash ends the mixer's address, so a group's own name can't contain one. Without a
    // slash, the value stays null and the error below is thrown.
    std::size_t slash = name.rfind('/');
    if (slash != name.npos)
        value = Assets::Current().Load<AudioMixer>(name.substr(0, slash))->FindGroup(name.substr(slash + 1));
    if (!value) throw DataError("there is no sound group " + std::string(name));
}

void FieldKind<std::shared_ptr<AudioGroup>>::Write(const std::shared_ptr<AudioGroup>&, Json& json,
                                                   FieldContext&) {
    json = Json();
}

AudioMixer::AudioMixer() { Mixers().push_back(this); }

AudioMixer::~AudioMixer() { std::erase(Mixers(), this); }

// Parents are pointers into `_groups`, so that vector must not be resized afterwards. Linking
// happens only once, as doing it again would undo the levels set by blends.
void AudioMixer::LinkGroups() {
    if (_areGroupsLinked) return;
    _areGroupsLinked = true;
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        AudioGroup& group = _groups[i];
        group._mixer = this;
        group._currentLevel = group._targetLevel = group._defaultLevel;
        // Stays in place for a group that names no parent, or whose parent isn't found.
        group._parent = _parent.get();
        if (group._parentName.empty()) continue;
        // Only look at groups listed before this one, so that there can't be a cycle.
        auto end = _groups.begin() + static_cast<std::ptrdiff_t>(i);
        auto parent = std::find_if(_groups.begin(), end,
                                   [&](const AudioGroup& g) { return g._name == group._parentName; });
        if (parent != end)
            group._parent = &*parent;
        else
            Log::Error("The sound group " + group._name + " goes into " + group._parentName +
                       ", which isn't listed before it");
    }
}

std::shared_ptr<AudioGroup> AudioMixer::FindGroup(std::string_view name) {
    LinkGroups();
    for (AudioGroup& group : _groups) {
        // Shares ownership of the mixer but points to the group. The mixer must therefore be held
        // by a `shared_ptr` itself.
        if (group._name == name) return {shared_from_this(), &group};
    }
    return nullptr;
}

const AudioMixer::Snapshot* AudioMixer::FindSnapshot(std::string_view name) const {
    for (const Snapshot& snapshot : _snapshots) {
        if (snapshot.Name == name) return &snapshot;
    }
    return nullptr;
}

bool AudioMixer::TransitionTo(std::string_view name, float seconds) {
    const Snapshot* snapshot = FindSnapshot(name);
    if (!snapshot) return false;
    // Must come before the levels are set, or a later `FindGroup` would link the groups and reset
    // them to their defaults.
    LinkGroups();
    for (AudioGroup& group : _groups) {
        // A blend that interrupts another goes on from the levels reached so far.
        group._startLevel = group._currentLevel;
        group._targetLevel = group._defaultLevel;
        for (const Snapshot::Entry& entry : snapshot->Levels) {
            if (entry.Group == group._name) group._targetLevel = entry.Level;
        }
    }
    _blendElapsedSeconds = 0;
    _blendSeconds = seconds;
    // With 0 seconds, the new levels apply now and not at the next `UpdateAll`.
    if (seconds <= 0) Update(0);
    return true;
}

// A volume that goes from 1 to 0.2 in 2 seconds has a progress of 0.25 after 0.5 seconds, so it is
// 1 - 0.8 * 0.25 = 0.8.
void AudioMixer::Update(float realSeconds) {
    if (_blendSeconds < 0) return;
    _blendElapsedSeconds += realSeconds;
    float progress = _blendElapsedSeconds < _blendSeconds ? _blendElapsedSeconds / _blendSeconds : 1;
    for (AudioGroup& group : _groups) {
        group._currentLevel.Volume =
            group._startLevel.Volume + (group._targetLevel.Volume - group._startLevel.Volume) * progress;
        group._currentLevel.Treble =
            group._startLevel.Treble + (group._targetLevel.Treble - group._startLevel.Treble) * progress;
    }
    if (progress == 1) _blendSeconds = -1;
}

void AudioMixer::UpdateAll(float realSeconds) {
    for (AudioMixer* mixer : Mixers()) mixer->Update(realSeconds);
}

}  // namespace Engine
