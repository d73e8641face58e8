#pragma once

#include "engine/device/Attribution.h"
#include "engine/device/ProductAnalytics.h"

#include <fstream>
#include <string>
#include <string_view>

namespace Engine {

// Stands in for `ProductAnalytics` and `Attribution` on a machine without them: everything the game reports
// goes to a text file, as one JSON object per line.
//     {"Time":"2024-03-05T14:07:09Z","To":"Attribution","Event":"gate_opened","Values":{"gate_id":"a"}}
class StandInAnalytics : public ProductAnalytics, public Attribution {
public:
    // Appends to the file at `path`, or starts it over if it has grown beyond 4 MB.
    explicit StandInAnalytics(const std::string& path);

    void Initialize(const std::string&) override {}
    void LogEvent(const std::string& name, const Json& properties) override;
    void LogRevenue(const std::string& productId, int quantity, double price) override;
    void SetUserProperty(const std::string& name, const Json& value) override;
    void SetUserPropertyOnce(const std::string& name, const Json& value) override;

    void Initialize(const std::string&, const std::string&) override {}
    void SendEvent(const std::string& name, const Json& values) override;

private:
    void Write(std::string_view service, Json::Object members);

    std::ofstream _file;
};

}  // namespace Engine
