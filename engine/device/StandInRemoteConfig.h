#pragma once

#include "engine/data/Json.h"
#include "engine/device/RemoteConfig.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"

namespace Engine {

// Reads the remote configuration from a file that stands in for the server:
//     {"ArrivesAfterSeconds": 0, "Texts": {"EnergyLimit": "1:40:A;1:60:B"}}
// Each fetch reads the file again. An empty file is an answer without texts. A missing file means that there
// is no network, so the server never answers. Each answer is copied into the player's folder, and the
// next run uses the copy until the server answers.
class StandInRemoteConfig : public RemoteConfig {
public:
    StandInRemoteConfig(std::string serverFile, std::string copyFile)
        : _serverFile(std::move(serverFile)), _copyFile(std::move(copyFile)) {}

    void Fetch() override;
    bool HasKey(const std::string& key) const override { return _texts.Find(key); }
    std::string GetText(const std::string& key, const std::string& defaultValue) const override;

private:
    Task<> Deliver();

    std::string _serverFile;
    std::string _copyFile;
    Json _texts;
    Disposables _disposables;
};

}  // namespace Engine
