#include "Scripts/LevelEditor/Files/LevelFiles.h"

#include <gmock/gmock.h>

#include "Engine/Storage/Files.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/Checks/LevelUnitTests.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using testing::HasSubstr;
using testing::IsEmpty;

class LevelFilesTest : public testing::Test {
 protected:
  static std::string Edited() { return LevelManager::Instance().ParseLevelToOutput(); }

  TestEngine _engine;
  LevelFiles& _files = LevelFiles::Instance();
};

TEST_F(LevelFilesTest, EachLevelOfTheGameStaysTheSameWhenItIsOpenedAndSaved) {
  constexpr int LastPackaged = 40;
  for (int id = 1;; ++id) {
    SCOPED_TRACE(id);
    std::string folder = id <= LastPackaged ? "Content/Levels" : "Hosted/Files/Levels";
    std::string path = Files::Packaged(Format("{0}/Level{1}.bytes", folder, id));
    if (id > LastPackaged && !Files::Exists(path)) break;
    _files.Open(ToText(id));
    ASSERT_EQ(_files.NameOfFile(), Format("Level{0}.bytes", id));
    LevelProfile saved = LevelDataParser::ParseLevelString(_files.TextOfFile());
    LevelProfile original = LevelDataParser::ParseLevelString(Files::Read(path).value());
    EXPECT_EQ(LevelDataParser::GetLevelString(saved), LevelDataParser::GetLevelString(original));
    LevelUnitTests::RunTests(saved);
    EXPECT_THAT(LevelUnitTests::Errors, IsEmpty());
    const std::string sketch = Format("Content/Sketches/Levels/Level{0}.sketch", id);
    EXPECT_EQ(LevelFiles::ReasonToKeep(path).empty(), !Files::Exists(Files::Packaged(sketch)));
  }
}

TEST_F(LevelFilesTest, AnIdWithoutAFileIsANewLevel) {
  _files.Open("1234");
  EXPECT_EQ(_files.NameOfFile(), "Level1234.bytes");
  EXPECT_ANY_THROW(_files.Open("0"));
}

TEST_F(LevelFilesTest, WhatIsNoLevelIsRefusedAndTheEditedOneStays) {
  _files.Open("7");
  const std::string before = Edited();
  EXPECT_ANY_THROW(_files.Open(Files::Packaged("Content/Sketches/Levels/Level7.sketch")));
  EXPECT_ANY_THROW(_files.Open("Missing.bytes"));
  EXPECT_ANY_THROW(_files.OpenText(R"({ "LD": { "LevelID": 7, "LB": [] } })"));
  EXPECT_EQ(Edited(), before);
}

TEST_F(LevelFilesTest, WhatAFileSaysAboutItsLevelIsKept) {
  _files.Open("7");
  _files.OpenText(R"({ "About": "Two chambers", )" + Edited().substr(1));
  EXPECT_THAT(_files.TextOfFile(), HasSubstr(R"("About":"Two chambers")"));
  _files.OpenText(Edited());
  EXPECT_THAT(_files.TextOfFile(), testing::Not(HasSubstr("About")));
}

TEST_F(LevelFilesTest, AFileIsLeftAloneOnlyWhileItsSketchExists) {
  std::string sketch = Files::Folder() + "/Content/Sketches/Levels/Level70.sketch";
  std::string level = Files::Folder() + "/Hosted/Files/Levels/Level70.bytes";
  Files::Write(sketch, "grade: 1");
  EXPECT_THAT(LevelFiles::ReasonToKeep(level), HasSubstr("Level70.sketch"));
  EXPECT_EQ(LevelFiles::ReasonToKeep(Files::Folder() + "/Level70.bytes"), "");
  Files::Remove(sketch);
  EXPECT_EQ(LevelFiles::ReasonToKeep(level), "");
}

}  // namespace
