/*
 * Exercises the asset cache and the content sources beneath it. An asset is asked for by type and
 * key, made by the loader of its type, and shared while somebody holds it. Files come from sets a
 * test adds or from opened bundles, which take part only while they are open. Each test builds its
 * own TestEngine before it touches any content.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Log.h"
#include "Tests/Engine/TestEngine.h"

namespace {

// Counts the runs of the song loader. The loader is registered for the whole program, so a test
// that counts must set this back to zero first.
int reads = 0;

struct Song {
  std::string key;
};
// The key "gone" stands for an asset that cannot be made; the loader answers it with null.
const AssetKind<Song> songs("song", [](const std::string& key) {
  ++reads;
  return key == "gone" ? nullptr : std::make_shared<Song>(Song{key});
});

TEST(AssetTest, LivesAsLongAsSomebodyHoldsIt) {
  TestEngine engine;
  reads = 0;
  Asset<Song> first("hymn"), second("hymn");
  EXPECT_EQ(first.Get(), second.Get());
  EXPECT_EQ(reads, 1);
  first.Release();
  second.Release();
  // Both holders have let go, so the access through first has to load the song anew and the count
  // goes from 1 to 2.
  EXPECT_EQ(first->key, "hymn");
  EXPECT_EQ(reads, 2);
  EXPECT_FALSE(Assets::Get<Song>("gone"));
  // A miss is remembered too: the loader ran for the first of these two calls only, so the count
  // ends at 3 and not at 4.
  EXPECT_FALSE(Assets::Get<Song>("gone"));
  EXPECT_EQ(reads, 3);
}

// Takes the key by value, so that the coroutine owns it while it is suspended. A missing level
// gives -1.
Task<int> ReadLevel(std::string key) {
  auto level = co_await Assets::Load<Value>(key);
  co_return level ? (*level)["moves"].ToInt() : -1;
}

TEST(AssetTest, LoadsInTheBackground) {
  TestEngine engine;
  // Loading must still be under way when ReadLevel returns, or the check of IsRunning below would
  // fail.
  Workers::SetInline(false);
  ContentFiles::Add("test", {{"Data/Level1.json", R"({"moves": 20})"}});
  Task<int> task = ReadLevel("Level1"), missing = ReadLevel("Level2");
  EXPECT_TRUE(task.IsRunning());
  while (task.IsRunning() || missing.IsRunning()) engine.Step();
  EXPECT_EQ(task.Result(), 20);
  EXPECT_EQ(missing.Result(), -1);
  EXPECT_TRUE(ReadLevel("Level1").IsDone()) << "what is loaded answers in the same frame";
}

TEST(AssetTest, PackagedFilesAreFoundByTheirKey) {
  TestEngine engine;
  EXPECT_EQ((*Assets::Get<Value>("Layers"))["sorting"][0].ToText(), "Default");
  EXPECT_FALSE(ContentFiles::Has("Art", "STYLE"));
}

TEST(BundleTest, JoinsTheAssetsWhileItIsOpen) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Data/Prices.json", "[1]"}});
  EXPECT_EQ((*Assets::Get<Value>("Prices"))[0].ToInt(), 1);
  auto bundle = Bundle::Open(
      "event", Bundle::Pack({{"Data/Prices.json", "[2]"}, {"Data/Event.json", "[3]"}}));
  ASSERT_TRUE(bundle);
  EXPECT_EQ((*Assets::Get<Value>("Prices"))[0].ToInt(), 2);
  EXPECT_TRUE(Assets::Has<Value>("Event"));
  bundle.reset();
  EXPECT_EQ((*Assets::Get<Value>("Prices"))[0].ToInt(), 1);
  EXPECT_FALSE(Assets::Has<Value>("Event"));
}

TEST(BundleTest, HasOnlyThatReadAgainWhichItChanges) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Templates/Cake.json", R"({"tag": "cake"})"},
                             {"Templates/Tart.json", R"({"extends": "Cake"})"}});
  auto cake = Assets::Get<Template>("Cake"), tart = Assets::Get<Template>("Tart");
  EXPECT_FALSE(Assets::Get<Template>("Pie"));

  auto pies = Bundle::Open("pies", Bundle::Pack({{"Templates/Pie.json", "{}"}}));
  // The same pointer shows that Tart was not read again, as the bundle has nothing that Tart
  // builds on.
  EXPECT_EQ(Assets::Get<Template>("Tart"), tart);
  EXPECT_TRUE(Assets::Get<Template>("Pie")) << "it was missed before";

  auto cakes = Bundle::Open("cakes", Bundle::Pack({{"Templates/Cake.json", R"({"tag": "bun"})"}}));
  // The variable cake still holds the old template, so its address cannot be used again and a
  // different pointer does mean a new object.
  EXPECT_NE(Assets::Get<Template>("Cake"), cake);
  EXPECT_EQ(Assets::Get<Template>("Tart")->Root().tag, "bun") << "it builds on the other";
}

TEST(BundleTest, ReadsWhatIsNotPackedFromItsFileThoughAnotherTookItsPlace) {
  TestEngine engine;
  const std::string picture(50'000, 'p');
  Files::Write("event", Bundle::Pack({{"Pages/cake.png", picture}, {"Data/Event.json", "[3]"}}));
  auto bundle = Bundle::OpenFile("event");
  ASSERT_TRUE(bundle);
  Files::Write("event", "something else");
  // The path now leads to other content, so the bundle must read from the file it opened and not
  // look it up by name again.
  EXPECT_EQ(ContentFiles::Read("Pages", "cake")->bytes, picture);
  EXPECT_EQ((*Assets::Get<Value>("Event"))[0].ToInt(), 3);
  ContentReader later = ContentFiles::Find("Pages", "cake");
  bundle.reset();
  EXPECT_FALSE(ContentFiles::Has("Pages", "cake"));
  // A reader that was found earlier still delivers its bytes after the bundle is closed, though
  // the key is no longer found.
  EXPECT_EQ(later().bytes, picture);
}

// Searches on from one character after each hit, so the new text must not contain the old one past
// its first character. Texts of equal length keep all offsets in an archive as they were.
std::string Replaced(std::string text, const std::string& old, const std::string& with) {
  for (std::size_t at = text.find(old); at != std::string::npos; at = text.find(old, at + 1))
    text.replace(at, old.size(), with);
  return text;
}

TEST(BundleTest, RefusesHostileArchives) {
  TestEngine engine;
  const std::string good = Bundle::Pack({{"Data/aa/A.json", std::string(5000, '1')}});
  // The unchanged archive has to open, or the refusals below would prove nothing about the
  // changes.
  EXPECT_TRUE(Bundle::Open("good", good));
  const std::pair<const char*, std::string> bad[] = {
      {"no archive", "PK nothing"},
      {"cut off", good.substr(0, good.size() / 2)},
      {"leads out of its folder", Bundle::Pack({{"Data/../../A.json", "1"}})},
      {"absolute", Bundle::Pack({{"/Data/A.json", "1"}})},
      {"another file than the index names", Replaced(good, "Data/aa/A.json", "Data/ab/A.json")},
  };
  for (const auto& [name, bytes] : bad) EXPECT_FALSE(Bundle::Open(name, bytes)) << name;
}

}  // namespace
