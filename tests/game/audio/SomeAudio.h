/*
 * Joins the requests it receives into a single text, in order of arrival, for tests to compare.
 * Each entry is followed by a comma and a space, even at the end.
 */
#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/base/Format.h"
#include "game/audio/IAudio.h"

// Silent audio that records what it is asked for.
class SomeAudio : public Quarro::IAudio {
public:
    std::string Told;

    // The two numbers aren't recorded, and a null clip leaves no entry.
    void PlayOneShot(const Clip& clip, Quarro::AudioChannelEnum channel, float, float) override {
        if (clip) Told += Engine::Format("{0} on {1}, ", clip->Name(), channel);
    }
    // If there is a clip, its name is recorded in place of the event.
    void PlayUiOneShot(Quarro::AudioUiEventEnum e, const Clip& clip) override {
        clip ? PlayUiOneShot(clip) : void(Told += Engine::Format("{0}, ", e));
    }
    void PlayUiOneShot(const Clip& clip) override {
        if (clip) Told += clip->Name() + ", ";
    }
    std::shared_ptr<Engine::AudioGroup> GetMixerGroup(Quarro::AudioChannelEnum) const override {
        return nullptr;
    }
    void SetState(Quarro::AudioSnapshotEnum snapshot, float seconds) override {
        Told += Engine::Format("{0} in {1} s, ", snapshot, seconds);
    }
    void SetChannelMask(int channelMask) override { Told += Engine::Format("mask {0}, ", channelMask); }
};
