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

// Makes shutters from templates by their names. App-wide, on a template of its own.
class ShutterManager : public ComponentOf<ShutterManager> {
public:
    static void Describe(Description<ShutterManager>& fields);

    void Construct(ShutterModel& model, IAudio& audio);

    // A new one for the present scene. The default one, if there is none of this name.
    IShutter& InstantiateShutter(const std::string& shutterName, ShutterTypeEnum type);

private:
    std::shared_ptr<Template> _defaultShutterTemplate;
    std::vector<std::shared_ptr<Template>> _shutterTemplates;

    std::map<std::string, std::shared_ptr<Template>> _shutters;
    ShutterModel* _model = nullptr;
    IAudio* _audio = nullptr;
};

}  // namespace Quarro
