#include "game/services/localization/LocalizationInstaller.h"

#include "engine/inject/Container.h"
#include "engine/scene/ScriptRequests.h"
#include "game/services/localization/TranslationManager.h"

namespace Installers {

namespace {

// For scripts: "language Japanese".
class LanguageRequest {
public:
    void Construct(World& world) {
        _request = world.System<ScriptRequests>().Add("language", [](std::string_view name) {
            using namespace Corvane::SDK::Localization;
            std::optional<TranslationLanguage> language = ParseEnum<TranslationLanguage>(name);
            if (language) TranslationManager::SetLanguage(*language);
            return language.has_value();
        });
    }

private:
    Subscription _request;
};

}  // namespace

void LocalizationInstaller::InstallBindings(Container& container) {
    container.Bind<Corvane::SDK::Localization::TranslationManager>().AtStart();
    container.Bind<LanguageRequest>().AtStart();
}

}  // namespace Installers
