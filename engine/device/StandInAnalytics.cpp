/*
 * Turns each report into one JSON object on its own line of a text file. The reporting methods
 * only choose the service's name and the members; `Write` puts the time and that name in front and
 * sends the line to the file. The constructor opens the file once, and if that fails, the stream
 * ignores later writes and the game goes on.
 */
#include "engine/device/StandInAnalytics.h"

#include "engine/base/DateTime.h"
#include "engine/base/Log.h"

#include <filesystem>

namespace Engine {

static constexpr std::uintmax_t MaxFileBytes = 4 << 20;

StandInAnalytics::StandInAnalytics(const std::string& path) {
    std::error_code missing;
    std::uintmax_t size = std::filesystem::file_size(path, missing);
    // For a missing file, `file_size` sets the error code instead of throwing, and appending
    // creates the file. The size is checked only here, so a file may outgrow the limit during a
    // run.
    _file.open(path, !missing && size > MaxFileBytes ? std::ios::trunc : std::ios::app);
    if (!_file) Log::Warning("The game's analytics are lost: " + path + " cannot be written");
}

void StandInAnalytics::Write(std::string_view service, Json::Object members) {
    Json json;
    json.Add("Time", DateTime::UtcNow().Format("yyyy-MM-ddTHH:mm:ssK"));
    json.Add("To", service);
    for (Json::Member& member : members) json.Add(member.Name, std::move(member.Value));
    // `std::endl` flushes every line, so a crash of the game doesn't take earlier reports with it.
    _file << json.ToText() << std::endl;
}

void StandInAnalytics::LogEvent(const std::string& name, const Json& properties) {
    Write("ProductAnalytics", {{"Event", name}, {"Values", properties}});
}

void StandInAnalytics::LogRevenue(const std::string& productId, int quantity, double price) {
    Write("ProductAnalytics", {{"Revenue", price}, {"Product", productId}, {"Quantity", quantity}});
}

void StandInAnalytics::SetUserProperty(const std::string& name, const Json& value) {
    Write("ProductAnalytics", {{"Player", name}, {"Is", value}});
}

void StandInAnalytics::SetUserPropertyOnce(const std::string& name, const Json& value) {
    Write("ProductAnalytics", {{"Player", name}, {"IsFirst", value}});
}

void StandInAnalytics::SendEvent(const std::string& name, const Json& values) {
    Write("Attribution", {{"Event", name}, {"Values", values}});
}

}  // namespace Engine
