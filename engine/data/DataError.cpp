#include "engine/data/DataError.h"

namespace Engine {

DataError::DataError(std::string reason) : _reason(std::move(reason)) { UpdateText(); }

void DataError::InField(std::string_view name) {
    LeaveFile();
    bool joined = !_field.empty() && _field[0] != '[';
    _field = std::string(name) + (joined ? "." : "") + _field;
    UpdateText();
}

void DataError::InItem(std::size_t index) {
    LeaveFile();
    bool joined = !_field.empty() && _field[0] != '[';
    _field = "[" + std::to_string(index) + "]" + (joined ? "." : "") + _field;
    UpdateText();
}

void DataError::InFile(std::string_view file) {
    if (_file == file) return;
    LeaveFile();
    _file = file;
    UpdateText();
}

void DataError::LeaveFile() {
    if (_file.empty()) return;
    _reason = _text;
    _file.clear();
    _field.clear();
}

void DataError::UpdateText() {
    _text.clear();
    if (!_file.empty()) _text += _file + ": ";
    if (!_field.empty()) _text += _field + ": ";
    _text += _reason;
}

}  // namespace Engine
