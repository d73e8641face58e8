/*
 * Builds an error's location from the inside out while the error passes up through the readers.
 * Each added part first lets `MoveFileIntoReason` close off a finished file, then renews the text.
 */
#include "engine/data/DataError.h"

namespace Engine {

DataError::DataError(std::string reason) : _reason(std::move(reason)) { UpdateText(); }

void DataError::PrependField(std::string_view name) {
    MoveFileIntoReason();
    // An index follows a name directly: "Speed" becomes "[3].Speed", then "Tiles[3].Speed".
    bool needsDot = !_fieldPath.empty() && _fieldPath[0] != '[';
    _fieldPath = std::string(name) + (needsDot ? "." : "") + _fieldPath;
    UpdateText();
}

void DataError::PrependItem(std::size_t index) {
    MoveFileIntoReason();
    bool needsDot = !_fieldPath.empty() && _fieldPath[0] != '[';
    _fieldPath = "[" + std::to_string(index) + "]" + (needsDot ? "." : "") + _fieldPath;
    UpdateText();
}

void DataError::PrependFile(std::string_view file) {
    if (_file == file) return;
    MoveFileIntoReason();
    _file = file;
    UpdateText();
}

void DataError::MoveFileIntoReason() {
    if (_file.empty()) return;
    // The text must be current here, as it carries the old file and field path along: "b.json:
    // Door: a.json: Speed: ...".
    _reason = _text;
    _file.clear();
    _fieldPath.clear();
}

void DataError::UpdateText() {
    _text.clear();
    if (!_file.empty()) _text += _file + ": ";
    if (!_fieldPath.empty()) _text += _fieldPath + ": ";
    _text += _reason;
}

}  // namespace Engine
