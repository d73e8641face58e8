/*
 * Checks how C++ objects are read from JSON, written and copied by means of their field
 * descriptions. Each described type lists its fields by name, and the same list serves all three
 * operations. `Level` brings together base classes, containers, enums and optional values, and
 * most tests compare its text with `LevelJson`. Other tests cover defaults, error messages and
 * single value types.
 */
#include "engine/base/Color.h"
#include "engine/base/DateTime.h"
#include "engine/base/Vector2.h"
#include "engine/base/Vector2Int.h"
#include "engine/base/Version.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"

#include <gtest/gtest.h>

namespace Elsewhere {

using Engine::Json;

// The values have gaps, so a value can't be mistaken for a position. As a field, the enum is
// written as a number, but as a key of a map, by name.
NAMED_ENUM(Material, Sand = 1, Stone = 4)

struct Tile {
    float Speed = 2.5f;
    Material Kind = Material::Sand;
    static void Describe(Engine::Description<Tile>& fields) {
        fields.Add("Speed", &Tile::Speed).Add("Kind", &Tile::Kind);
    }
};

struct NumberedBase {
    int Number = 3;
};
// A free function describes this type, whereas the others use a static member. Both ways must
// work.
void Describe(Engine::Description<NumberedBase>& fields) { fields.Add("Number", &NumberedBase::Number); }

class NamedBase {
public:
    virtual ~NamedBase() = default;
    const std::string& Name() const { return _name; }
    // As a member, this function can name the private field, which needs no setter to be read from
    // JSON.
    static void Describe(Engine::Description<NamedBase>& fields) { fields.Add("Name", &NamedBase::_name); }

private:
    std::string _name = "none";
};

struct Level : NumberedBase, NamedBase {
    std::vector<Tile> Tiles;
    std::map<Material, int> Counts;
    std::optional<Engine::Vector2Int> Door;
    Engine::Vector2 Size{4, 0.1f};
    Engine::Color Sky;
    std::vector<bool> Flags;
    static void Describe(Engine::Description<Level>& fields) {
        // The order of these calls sets the order in the text: `Name` comes before `Number`,
        // although the bases are declared the other way round.
        fields.Include<NamedBase>().Include<NumberedBase>();
        fields.Add("Tiles", &Level::Tiles).Add("Counts", &Level::Counts).Add("Door", &Level::Door);
        fields.Add("Size", &Level::Size).Add("Sky", &Level::Sky).Add("Flags", &Level::Flags);
    }
};

struct Cave : Level {};

// Written exactly as the writer puts it, with its order of fields, no spaces and "4.0" for a whole
// float, since the tests compare the text as a whole.
constexpr const char* LevelJson =
    R"({"Name":"Deep","Number":7,"Tiles":[{"Speed":0.1,"Kind":4}],"Counts":{"Sand":2},"Door":{"x":3,"y":-1},)"
    R"("Size":{"x":4.0,"y":0.1},"Sky":{"a":1.0,"r":0.5,"g":1.0,"b":1.0},"Flags":[true,false]})";

TEST(Describe, ReadsAndWritesTheSame) {
    Level level = Engine::FromJson<Level>(Json::Parse(LevelJson));
    EXPECT_EQ(level.Name(), "Deep");
    EXPECT_EQ(level.Tiles.at(0).Kind, Material::Stone);
    EXPECT_EQ(level.Counts.at(Material::Sand), 2);
    EXPECT_EQ(level.Door, (Engine::Vector2Int{3, -1}));
    EXPECT_EQ(Engine::ToJson(level).ToText(), LevelJson);
    // A class without fields of its own has those of its base.
    EXPECT_EQ(Engine::ToJson(Engine::FromJson<Cave>(Json::Parse(LevelJson))).ToText(), LevelJson);
}

TEST(Describe, MissingFieldsKeepDefaultsAndUnknownOnesAreIgnored) {
    // Here, null for `Counts` and `Door` is accepted, and the empty tile still gets a speed of
    // 2.5.
    Level level =
        Engine::FromJson<Level>(Json::Parse(R"({"Later":[1],"Tiles":[{}],"Door":null,"Counts":null})"));
    EXPECT_EQ(level.Name(), "none");
    EXPECT_EQ(level.Tiles.at(0).Speed, 2.5f);
    EXPECT_EQ(level.Size, (Engine::Vector2{4, 0.1f}));
}

TEST(Describe, CopiesFields) {
    Level from = Engine::FromJson<Level>(Json::Parse(LevelJson)), to;
    // Copying goes through the descriptions as well, so a field missing from them would keep its
    // default in `to`.
    Engine::FieldContext context;
    Engine::CopyValue(to, from, context);
    EXPECT_EQ(Engine::ToJson(to).ToText(), LevelJson);
}

TEST(Describe, ErrorsSayWhereAndWhy) {
    struct Case {
        const char* Text;
        const char* Error;
    };
    for (const Case& c : std::initializer_list<Case>{
             {R"({"Tiles":[{},{"Speed":"fast"}]})", "Tiles[1].Speed: expected a number, found text"},
             {R"({"Tiles":{}})", "Tiles: expected a list, found an object"},
             {R"({"Tiles":[{"Kind":"Mud"}]})", "Tiles[0].Kind: \"Mud\" isn't one of its values"},
             {R"({"Number":1.5})", "Number: expected a whole number, found 1.5"},
             {R"({"Number":3000000000})", "Number: 3000000000 is out of range"},
             {R"({"Size":{"x":1}})", "Size: \"y\" is missing"},
             {R"({"Size":{"x":1,"y":true}})", "Size.y: expected a number, found true or false"},
             {R"({"Counts":{"Mud":1}})", "Counts.Mud: \"Mud\" isn't one of its values"},
             {R"({"Flags":[0]})", "Flags[0]: expected true or false, found a number"},
             {R"({"Sizes":{}})", "Sizes: there is no such field"},
             {R"([])", "expected an object, found a list"}}) {
        // Passing true makes unknown fields an error, as "Sizes" shows. The message starts with
        // the path to the fault: in the first case, the second tile's speed is `Tiles[1].Speed`. A
        // fault in the outermost value has no path.
        try {
            Engine::FromJson<Level>(Json::Parse(c.Text), Engine::FieldContext(true));
            ADD_FAILURE() << c.Text << " was read";
        } catch (const Engine::DataError& error) {
            EXPECT_STREQ(error.what(), c.Error);
        }
    }
}

// Reads the text as a `T` and writes it again, so differences between the two texts show what
// reading drops, fills in or reorders.
template <class T>
std::string ReadAndWrite(const char* text) {
    return Engine::ToJson(Engine::FromJson<T>(Json::Parse(text))).ToText();
}

TEST(Describe, ReadsAndWritesValuesAndContainers) {
    for (const char* text : {R"({"Item1":{"Major":1,"Minor":4,"Build":1,"Revision":0},"Item2":null})",
                             R"({"Item1":null,"Item2":null})"}) {
        EXPECT_EQ(
            (ReadAndWrite<std::pair<std::optional<Engine::Version>, std::optional<Engine::Version>>>(text)),
            text);
    }
    EXPECT_EQ(ReadAndWrite<Engine::DateTime>(R"("2024-03-05T14:07:09.12Z")"), R"("2024-03-05T14:07:09.12Z")");
    // Members may come in any order and unknown ones are dropped, but the output has the described
    // order.
    EXPECT_EQ(ReadAndWrite<Engine::Vector2Int>(R"({"y":2,"other":0,"x":1})"), R"({"x":1,"y":2})");
    EXPECT_EQ(ReadAndWrite<Engine::Vector2Int>("null"), R"({"x":0,"y":0})");
    // Keys are written as text but sorted as numbers, so 9 comes before 10 although the map itself
    // has no order. The null becomes an empty string.
    EXPECT_EQ((ReadAndWrite<std::unordered_map<int, std::string>>(R"({"10":"b","9":null})")),
              R"({"9":"","10":"b"})");
    EXPECT_EQ((ReadAndWrite<std::array<bool, 2>>("[true,false]")), "[true,false]");
    // A list for an array of fixed size must have exactly as many items.
    EXPECT_THROW((ReadAndWrite<std::array<bool, 2>>("[true]")), Engine::DataError);
    // Both texts are read into the same set. The null that comes second must leave the 1 and 2
    // from the first in place.
    std::set<int> set{1};
    Engine::FieldContext context;
    for (const char* text : {"[2,1]", "null"})
        Engine::FieldKind<std::set<int>>::Read(set, Json::Parse(text), context);
    EXPECT_EQ(Engine::ToJson(set).ToText(), "[1,2]");
    // Unlike a vector, a date has no default to fall back on when it is null.
    for (const char* text : {"null", "\"\"", "\"yesterday\"", "5"})
        EXPECT_THROW(ReadAndWrite<Engine::DateTime>(text), Engine::DataError) << text;
}

}  // namespace Elsewhere
