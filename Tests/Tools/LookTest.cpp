#include <cstdio>
#include <filesystem>

#include <gmock/gmock.h>

#include "Engine/Drawing/Bitmap.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

/// Runs `look` as a developer does.
class LookTest : public testing::Test {
 protected:
  /// Returns the exit code; `_said` is the output.
  int Look(const std::string& words) {
    std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "look";
    // What the graphics driver keeps cannot be told from our own leaks once the driver is unloaded.
    std::string command = "ASAN_OPTIONS=detect_leaks=0 " + program + " " + words + " 2>&1";
    FILE* pipe = popen(command.c_str(), "r");
    _said.clear();
    for (char letters[256]; std::fgets(letters, sizeof letters, pipe);) _said += letters;
    return pclose(pipe) / 256;
  }

  TemporaryFolder _folder;
  std::string _said;
};

TEST_F(LookTest, PlaysAScriptAndTakesPictures) {
  std::string out = Files::Folder();
  ASSERT_EQ(Look("--size 135x240 --out " + out + " Toggle tap Toggle shot on turn shot wide"), 0);
  EXPECT_EQ(_said, out + "/on.png\n" + out + "/wide.png\n");
  std::optional<Bitmap> on = DecodePicture(*Files::Read("on.png")),
                        wide = DecodePicture(*Files::Read("wide.png"));
  ASSERT_TRUE(on && wide);
  EXPECT_EQ(wide->width, 240);
  const std::uint8_t* switched = on->At(60, 120);
  EXPECT_GT(switched[1], switched[2]) << "green, for it has been tapped";
}

TEST_F(LookTest, SaysInOneLineWhatIsWrong) {
  const std::pair<const char*, const char*> cases[] = {
      {"Nowhere", "look: at the start: There is no scene or template Nowhere\n"},
      {"Stage tap Play", "look: tap Play: Nothing named Play is shown\n"},
      {"Stage wait soon", "look: wait soon: soon is no number\n"},
      {"Stage tap Play dance", "look: There is no word dance; --help lists them\n"},
      {"GalleryGoal desk stop bare",
       "look: desk stop bare: Upright: The image Canvas/GalleryGoal/Icon is a white box, for it "
       "has "
       "no picture\n"},
      {"Stage shot", "look: Something is missing after shot NAME\n"},
      {"--size 0x9 Stage", "look: 0x9 is no size of a screen\n"},
      {"--script Nowhere.tour", "look: There is no script Nowhere.tour\n"},
  };
  for (const auto& [words, answer] : cases) {
    EXPECT_EQ(Look(std::string("--blind ") + words), 1) << words;
    EXPECT_EQ(_said, answer);
  }
}

}  // namespace
