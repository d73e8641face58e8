#pragma once

#include "engine/data/Description.h"
#include "engine/device/Notifications.h"

#include <map>

namespace Engine {

// Stands in for the system's notifications on a machine without them. Messages are listed, but never shown.
class StandInNotifications : public Notifications {
public:
    struct Options {
        static void Describe(Description<Options>& fields);
        // Whether to pretend that the device can show messages.
        bool AreSupported = false;
    };
    explicit StandInNotifications(Options options) : _options(options) {}

    bool AreSupported() const override { return _options.AreSupported; }
    struct Entry {
        std::string Title;
        std::string Text;
        DateTime Date;
    };

    Task<bool> Init() override { co_return true; }
    std::string Schedule(const std::string& title, const std::string& text, DateTime date) override {
        std::string id = std::to_string(++_lastId);
        _entries[id] = {title, text, date};
        return id;
    }
    void Cancel(const std::string& id) override { _entries.erase(id); }
    void CancelAll() override { _entries.clear(); }
    void CancelOutdated() override {
        std::erase_if(_entries,
                      [now = DateTime::Now()](const auto& entry) { return entry.second.Date < now; });
    }

    const std::map<std::string, Entry>& Entries() const { return _entries; }

private:
    Options _options;
    int _lastId = 0;
    std::map<std::string, Entry> _entries;
};

}  // namespace Engine
