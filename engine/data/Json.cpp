/*
 * Parses, stores and writes JSON. For parsing, the library's SAX reader sends events to `Builder`,
 * which grows a `Json` tree in place; `Writer` goes the other way, visiting the tree and appending
 * to a single string. The `As...` methods check the kind of value and throw a `DataError` on a
 * mismatch. Objects are vectors of members, so they keep their order, and finding a member is a
 * linear search.
 */
#include "engine/data/Json.h"

#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>

#include <nlohmann/json.hpp>

namespace Engine {

namespace {

// Copying, destroying and writing a tree recurse once per level, so this also bounds the stack
// they need for a parsed tree.
constexpr std::size_t MaxDepth = 500;

// Builds the tree while the library reads the text.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Builder(std::string_view text, bool rejectsDuplicates)
        : _text(text), _rejectsDuplicates(rejectsDuplicates) {}

    Json Root;

    bool null() override { return Put({}); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(number_integer_t value) override { return Put(static_cast<long long>(value)); }
    // The library reports integers without a minus sign here, so even 5 arrives unsigned. Storing
    // it as `long long` where it fits gives 5 the same type as -5; only values above
    // 9223372036854775807 stay unsigned.
    bool number_unsigned(number_unsigned_t value) override {
        if (value <= static_cast<number_unsigned_t>(std::numeric_limits<long long>::max()))
            return Put(static_cast<long long>(value));
        return Put(static_cast<unsigned long long>(value));
    }
    bool number_float(number_float_t value, const string_t&) override { return Put(value); }
    bool string(string_t& value) override { return Put(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Json::Object{}); }
    bool end_object() override { return Close(); }
    bool start_array(std::size_t) override { return Open(Json::List{}); }
    bool end_array() override { return Close(); }
    // Keeps the name until its value arrives. One field is enough for nested objects, because
    // `Insert` has used the outer name before an inner object brings its own.
    bool key(string_t& value) override {
        _memberName = std::move(value);
        return true;
    }
    bool parse_error(std::size_t position, const std::string&,
                     const nlohmann::detail::exception& error) override {
        // Messages look like "[json.exception...] parse error at line 1, column 2: what was wrong".
        std::string_view reason = error.what();
        reason.remove_prefix(reason.find("] ") + 2);
        // Drops the library's own location, since the line is counted below. Other errors, such as
        // a number overflow, don't begin with one.
        if (reason.starts_with("parse error")) reason.remove_prefix(reason.find(": ") + 2);
        // An error at the end of the input may be reported beyond the last character. Without the
        // limit, the count would read past the text.
        position = std::min(position, _text.size());
        auto line =
            1 + std::count(_text.begin(), _text.begin() + static_cast<std::ptrdiff_t>(position), '\n');
        throw DataError("line " + std::to_string(line) + ": " + std::string(reason));
    }

private:
    // Puts the value where the parser currently is: at the root, at the end of the innermost open
    // list, or in the innermost open object under `_memberName`. Returns the address of the stored
    // value, so that `Open` can go on filling it.
    Json* Insert(Json value) {
        if (_openParents.empty()) return &(Root = std::move(value));
        Json& parent = *_openParents.back();
        if (parent.IsList()) return &parent.Add(std::move(value));
        if (_rejectsDuplicates && parent.Find(_memberName))
            throw DataError("\"" + _memberName + "\" appears twice");
        return &parent.Add(_memberName, std::move(value));
    }
    bool Put(Json value) {
        Insert(std::move(value));
        return true;
    }
    bool Open(Json value) {
        // The 500th nested container is accepted and the 501st throws. Plain values inside the
        // 500th are still allowed.
        if (_openParents.size() == MaxDepth) throw DataError("nested too deeply");
        _openParents.push_back(Insert(std::move(value)));
        return true;
    }
    bool Close() {
        _openParents.pop_back();
        return true;
    }

    std::string_view _text;
    bool _rejectsDuplicates;
    // The containers not closed yet, outermost first. These point into the parents' vectors. They
    // stay valid because only the innermost container grows, and no pointer into its own vector is
    // left at that time.
    std::vector<Json*> _openParents;
    std::string _memberName;
};

// A visitor with an overload for each type a `Json` can hold. Lists and objects pass the same
// writer on to their items, so `_depth` is right at every level.
class Writer {
public:
    Writer(std::string& text, int indentation) : _text(text), _indentation(indentation) {}

    void operator()(std::monostate) { _text += "null"; }
    void operator()(bool value) { _text += value ? "true" : "false"; }
    void operator()(long long value) { _text += std::to_string(value); }
    void operator()(unsigned long long value) { _text += std::to_string(value); }
    void operator()(float value) { WriteNumber(value); }
    void operator()(double value) { WriteNumber(value); }
    void operator()(const std::string& value) { WriteText(value); }
    void operator()(const Json::List& items) {
        WriteBlock('[', ']', items, [this](const Json& item) { item.Visit(*this); });
    }
    void operator()(const Json::Object& members) {
        WriteBlock('{', '}', members, [this](const Json::Member& member) {
            WriteText(member.Name);
            _text += _indentation ? ": " : ":";
            member.Value.Visit(*this);
        });
    }

private:
    // JSON has no NaN and no infinity; written as text, they can be read back.
    void WriteNumber(auto value) {
        if (std::isnan(value)) return WriteText("NaN");
        if (std::isinf(value)) return WriteText(value > 0 ? "Infinity" : "-Infinity");
        // With 7 digits for a float, or 15 for a double, 0.1 is written as "0.1". Use more only where the
        // number couldn't be read back exactly.
        constexpr bool isFloat = std::is_same_v<decltype(value), float>;
        // The longest result has 24 characters, as in -1.2345678901234567E-308.
        char digits[32];
        auto write = [&](int count) {
            return std::to_chars(digits, std::end(digits), value, std::chars_format::general, count).ptr;
        };
        char* end = write(isFloat ? 7 : 15);
        decltype(value) read{};
        std::from_chars(digits, end, read);
        // The double nearest to 0.1 + 0.2 is first written as "0.3", which reads back as a
        // different number, so it becomes "0.30000000000000004".
        if (read != value) end = write(isFloat ? 9 : 17);
        std::replace(digits, end, 'e', 'E');
        _text.append(digits, end);
        // Marks the number as a floating-point one: 3.0 gives the digits "3" and is written as
        // "3.0". Otherwise `Parse` would read it back as an integer.
        if (std::find_if(digits, end, [](char c) { return c == '.' || c == 'E'; }) == end) _text += ".0";
    }

    // Copies plain text directly and leaves escaping to the library. With `replace`, the library
    // turns invalid UTF-8 into the replacement character instead of throwing.
    void WriteText(const std::string& value) {
        bool needsNoEscapes =
            std::ranges::all_of(value, [](char c) { return c >= ' ' && c != '"' && c != '\\' && c != 127; });
        if (needsNoEscapes)
            _text.append(1, '"').append(value).append(1, '"');
        else
            _text += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }

    // Writes a list or an object, calling `write` for each item. The depth goes back down before
    // the last line break, so that the closing bracket lines up with the line that opened the
    // block. Empty blocks stay "[]" or "{}" even with indentation.
    void WriteBlock(char open, char close, const auto& items, auto write) {
        _text += open;
        _depth++;
        for (const auto& item : items) {
            // Comparing addresses finds the first item even if others have an equal value.
            if (&item != &items.front()) _text += ',';
            WriteLineBreak();
            write(item);
        }
        _depth--;
        if (!items.empty()) WriteLineBreak();
        _text += close;
    }
    void WriteLineBreak() {
        if (_indentation) _text.append(1, '\n').append(static_cast<std::size_t>(_indentation * _depth), ' ');
    }

    std::string& _text;
    int _indentation;
    int _depth = 0;
};

[[noreturn]] void ThrowMismatch(std::string_view expected, const Json& found) {
    throw DataError("expected " + std::string(expected) + ", found " + std::string(found.KindName()));
}

}  // namespace

Json::Json() = default;
Json::Json(const Json& other) = default;
Json::Json(Json&& other) noexcept = default;
Json& Json::operator=(const Json& other) = default;
Json& Json::operator=(Json&& other) noexcept = default;
Json::~Json() = default;

// The constraint keeps pointers from converting to bool without notice. As the body is only here,
// the explicit instantiation below provides the code that other files link to.
Json::Json(std::same_as<bool> auto value) : _value(value) {}
template Json::Json(bool value);
Json::Json(long long value) : _value(value) {}
Json::Json(unsigned long long value) : _value(value) {}
Json::Json(float value) : _value(value) {}
Json::Json(double value) : _value(value) {}
Json::Json(std::string value) : _value(std::move(value)) {}
Json::Json(std::string_view value) : _value(std::string(value)) {}
Json::Json(const char* value) : _value(std::string(value)) {}
Json::Json(List items) : _value(std::move(items)) {}
Json::Json(Object members) : _value(std::move(members)) {}

// The result of `sax_parse` can be ignored, because `Builder` throws on a syntax error instead of
// returning false. As the parser reads to the end, anything after the first value is an error, as
// in "1 2".
static Json ParseText(std::string_view text, bool rejectsDuplicates) {
    Builder builder(text, rejectsDuplicates);
    constexpr bool ReadsToEnd = true, SkipsComments = true;
    nlohmann::json::sax_parse(text, &builder, nlohmann::json::input_format_t::json, ReadsToEnd,
                              SkipsComments);
    return std::move(builder.Root);
}

Json Json::Parse(std::string_view text) { return ParseText(text, false); }

Json Json::Load(const std::string& path) {
    std::optional<std::string> text = SafeFile::Read(path);
    try {
        // Thrown inside the `try`, so that this message gets the path as well.
        if (!text) throw DataError("there is no such file");
        return ParseText(*text, true);
    } catch (DataError& error) {
        error.PrependFile(path);
        throw;
    }
}

std::string Json::ToText(int indentation) const {
    std::string text;
    Writer writer(text, indentation);
    Visit(writer);
    return text;
}

bool Json::IsNumber() const { return IsInteger() || Holds<float>() || Holds<double>(); }

std::string_view Json::KindName() const {
    if (IsNumber()) return "a number";
    if (IsText()) return "text";
    if (IsList()) return "a list";
    if (IsObject()) return "an object";
    return IsNull() ? "null" : "true or false";
}

bool Json::AsBool() const {
    if (const bool* value = std::get_if<bool>(&_value)) return *value;
    ThrowMismatch("true or false", *this);
}

// Integers beyond 2^53 may be rounded to the nearest double.
double Json::AsNumber() const {
    if (auto* value = std::get_if<double>(&_value)) return *value;
    if (auto* value = std::get_if<long long>(&_value)) return static_cast<double>(*value);
    if (auto* value = std::get_if<float>(&_value)) return *value;
    if (auto* value = std::get_if<unsigned long long>(&_value)) return static_cast<double>(*value);
    if (auto* value = std::get_if<std::string>(&_value)) {
        if (*value == "NaN") return std::numeric_limits<double>::quiet_NaN();
        if (*value == "Infinity") return std::numeric_limits<double>::infinity();
        if (*value == "-Infinity") return -std::numeric_limits<double>::infinity();
    }
    ThrowMismatch("a number", *this);
}

long long Json::AsInt(long long min, long long max) const {
    // Keeps out the texts that `AsNumber` would accept, such as "NaN".
    if (!IsNumber()) ThrowMismatch("a number", *this);
    auto* integer = std::get_if<long long>(&_value);
    long long value = 0;
    if (integer) {
        value = *integer;
    } else {
        double number = AsNumber();
        // 3.0 equals its floor and passes, while 3.5 doesn't. NaN fails here too, since it is
        // unequal to everything.
        if (number != std::floor(number)) throw DataError("expected a whole number, found " + ToText());
        // Has to come before the cast, which is undefined for a double that doesn't fit into `long
        // long`. Infinity ends here, and so do unsigned values from 2^63 up.
        if (std::abs(number) >= 0x1p63) throw DataError(ToText() + " is out of range");
        value = static_cast<long long>(number);
    }
    if (value < min || value > max) throw DataError(ToText() + " is out of range");
    return value;
}

// Values above the maximum of `long long` are returned directly, as `AsInt` can't represent them.
// Everything else goes through `AsInt`, so -1 is out of range and 3.0 is accepted.
unsigned long long Json::AsUnsigned() const {
    if (auto* value = std::get_if<unsigned long long>(&_value)) return *value;
    return static_cast<unsigned long long>(AsInt(0, std::numeric_limits<long long>::max()));
}

const std::string& Json::AsText() const& {
    if (!IsText()) ThrowMismatch("text", *this);
    return std::get<std::string>(_value);
}

const Json::List& Json::AsList() const& {
    if (!IsList()) ThrowMismatch("a list", *this);
    return std::get<List>(_value);
}

const Json::Object& Json::AsObject() const& {
    if (!IsObject()) ThrowMismatch("an object", *this);
    return std::get<Object>(_value);
}

const Json* Json::Find(std::string_view name) const {
    if (!IsObject()) return nullptr;
    // `Parse` allows duplicate names. The last one is used.
    const Object& members = std::get<Object>(_value);
    auto found =
        std::find_if(members.rbegin(), members.rend(), [&](const Member& m) { return m.Name == name; });
    return found == members.rend() ? nullptr : &found->Value;
}

const Json& Json::At(std::string_view name) const {
    // Called only for its check: a list gives "expected an object" rather than a message about a
    // missing member.
    AsObject();
    const Json* member = Find(name);
    if (!member) throw DataError("\"" + std::string(name) + "\" is missing");
    return *member;
}

Json& Json::operator[](std::string_view name) {
    // The cast is allowed because this method isn't const, so neither is the member.
    if (const Json* member = Find(name)) return const_cast<Json&>(*member);
    // `Find` also returns null if this isn't an object. `Add` then turns null into an object and
    // throws for other kinds.
    return Add(name, {});
}

Json& Json::Add(std::string_view name, Json value) {
    if (IsNull()) _value = Object{};
    AsObject();
    return std::get<Object>(_value).emplace_back(Member{std::string(name), std::move(value)}).Value;
}

Json& Json::Add(Json item) {
    if (IsNull()) _value = List{};
    AsList();
    return std::get<List>(_value).emplace_back(std::move(item));
}

// Compares the stored types as well as the values, so 1 and 1.0 are different. Objects are equal
// only if their members have the same order.
bool Json::operator==(const Json& other) const { return _value == other._value; }

}  // namespace Engine
