#pragma once

#include "engine/device/Attribution.h"
#include "engine/device/ProductAnalytics.h"

#include <fstream>
#include <string>
#include <string_view>

namespace Engine {

// Stands for both services on a machine that has neither: what the game reports goes to a file, a line each,
// for everyone to read.
//     {"Time":"2024-03-05T14:07:09Z","To":"Attribution","Event":"gate_opened","Values":{"gate_id":"a"}}
class LocalAnalytics : public ProductAnalytics, public Attribution {
public:
    // Goes on with what is there, unless that has grown long.
    explicit LocalAnalytics(const std::string& path);

    void Initialize(const std::string&) override {}
    void LogEvent(const std::string& name, const Json& properties) override;
    void LogRevenue(const std::string& productId, int quantity, double price) override;
    void SetUserProperty(const std::string& name, const Json& value) override;
    void SetUserPropertyOnce(const std::string& name, const Json& value) override;

    void Initialize(const std::string&, const std::string&) override {}
    void SendEvent(const std::string& name, const Json& values) override;

private:
    void Write(std::string_view to, Json::Object line);

    std::ofstream _file;
};

}  // namespace Engine
