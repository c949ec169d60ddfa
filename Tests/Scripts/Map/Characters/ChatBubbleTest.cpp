#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

class ChatBubbleTest : public testing::Test {
 protected:
  /// Shows the bubble of a speaker at this point of the canvas.
  void Say(Vector2 from, float seconds = 0) {
    ContentFiles::Add(
        "test", {{"Texts/en/Bubble.json", R"({ "Bubble": "Was that thunder, or my stomach?" })"}});
    speaker = SceneObject::Make("Mouth");
    PutSpeaker(from);
    bubble = root.Open<ChatBubblePopupController>({.closeAllChats = false});
    bubble->Setup("Bubble", speaker, {}, seconds, 450, true, false, [this] { ++ends; });
    root.StepSeconds(0.5);
  }
  void PutSpeaker(Vector2 at) { speaker->SetPosition(root.canvas->Object()->ToWorld(Vector3(at))); }
  Rect Area(const char* part) const {
    auto corners = bubble->Object()->Find(part)->Get<Rectangle>()->WorldCorners();
    const SceneObject& canvas = *root.canvas->Object();
    Vector2 a = canvas.ToLocal(corners[0]).Flat(), b = canvas.ToLocal(corners[2]).Flat();
    return Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)},
                         {std::max(a.x, b.x), std::max(a.y, b.y)});
  }

  TestInterfaceRoot root;
  Ref<SceneObject> speaker;
  Ref<ChatBubblePopupController> bubble;
  int ends = 0;
};

TEST_F(ChatBubbleTest, KeepsWithinTheScreenAndPointsAtWhoSpeaks) {
  Say({0, 0}, 60);
  struct Case {
    const char* name;
    Vector2 at;
    bool pointsUp;
  };
  for (const Case& c :
       {Case{"in the middle", {0, 0}, false}, Case{"at the left edge", {-530, 0}, false},
        Case{"at the right edge", {530, 0}, false}, Case{"at the top", {0, 940}, true},
        Case{"far below", {0, -1500}, false}}) {
    SCOPED_TRACE(c.name);
    PutSpeaker(c.at);
    root.Step(2);
    Rect body = Area("Mover/Bubble"), tail = Area("Mover/Tail");
    EXPECT_GE(body.x, -540);
    EXPECT_LE(body.Right(), 540);
    EXPECT_GE(tail.y, -960);
    EXPECT_LE(std::max(body.Top(), tail.Top()), 960);
    EXPECT_GE(tail.x, body.x);
    EXPECT_LE(tail.Right(), body.Right());
    EXPECT_EQ(tail.Center().y > body.Center().y, c.pointsUp);
  }
}

TEST_F(ChatBubbleTest, GoesByItselfOrWithItsSpeaker) {
  Say({0, 0});
  root.StepSeconds(2);
  EXPECT_TRUE(bubble);
  root.StepSeconds(1);
  EXPECT_FALSE(bubble);
  EXPECT_EQ(ends, 1);
  Say({0, 0}, 60);
  speaker->Destroy();
  root.StepSeconds(0.5);
  EXPECT_FALSE(bubble);
  EXPECT_EQ(ends, 2);
}

TEST_F(ChatBubbleTest, LeavesTheMapFreeHoweverManySpeak) {
  root.manager->OpenPopup<ChatBubblePopupController>({}, {.closeAllChats = false});
  EXPECT_TRUE(UIManager::Instance()->IsHUDClear()) << "while its template is still read";
  Say({0, 0}, 60);
  Say({0, 300}, 60);
  EXPECT_TRUE(UIManager::Instance()->IsHUDClear());
  root.manager->OpenPopup<FTUEDialoguePopup>({});
  EXPECT_FALSE(UIManager::Instance()->IsHUDClear()) << "a lesson begins, and does not cover it yet";
}

}  // namespace
