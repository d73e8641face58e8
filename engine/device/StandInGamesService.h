#pragma once

#include "engine/device/GamesService.h"
#include "engine/flow/Clocks.h"

namespace Engine {

// Stands in for the games service on a machine without one. Signs everybody in, and accepts every achievement
// after that.
class StandInGamesService : public GamesService {
public:
    bool IsAvailable() const override { return true; }
    bool IsSignedIn() const override { return _isSignedIn; }
    Task<bool> SignIn() override {
        co_await Yield();
        _isSignedIn = true;
        co_return true;
    }
    Task<bool> UnlockAchievement(std::string) override {
        co_await Yield();
        co_return _isSignedIn;
    }

private:
    bool _isSignedIn = false;
};

}  // namespace Engine
