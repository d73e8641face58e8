#pragma once

#include "game/editors/parameters/BasicParameterEditor.h"
#include "game/editors/parameters/ParameterEditors.h"

#include <memory>

namespace Quarro {

// Lists an object's parameters, except for areas, paths and points: `OverlayEditorsWindow` shows those on the
// level. Changes take effect at once.
class ObjectParametersPanel : public ComponentOf<ObjectParametersPanel, UiElement> {
public:
    using Parameters = std::vector<std::unique_ptr<ObjectParameter>>;
    static void Describe(Description<ObjectParametersPanel>& fields);
    void Construct();

    // The parameters must live until the panel is closed.
    void Open(const Parameters& parameters);
    void Close();
    // Whether the panel has an editor for any of the parameters.
    bool CanVisualize(const Parameters& parameters) const;

private:
    void SpawnEditor(ObjectParameter& parameter);

    std::vector<EditorEntry<BasicParameterEditor>> _editorTemplates;
    std::vector<Ref<SceneObject>> _spawnedEditors;
};

}  // namespace Quarro
