#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "game/ui/shutters/ShutterModel.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Quarro {

class IAudio;

// Creates shutters from templates by name. App-wide, on a template of its own.
class ShutterManager : public ComponentOf<ShutterManager> {
public:
    static void Describe(Description<ShutterManager>& fields);

    void Construct(ShutterModel& model, IAudio& audio);

    // Creates a shutter for the current scene: the default one if there is none of this name.
    IShutter& InstantiateShutter(const std::string& shutterName, ShutterTypeEnum type);

private:
    std::shared_ptr<Template> _defaultShutterTemplate;
    std::vector<std::shared_ptr<Template>> _shutterTemplates;

    std::map<std::string, std::shared_ptr<Template>> _shutters;
    ShutterModel* _model = nullptr;
    IAudio* _audio = nullptr;
};

}  // namespace Quarro
