/*
 * Builds one text from the requests in the order they arrive, so that a test can compare a whole
 * sequence at once. Each entry ends with a comma and a space, the last one too.
 */
#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/base/Format.h"
#include "game/audio/IAudio.h"

// Silent audio that records what it is asked for.
class FakeAudio : public Quarro::IAudio {
public:
    std::string Calls;

    void PlayOneShot(const Clip& clip, Quarro::AudioChannelEnum channel, float, float) override {
        if (clip) Calls += Engine::Format("{0} on {1}, ", clip->Name(), channel);
    }
    // A given clip replaces the event in the record. The cast to `void` gives both branches the
    // same type.
    void PlayUiOneShot(Quarro::AudioUiEventEnum event, const Clip& clip) override {
        clip ? PlayUiOneShot(clip) : void(Calls += Engine::Format("{0}, ", event));
    }
    void PlayUiOneShot(const Clip& clip) override {
        if (clip) Calls += clip->Name() + ", ";
    }
    // Callers get no group here, so they must cope with null.
    std::shared_ptr<Engine::AudioGroup> GetMixerGroup(Quarro::AudioChannelEnum) const override {
        return nullptr;
    }
    void SetState(Quarro::AudioSnapshotEnum snapshot, float seconds) override {
        Calls += Engine::Format("{0} in {1} s, ", snapshot, seconds);
    }
    void SetChannelMask(int channelMask) override { Calls += Engine::Format("mask {0}, ", channelMask); }
};
