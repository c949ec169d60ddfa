#include "Engine/Animation/Animator.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Quests/Dialogue/CharacterEmoteEvent.h"
#include "Scripts/Quests/Dialogue/DialogCharacterComponent.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

class DialogPanelTest : public testing::Test {
 protected:
  using Type = DialogSequenceEvent::EventType;

  void SetUp() override {
    std::string longLine(400, 'w');
    for (std::size_t i = 9; i < longLine.size(); i += 10) longLine[i] = ' ';
    ContentFiles::Add("lines", {{"Texts/en/Lines.json", R"({"Short": "Hm.", "Empty": "",
        "Bold": "A <b>salad</b>!", "Plain": "A salad!", "Long": ")" +
                                                            longLine + R"("})"}});
    panel = Templates::Make<DialogPanelController>("CharacterDialogPanel",
                                                   interface.canvas->GetCinematicTransform());
    panel->SetupDialogSequence({Characters::Diz, Characters::Penguin});
  }
  void Say(const std::string& line, int place, CharacterEmote emote = CharacterEmote::Neutral) {
    panel->UpdateText({.localizationTerm = line, .emote = emote, .activeCharacter = place});
  }
  Text& Words() { return *panel->Object()->Find("Panel/Plate/Words")->Get<Text>(); }
  bool IsShown(const std::string& path) { return panel->Object()->Find(path)->IsActive(); }
  std::string Portrait(const std::string& slot) {
    return panel->Object()
        ->Find("Panel/Cast/" + slot + "/Portrait")
        ->Get<Image>()
        ->GetSprite()
        .Key();
  }
  /// How many taps a line takes once it has been typed.
  int TapsToRead() {
    Heard<DialogSequenceEvent> heard;
    int taps = 0;
    for (; heard.Count() == 0 && taps < 9; ++taps) {
      panel->OnTapEvent();
      interface.StepSeconds(9);
    }
    return taps;
  }

  TestInterfaceRoot interface;
  Ref<DialogPanelController> panel;
};

TEST_F(DialogPanelTest, ATapCompletesALineTurnsItsPageOrEndsIt) {
  Heard<DialogSequenceEvent> heard;
  Say("Long", 0);
  interface.StepSeconds(0.1);
  panel->OnTapEvent();
  interface.StepSeconds(1.5);
  EXPECT_FALSE(IsShown("Panel/Plate/GoOn")) << "no tap counts while the panel comes";
  panel->OnTapEvent();
  interface.StepSeconds(0.1);
  EXPECT_TRUE(IsShown("Panel/Plate/GoOn"));
  EXPECT_EQ(TapsToRead(), 2);

  Say("Bold", 0);
  interface.StepSeconds(1);
  EXPECT_EQ(Words().GetText(), "A <#E76AE7>salad</color>!");
  EXPECT_EQ(TapsToRead(), 1);
  Say("Empty", 0);
  interface.StepSeconds(1);
  EXPECT_EQ(TapsToRead(), 1);
  ASSERT_EQ(heard.Count(), 3u);
  EXPECT_EQ(heard.events[2].Type, Type::SequenceStepComplete);
  EXPECT_EQ(heard.events[2].DialogKey, "Empty");

  panel->OnSkip();
  EXPECT_EQ(heard.events.back().Type, Type::SequenceStepSkip);
}

TEST_F(DialogPanelTest, TagsTakeTheirTimeInTyping) {
  Say("Short", 0);
  interface.StepSeconds(2);
  auto framesOf = [this](const char* line) {
    Say(line, 0);
    int frames = 0;
    for (; frames < 99 && !IsShown("Panel/Plate/GoOn"); ++frames) interface.Step();
    return frames;
  };
  EXPECT_EQ(framesOf("Bold") - framesOf("Plain"), 11) << "for 17 characters";
}

TEST_F(DialogPanelTest, WhoSpeaksIsInFocusAndAHeldMoodStays) {
  Say("Short", 0, CharacterEmote::Excited);
  interface.StepSeconds(2);
  EXPECT_TRUE(IsShown("Panel/Plate/LeftName"));
  EXPECT_FALSE(IsShown("Panel/Plate/RightName"));
  EXPECT_EQ(Portrait("LeftCharacter"), "portrait_diz_excited");

  Events::Raise(CharacterEmoteEvent{.character = Characters::Diz});
  Say("Short", 1, CharacterEmote::Sad);
  interface.StepSeconds(2);
  EXPECT_TRUE(IsShown("Panel/Plate/RightName"));
  EXPECT_EQ(Portrait("LeftCharacter"), "portrait_diz_excited");
  EXPECT_EQ(Portrait("RightCharacter"), "portrait_penguin_sad");
  Say("Short", 0);
  interface.StepSeconds(2);
  EXPECT_EQ(Portrait("LeftCharacter"), "portrait_diz_neutral");
}

TEST_F(DialogPanelTest, ALineOpensAPanelAnewThatIsJustLeaving) {
  for (auto leave : {&DialogPanelController::ClosePanel, &DialogPanelController::HidePanel}) {
    bool hasEnded = false;
    Say("Short", 0);
    interface.StepSeconds(2);
    ((*panel).*leave)([&] { hasEnded = true; });
    interface.StepSeconds(0.5);
    Say("Bold", 1);
    interface.StepSeconds(2);
    EXPECT_TRUE(hasEnded && IsShown("Panel"));
    EXPECT_EQ(TapsToRead(), 1);
  }
  Say("Short", 0);
  interface.StepSeconds(0.1);
  panel->ClosePanel();  // the scene breaks off
  interface.StepSeconds(0.9);
  EXPECT_LT(panel->Get<CanvasGroup>()->Alpha(), 0.2f);
  interface.StepSeconds(0.2);
  EXPECT_FALSE(IsShown("Panel"));
  EXPECT_FALSE(World::FindByName("Letterbox")->Get<Animator>()->GetBool("enable"));
  EXPECT_FALSE(panel->TryGetCharacterPortraitIndex(Characters::Diz));
}

TEST_F(DialogPanelTest, ALineOfNobodyIsSpokenByTheFirst) {
  for (int nobody : {-1, 7}) {
    Say("Short", nobody);
    interface.StepSeconds(2);
    EXPECT_TRUE(IsShown("Panel/Plate/LeftName"));
    EXPECT_EQ(TapsToRead(), 1);
  }
}

}  // namespace
