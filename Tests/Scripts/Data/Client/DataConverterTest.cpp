#include "Scripts/Data/Client/DataConverter.h"

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Engine/TestEngine.h"

namespace {

ENUM(Tag, None, Sale = 2, OneTime = 4)

struct Medal {
  std::string name;
  int level = 3;
  RECORD(name, level)
};

struct Baker {
  std::string name = "Diz";
  std::optional<std::string> icon = "cake";
  int rank = -1;
  std::vector<Tag> tags = {Tag::Sale};
  std::map<std::string, int> inventory = {{"ENERGY", 1}};
  std::map<int, std::int64_t> unlocks;
  Medal medal = {"gold", 9};
  Value extra;
  RECORD(name, icon, rank, tags, Named(inventory, "inventory").Old("PlayerInventory"), unlocks,
         medal, extra)
};

TEST(PlayerDataConverterTest, ReplacesWhatTheReplyNames) {
  TestEngine engine;
  struct Case {
    const char *reply, *changed;
    std::size_t logged = 0;
  };
  for (const Case& c : std::initializer_list<Case>{
           {R"(null)", R"({})"},
           {R"("no map")", R"({})"},
           {R"({"name": "Moth", "unknown": 1})", R"({"name":"Moth"})"},
           {R"({"name": "Moth", "NAME": "Fern"})", R"({"name":"Fern"})"},
           {R"({"rank": "12"})", R"({"rank":12})"},
           {R"({"rank": "twelve"})", R"({"rank":0})", 1},
           {R"({"rank": 5000000000})", R"({"rank":0})", 1},
           {R"({"name": null, "icon": null, "rank": null})", R"({"name":"","icon":null,"rank":0})"},
           {R"({"tags": ["onetime", 2, "?"]})", R"({"tags":["OneTime","Sale","None"]})", 1},
           {R"({"tags": "Sale"})", R"({"tags":[]})"},
           {R"({"PlayerInventory": {"HARD_CURRENCY": 250.0}})",
            R"({"inventory":{"HARD_CURRENCY":250}})"},
           {R"({"inventory": {"ENERGY": 4}, "PlayerInventory": null})",
            R"({"inventory":{"ENERGY":4}})"},
           {R"({"unlocks": {"7": 1700000000000}})", R"({"unlocks":{"7":1700000000000}})"},
           {R"({"medal": {"name": "tin"}})", R"({"medal":{"name":"tin"}})"},
           {R"({"extra": {"a": [1, "b"]}})", R"({"extra":{"a":[1,"b"]}})"},
       }) {
    LogLines log;
    auto baker = DataConverter::ToObject<Baker>(ParseJson(c.reply));
    EXPECT_EQ(WriteJson(ToValue(baker, {.onlyChanged = true})), c.changed) << c.reply;
    EXPECT_EQ(log.Take().size(), c.logged) << c.reply;
  }
}

TEST(PlayerDataConverterTest, RefusesMapsThatNameAKeyTwice) {
  TestEngine engine;
  Value reply = ParseJson(R"({"unlocks": {"1": 5, "01": 6}})");
  EXPECT_THROW(DataConverter::ToObject<Baker>(reply), std::exception);
}

}  // namespace
