#include "game/scripts/DeviceReport.h"

#include "engine/device/StandInNotifications.h"
#include "engine/scene/World.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/debug/DebugConsole.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationLanguage;
using Corvane::SDK::Localization::TranslationManager;

void DeviceReport::Construct(World& world, const StandInNotifications& notifications, DebugConsole& console) {
    world.System<StateReport>()
        .Add([&notifications] {
            std::string text;
            for (const auto& [id, entry] : notifications.Entries())
                text += "notification " + entry.Date.ToText() + " " + entry.Title + "\n";
            return text;
        })
        .AddTo(_disposables);
    auto& requests = world.System<ScriptRequests>();
    requests
        .Add("language",
             [](std::string_view name) {
                 std::optional<TranslationLanguage> language = ParseEnum<TranslationLanguage>(name);
                 if (language) TranslationManager::SetLanguage(*language);
                 return language.has_value();
             })
        .AddTo(_disposables);
    requests.Add("do", [&console](std::string_view name) { return console.Execute(name); })
        .AddTo(_disposables);
}

}  // namespace Quarro
