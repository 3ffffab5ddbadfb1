/*
 * Runs templates through a World: the tests define them as JSON text, ask for them, copy some, and
 * compare the objects and the exact wording of the complaints. The small components here stand for
 * the kinds of fields that content uses. The fixture's listener gathers what is logged, and
 * Complaints() hands it over and empties the list, so each check sees only what came since the one
 * before.
 */
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/template_schema.h"
#include "engine/core/world.h"

namespace engine {
namespace {

struct Wave {
  std::string enemy;
  int count = 1;
  void Fields(FieldList& f) { f("enemy", enemy)("count", count); }
};

// `opened` adds up the arguments, so a test sees both whether a wired call came and what it
// passed.
struct TestDoor : Component {
  int opened = 0;
  void Open(int by) { opened += by; }
  void Fields(FieldList& f) override { f("Open", &TestDoor::Open); }
};

// Has one of each kind of field that merging and copying treat in their own way: a list of
// records, a single record, a number, references to a component and to objects, and events with
// and without an argument.
struct TestSpawner : Component {
  std::vector<Wave> waves;
  Wave last;
  float pause = 2;
  Ref<TestDoor> door;
  std::vector<Ref<Object>> enemies;
  Event<> OnEndWave;
  Event<float> OnHurt;
  void Fields(FieldList& f) override {
    f("waves", waves)("last", last)("pause", pause)("door", door)("enemies", enemies);
    f("OnEndWave", OnEndWave)("OnHurt", OnHurt);
  }
};

struct TestSign : Component {
  std::string text;
  void Fields(FieldList& f) override { f.Required("text", text); }
};

// Descriptions can name these classes only because they are registered.
const Registered<TestSign> sign;
const Registered<TestDoor> door;
const Registered<TestSpawner> spawner;

class TemplateTest : public testing::Test {
 protected:
  // From Spot, "@../Door" goes up to the root and down to Door, and "@" is Spot itself. OnEndWave
  // brings its own argument, 3, while OnHurt has no "with" and passes on the number it is raised
  // with.
  void SetUp() override {
    world.DefineTemplate("Enemies/Big Buggy", "{}");
    world.DefineTemplate("Base", R"({ "position": [1, 2], "tag": "Enemy", "children": {
        "Spot": { "angle": 90, "components": { "TestSpawner": {
            "pause": 3, "last": { "enemy": "x", "count": 4 }, "waves": [ { "enemy": "y" } ],
            "door": "@../Door", "enemies": [ "Enemies/Big Buggy", "@" ],
            "OnEndWave": [ { "call": "@../Door:TestDoor.Open", "with": 3 } ],
            "OnHurt": [ { "call": "@../Door.Open" } ] } } },
        "Door": { "components": { "TestDoor": {} } } } })");
  }
  std::string Complaints() {
    std::string all;
    for (const std::string& complaint : std::exchange(complaints, {})) all += complaint + "\n";
    return all;
  }

  World world;
  std::vector<std::string> complaints;
  // Declared after `complaints`, so it is destroyed first and can't write to a list that is gone.
  LogListener listener{[this](ELog, std::string_view text) { complaints.emplace_back(text); }};
};

// Being abstract is not inherited: "Blank" adds nothing to "Sign" but is no base itself, so the
// missing text is complained about under its name and not under that of "Sign".
TEST_F(TemplateTest, OnlyAnAbstractBaseMayLeaveOutARequiredField) {
  world.DefineTemplate("Sign", R"({ "abstract": true, "components": { "TestSign": {} } })");
  world.DefineTemplate("Stop", R"({ "extends": "Sign", "components": { "TestSign": { "text": "Stop" } } })");
  world.DefineTemplate("Blank", R"({ "extends": "Sign" })");
  world.Template("Sign");
  world.Template("Stop");
  EXPECT_EQ(Complaints(), "");
  world.Template("Blank");
  EXPECT_EQ(Complaints(), "templates/Blank: TestSign.text: this field is required\n");
}

TEST_F(TemplateTest, OnlyWhatIsThereCanBeReplaced) {
  world.DefineTemplate("Odd", R"({ "components": { "TestDoor": { "replaces": "TestSign" } } })");
  world.Template("Odd");
  EXPECT_EQ(Complaints(), "templates/Odd: there is no 'TestSign' for 'TestDoor' to replace\n");
}

TEST_F(TemplateTest, CopiesHaveFieldsReferencesAndWiredEventsOfTheirOwn) {
  Object& original = world.Copy(*world.Template("Base"));
  // Copying the first copy and not the template shows that references and wired events also
  // survive a copy of a copy.
  Object& copy = world.Copy(original, {5, 6});  // of a living one
  EXPECT_EQ(Complaints(), "");
  for (Object* object : {&original, &copy}) {
    TestSpawner& made = *object->GetInChildren<TestSpawner>();
    EXPECT_EQ(made.last.count, 4);
    EXPECT_EQ(made.waves.at(0).enemy, "y");
    // A reference to another template still leads to that template, while "@" leads into the copy
    // that holds it.
    EXPECT_EQ(made.enemies.at(0), world.Template("Enemies/Big Buggy"));
    EXPECT_EQ(made.enemies.at(1), &made.object);
    EXPECT_EQ(made.door, object->GetInChildren<TestDoor>());
    // The call wired in the description stays, so the Raise that follows still opens the door by
    // 3.
    made.OnEndWave.Clear();  // takes away what code added
    made.OnEndWave.Raise();
    made.OnHurt.Raise(4.0f);
    // 3 from OnEndWave and 4 from OnHurt. A door shared by both copies would stand at 14 in the
    // second round.
    EXPECT_EQ(made.door->opened, 7);
    EXPECT_EQ(made.transform.Angle(), 90);
    EXPECT_TRUE(object->HasTag("Enemy"));
  }
  // The first copy was given no place and keeps the template's, while the second has the one
  // passed to Copy.
  EXPECT_EQ(original.transform.Position(), Vec3(1, 2));
  EXPECT_EQ(copy.transform.Position(), Vec3(5, 6));
}

// Tried directly and by way of "use", where the Arm's own (1, 0) moves the Hand to (3, 1) and the
// Glove must follow.
TEST_F(TemplateTest, AChildWithoutAPlaceOfItsOwnLiesWhereItsParentDoes) {
  world.DefineTemplate("Arm", R"({ "children": { "Hand": { "position": [2, 1], "children": { "Glove": {} } } } })");
  world.DefineTemplate("Body", R"({ "children": { "Arm": { "use": "Arm", "position": [1, 0] } } })");
  for (const Object* hand : {world.Template("Arm")->Child("Hand"), world.Template("Body")->Child("Arm")->Child("Hand")})
    EXPECT_EQ(hand->Child("Glove")->transform.Position(), hand->transform.Position());
}

// Null takes away a child or a reference, an empty list replaces the base's list, and a record
// keeps the fields that are not named: `last` has its enemy from "Base" and its count from "Own".
TEST_F(TemplateTest, OneThatExtendsAnotherSaysOnlyHowItDiffers) {
  world.DefineTemplate("Own", R"({ "extends": "Base", "children": {
      "Spot": { "components": { "TestSpawner": { "pause": 5, "last": { "count": 1 }, "door": null, "OnHurt": [] },
                                "TestDoor": {} } },
      "Door": null, "Part": { "use": "Enemies/Big Buggy", "angle": 10 } } })");
  Object& copy = world.Copy(*world.Template("Own"));
  TestSpawner& made = *copy.GetInChildren<TestSpawner>();
  EXPECT_EQ(made.pause, 5);
  EXPECT_EQ(made.last.enemy, "x") << "records merge";
  EXPECT_EQ(made.last.count, 1);
  EXPECT_FALSE(made.door);
  EXPECT_EQ(copy.Child("Door"), nullptr);
  EXPECT_EQ(copy.Child("Part")->transform.Angle(), 10);
  // OnEndWave is inherited, but the Door it calls is gone from "Own". The complaint names "Base",
  // because that is the file which says OnEndWave. The emptied OnHurt and the null `door` lead
  // nowhere and so cause none.
  EXPECT_EQ(Complaints(), "templates/Base: Spot: TestSpawner.OnEndWave[0]: there is no object at '@../Door'\n")
      << "a reference is followed in the whole";
}

TEST_F(TemplateTest, CodeMayWriteToATemplateForTheCopiesToCome) {
  Object* original = world.Template("Base");
  original->GetInChildren<TestSpawner>(true)->pause = 9;
  original->Child("Door")->SetActive(false);
  Object& copy = world.Copy(*original);
  EXPECT_EQ(copy.GetInChildren<TestSpawner>()->pause, 9);
  EXPECT_FALSE(copy.Child("Door")->IsActiveInScene());
  // An unknown path asked for by code gives null in silence, whereas the same in a description is
  // a complaint.
  EXPECT_EQ(world.Template("Nothing"), nullptr);
  EXPECT_EQ(Complaints(), "") << "code may ask for what isn't there";
}

// A and B refer to each other, and B also extends A. This ends only because a template can be
// found before its references are followed.
TEST_F(TemplateTest, TemplatesMayReferToEachOther) {
  world.DefineTemplate("A",
                       R"({ "components": { "TestDoor": {}, "TestSpawner": { "door": "B", "enemies": ["B"] } } })");
  world.DefineTemplate("B", R"({ "extends": "A", "components": { "TestSpawner": { "door": "A:TestDoor" } } })");
  Object &a = *world.Template("A"), &b = *world.Template("B");
  // "B" names no component, so the field takes the TestDoor that it finds on B, which B has from
  // A.
  EXPECT_EQ(a.Get<TestSpawner>()->door, b.Get<TestDoor>());
  EXPECT_EQ(b.Get<TestSpawner>()->door, a.Get<TestDoor>());
  // B inherits the text "B" in `enemies` and so refers to itself.
  EXPECT_EQ(b.Get<TestSpawner>()->enemies.at(0), &b);
  EXPECT_EQ(Complaints(), "");
}

TEST_F(TemplateTest, MistakesNameTheirPlace) {
  // Each pair is the text of "Wrong" and what must follow "templates/Wrong: " in the one
  // complaint. In the last, column 18 is the '}' that stands where the list should have ended.
  const std::pair<const char*, const char*> CASES[] = {
      {R"({ "childs": {} })", "childs: unknown field; did you mean 'children'?"},
      {R"({ "children": { "Gun": { "components": { "TestDor": {} } } } })",
       "Gun: TestDor: unknown component; did you mean 'TestDoor'?"},
      {R"({ "components": { "TestSpawner": { "waves": [ { "cont": 3 } ] } } })",
       "TestSpawner.waves[0].cont: unknown field; did you mean 'count'?"},
      {R"({ "components": { "TestSpawner": { "door": "@Dor" } } })", "TestSpawner.door: there is no object at '@Dor'"},
      {R"({ "components": { "TestSpawner": { "door": "@" } } })", "TestSpawner.door: '@' is no TestDoor"},
      {R"({ "components": { "TestSpawner": { "enemies": ["Enemies/Big Bugy"] } } })",
       "TestSpawner.enemies[0]: there is no template 'Enemies/Big Bugy'; did you mean 'Enemies/Big Buggy'?"},
      {R"({ "components": { "TestDoor": {}, "TestSpawner": { "OnEndWave": [ { "call": "@.Opn" } ] } } })",
       "TestSpawner.OnEndWave[0]: unknown operation 'Opn'; did you mean 'Open'?"},
      {R"({ "components": { "TestDoor": {}, "TestSpawner": { "OnEndWave": [ { "call": "@.Open" } ] } } })",
       "TestSpawner.OnEndWave[0]: the operation 'Open' needs an argument: \"with\""},
      {R"({ "extends": "Bas" })", "there is no template 'Bas'; did you mean 'Base'?"},
      {R"({ "extends": "Wrong" })", "extends itself by way of 'Wrong'"},
      {R"({ "layer": "ENEMYS" })", "layer: there is no \"ENEMYS\"; did you mean 'ENEMY'?"},
      {R"({ "extends": "Base", "children": { "Dor": null } })", "there is no 'Dor' to take away from the children"},
      {R"({ "position": [1 })",
       "parse error at line 1, column 18: syntax error while parsing array - unexpected '}'; "
       "expected ']'"},
  };
  for (auto [text, complaint] : CASES) {
    // A new world for each case, since the names are used again and a world says each complaint
    // only once. The fixture's listener hears these worlds too.
    World fresh;
    fresh.DefineTemplate("Base", R"({ "children": { "Door": {} } })");
    fresh.DefineTemplate("Enemies/Big Buggy", "{}");
    fresh.DefineTemplate("Wrong", text);
    fresh.DefineTemplate("Wrong too", R"({ "extends": "Wrong" })");
    // A mistake costs only the part it is in: the template is still made, even from text that
    // can't be parsed.
    EXPECT_NE(fresh.Template("Wrong"), nullptr) << "the rest is there";
    fresh.Template("Wrong too");  // must not say it again
    EXPECT_EQ(Complaints(), "templates/Wrong: " + std::string(complaint) + "\n");
  }
}

TEST(TemplateSchema, TellsEditorsOfAllComponentsAndTheirFields) {
  const Data schema = TemplateSchema();
  const Data& properties = schema["definitions"]["template"]["properties"];
  // The first of "anyOf" describes the component; the second is the null that takes it away.
  const Data& spawner = properties["components"]["properties"]["TestSpawner"]["anyOf"].AsList().at(0);
  EXPECT_EQ(ToJson(spawner["properties"]["pause"]), R"({"type":"number"})");
  EXPECT_NE(ToJson(properties["layer"]).find("\"ENEMY\""), std::string::npos);
}

}  // namespace
}  // namespace engine
