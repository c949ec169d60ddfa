#include "Engine/App/Device.h"

#include <gtest/gtest.h>

#include "Engine/Input/Fingertip.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(DeviceTest, TurnsAndGetsANotchByKey) {
  TestEngine engine;
  Fingertip finger(engine);
  int changes = 0;
  Device::ScreenChanged().Add([&] { ++changes; });
  finger.Press("F2");
  EXPECT_EQ(Device::ScreenSize(), (Vector2{1920, 1080}));
  EXPECT_EQ(Device::GetTurn(), Device::Turn::OnItsSide);
  EXPECT_EQ(Device::SafeArea(), (Rect{0, 0, 1920, 1080}));
  finger.Press("F3");
  EXPECT_GT(Device::SafeArea().x, 0);
  EXPECT_EQ(changes, 2);
}

TEST(DeviceTest, KeepsItsId) {
  TestEngine engine;
  std::string id = Device::Id();
  EXPECT_EQ(id.size(), 32u);
  EXPECT_EQ(Device::Id(), id);
}

TEST(DeviceTest, OpensOnlyAddresses) {
  TestEngine engine;
  std::string last;
  Device::NoteLinks(&last);
  for (const char* url : {"https://example.com/?a=1&b=2", "HTTP://example.com", "mailto:a@b.c",
                          "sms:123?body=Hi%20you", "market://details?id=game"}) {
    EXPECT_TRUE(Device::OpenLink(url)) << url;
    EXPECT_EQ(last, url);
  }
  for (const char* url : {"", "https://", "file:///etc/passwd", "/usr/bin/true", "--help",
                          "javascript:alert(1)", "https://a b", "https://a\n-x"}) {
    EXPECT_FALSE(Device::OpenLink(url)) << url;
  }
}

}  // namespace
