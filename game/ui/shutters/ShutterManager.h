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

// Creates shutters by the names of their templates. App-wide.
class ShutterManager : public ComponentOf<ShutterManager> {
public:
    static void Describe(Description<ShutterManager>& fields);

    void Construct(ShutterModel& model, IAudio& audio);

    // Creates a shutter for the current scene. If the name is unknown, logs an error and creates the default
    // shutter.
    IShutter& InstantiateShutter(const std::string& shutterName, ShutterTypeEnum type);

private:
    std::shared_ptr<Template> _defaultShutterTemplate;
    std::vector<std::shared_ptr<Template>> _shutterTemplates;

    std::map<std::string, std::shared_ptr<Template>> _shutters;
    ShutterModel* _model = nullptr;
    IAudio* _audio = nullptr;
};

}  // namespace Quarro
