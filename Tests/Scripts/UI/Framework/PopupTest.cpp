#include <gmock/gmock.h>

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Popups/ClientUpdatePopupController.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

using testing::ElementsAre;
using Rate = RateOurGamePopupController;

namespace {

/// Has no template.
class UndrawnPopupController : public PopupController {
  FIELDS(PopupController)
};
REGISTER(UndrawnPopupController)

class PopupTest : public testing::Test {
 protected:
  /// The popups from the bottom to the top, with a star if they are above the dark.
  std::vector<std::string> Stack() const {
    std::vector<std::string> names;
    for (const auto& entry : game.manager->ActivePopups()) {
      std::string name(entry.Controller->GetClass().Name());
      names.push_back(name.substr(0, name.find("Controller")) +
                      (entry.ScrimLayerAssigned ? "*" : ""));
    }
    return names;
  }
  Ref<MessagePopupController> Ask(MessagePopupController::Message message) {
    Ref<MessagePopupController> popup = game.Open<MessagePopupController>();
    message.TitleKey = "Ttl_Rate_Our_Game", message.MsgKey = "Msg_Rate_Our_Game";
    message.Callback = [this](bool confirmed) { answers += confirmed ? "yes " : "no "; };
    popup->Init(message);
    game.StepSeconds(0.5);
    return popup;
  }

  TestInterfaceRoot game;
  std::string answers;
};

TEST_F(PopupTest, StackByPriorityAndReplaceTheirLikes) {
  Ref<PendingActionController> pending = game.Show<PendingActionController>();
  Ref<Rate> rate = game.Show<Rate>();
  EXPECT_THAT(Stack(), ElementsAre("RateOurGamePopup", "PendingAction*"));

  Ref<Rate> second = game.Show<Rate>();
  EXPECT_FALSE(rate) << "a second one takes the place of the first";
  game.manager->ClosePopup(pending);
  EXPECT_THAT(Stack(), ElementsAre("RateOurGamePopup*")) << "what comes to the top is lifted";

  Ask({});
  Ask({});
  EXPECT_THAT(Stack(), ElementsAre("RateOurGamePopup*", "MessagePopup*", "MessagePopup*"));
  game.manager->CloseAllPopups();
  EXPECT_EQ(game.manager->PopupCount(), 0);
}

TEST_F(PopupTest, AfterASpinnerALessonJoinsWhatItHasLiftedWhateverElseHasWaited) {
  ScrimController& scrim = *ScrimController::Instance();
  for (bool isMessageAbove : {false, true}) {
    Ref<PendingActionController> spinner = game.Show<PendingActionController>();
    Ref<SceneObject> lifted = SceneObject::Make("Lifted");
    scrim.PushScrimLayer({lifted});
    if (!isMessageAbove) Ask({});
    Ref<Rate> lesson = game.Show<Rate>({.createNewScrimLayer = false});
    Ref<MessagePopupController> message = isMessageAbove ? Ask({}) : nullptr;
    game.manager->ClosePopup(spinner);
    game.manager->ClosePopup(message);
    EXPECT_TRUE(scrim.IsSceneObjectInActiveScrimLayer(lifted));
    EXPECT_TRUE(scrim.IsSceneObjectInActiveScrimLayer(lesson->Object()));
    game.manager->CloseAllPopups();
  }
}

TEST_F(PopupTest, AfterASpinnerALessonJoinsWhatItHasLiftedOfThePopupThatWaited) {
  ScrimController& scrim = *ScrimController::Instance();
  Ref<PendingActionController> spinner = game.Show<PendingActionController>();
  Ref<MessagePopupController> waiting = Ask({});
  Ref<SceneObject> lifted = SceneObject::Make("Lifted", waiting->Object());
  scrim.PushScrimLayer({lifted});
  game.manager->ClosePopup(spinner);
  Ref<Rate> lesson = game.Show<Rate>({.createNewScrimLayer = false});
  EXPECT_FALSE(scrim.IsSceneObjectInActiveScrimLayer(waiting->Object()));
  EXPECT_TRUE(scrim.IsSceneObjectInActiveScrimLayer(lifted));
}

TEST_F(PopupTest, WhatOneOpensWhileItIsFilledStaysOverIt) {
  Ref<Rate> rate = game.Open<Rate>();
  Ref<MessagePopupController> lesson = Ask({});
  rate->Init();
  EXPECT_EQ(lesson->Object()->Parent(), rate->Object()->Parent());
  EXPECT_GT(lesson->Object()->Index(), rate->Object()->Index());
}

TEST_F(PopupTest, OpeningsOfOneKindWaitForEachOtherAndFailAlone) {
  std::vector<std::string> order;
  for (int i = 0; i < 2; ++i) {
    game.manager->OpenPopup<UndrawnPopupController>(
        [&](Ref<UndrawnPopupController> popup) { order.push_back(popup ? "popup" : "none"); });
    game.manager->OpenPopup<Rate>([&](Ref<Rate> popup) {
      order.push_back("rate");
      popup->Init();
    });
  }
  game.Step(5);
  EXPECT_EQ(order.size(), 4u);
  EXPECT_THAT(Stack(), ElementsAre("RateOurGamePopup*"));
  EXPECT_EQ(game.manager->PopupCount(), 1);

  Ref<SceneObject> root = SceneObject::Make("Panel", game.canvas->GetHUDTransform());
  root->Destroy();
  EXPECT_FALSE(game.Open<PendingActionController>({.root = root})) << "its place has gone";
  EXPECT_EQ(World::FindAll<PendingActionController>(true).size(), 0u);
}

TEST_F(PopupTest, CloseOnceThenCallBack) {
  struct Closing : Rate {
    using PopupController::ClosePopup;
  };
  Ref<Rate> rate = game.Show<Rate>();
  auto close = [&](const char* name) {
    (rate.Get()->*&Closing::ClosePopup)(
        [this, name] { answers += name + std::to_string(game.manager->PopupCount()); });
  };
  close("first ");
  close("second ");
  game.Step();
  EXPECT_EQ(answers, "") << "it is still on its way out";
  game.StepSeconds(0.5);
  EXPECT_EQ(answers, "first 0");
  EXPECT_FALSE(rate);

  Ref<Rate> taken = game.Show<Rate>();
  taken->Object()->Destroy();
  game.Step();
  EXPECT_EQ(game.manager->PopupCount(), 0) << "one that somebody destroys is closed too";
  Ref<AskToAskPopupController> brief = game.Open<AskToAskPopupController>();
  brief->Init();
  EXPECT_EQ(game.manager->PopupCount(), 0) << "one may leave before it was seen";
}

TEST_F(PopupTest, KeepTheirButtonsColourWhileTheyClose) {
  Ref<Rate> rate = game.Show<Rate>();
  std::vector<Ref<Button>> buttons = rate->Object()->GetAllBelow<Button>();
  ASSERT_FALSE(buttons.empty());
  for (rate->OnCancel(); rate; game.Step()) {
    for (const Ref<Button>& button : buttons) {
      EXPECT_FALSE(button->IsInteractable());
      EXPECT_EQ(button->Get<CanvasGroup>()->Grey(), 0) << button->Object()->Name();
    }
  }
}

TEST_F(PopupTest, AHiddenOneClosesWithoutItsAnimation) {
  Ref<Rate> rate = game.Show<Rate>();
  rate->Object()->SetActive(false);
  rate->OnCancel();
  game.StepSeconds(0.5);
  EXPECT_EQ(game.manager->PopupCount(), 0);
}

TEST_F(PopupTest, TheBackKeyClosesTheTopmostOneAlone) {
  game.Show<Rate>();
  Ask({});
  game.PressBack();
  EXPECT_EQ(answers, "no ");
  EXPECT_THAT(Stack(), ElementsAre("RateOurGamePopup*"));

  Ask({.Type = MessagePopupController::MessageType::Confirm});
  game.PressBack();
  EXPECT_EQ(answers, "no ") << "a question wants an answer";
  Fingertip(game).Tap("Confirm");
  game.StepSeconds(0.5);
  EXPECT_EQ(answers, "no yes ");

  Ask({.Type = MessagePopupController::MessageType::Confirm, .ForceEnableBackButton = true});
  game.PressBack();
  EXPECT_EQ(answers, "no yes no ");

  Ref<Rate> entering = game.Open<Rate>();
  entering->Init();
  game.Step(3);
  game.PressBack();
  EXPECT_TRUE(entering);
  game.PressBack();
  EXPECT_FALSE(entering);
}

TEST(SmallMessage, StandsInTheMiddleInFullSizeUprightAndOnItsSide) {
  for (auto [width, height] : {std::pair{1080, 1920}, {1920, 1080}}) {
    TestInterfaceRoot game(width, height);
    Ref<MessagePopupController> popup = game.Open<MessagePopupController>();
    popup->Init({.MsgKey = "Okay", .TitleKey = "Okay", .SmallSize = true});
    game.StepSeconds(1);
    const SceneObject &ribbon = *popup->Object()->Find("Ribbon"),
                      &panel = *popup->Object()->Find("Panel");
    float top = Elements::ToScreen(ribbon, {0, ribbon.Get<Rectangle>()->Area().Top()}).y;
    float bottom = Elements::ToScreen(panel, {0, panel.Get<Rectangle>()->Area().y}).y;
    EXPECT_NEAR(height - top, bottom, 16) << width;
    EXPECT_FLOAT_EQ(popup->Object()->LocalScale().x, 1) << width;
  }
}

TEST_F(PopupTest, AForcedUpdateLeavesNoWayOutButTheStore) {
  std::string link;
  Device::NoteLinks(&link);
  Ref<ClientUpdatePopupController> update = game.Open<ClientUpdatePopupController>();
  update->Init("", "market://details?id=village");
  game.StepSeconds(0.5);
  game.PressBack();
  EXPECT_ANY_THROW(Fingertip(game).Tap("Close"));
  Fingertip(game).Tap("Update");
  EXPECT_EQ(link, "market://details?id=village");
  EXPECT_TRUE(update);
}

TEST_F(PopupTest, ShowASpinnerWhileTheyWait) {
  Ref<Rate> rate = game.Show<Rate>();
  auto hasSpinner = [&] { return game.manager->IsPopupActive<SpinnerOverlayPopupController>(); };
  Ref<Button> late = SceneObject::Make("Cell", rate->Object())->Add<Button>();
  rate->SetLoadingSpinnerEnabled(true);
  EXPECT_FALSE(late->IsInteractable()) << "a second tap would count before the spinner comes";
  game.StepSeconds(0.2);
  EXPECT_EQ(game.manager->PopupCount(), 1) << "a quick reply leaves the screen bright";
  game.StepSeconds(0.5);
  EXPECT_TRUE(hasSpinner());
  rate->SetLoadingSpinnerEnabled(false);
  game.StepSeconds(0.5);
  EXPECT_FALSE(hasSpinner());
  EXPECT_TRUE(late->IsInteractable());

  rate->SetLoadingSpinnerEnabled(true);
  for (int i = 0; i < 30 && game.manager->PopupCount() < 2; ++i) game.Step();
  rate->OnCancel();
  game.StepSeconds(1);
  EXPECT_EQ(game.manager->PopupCount(), 0) << "it goes with its popup, however late it comes";
}

TEST_F(PopupTest, AQuestionGoesWithThePopupThatHasAsked) {
  for (bool isTaken : {false, true}) {
    Ref<Rate> rate = game.Show<Rate>();
    Ask({.Persistent = true, .Asker = rate});
    EXPECT_EQ(game.manager->PopupCount(), 2);
    isTaken ? rate->Object()->Destroy() : rate->OnCancel();
    game.StepSeconds(1);
    EXPECT_EQ(game.manager->PopupCount(), 0);
  }
  EXPECT_EQ(answers, "no no ");
}

TEST_F(PopupTest, TheCoverOfASceneChangeCancelsThem) {
  Ask({});
  Ask({.Persistent = true});
  Ref<MessagePopupController> closing = Ask({});
  closing->Confirm();
  Events::Raise(TransitionScreenInEvent());
  game.StepSeconds(0.5);
  EXPECT_EQ(answers, "yes no ");
  game.Show<Rate>();
  Events::Raise(SceneEvent());
  EXPECT_THAT(Stack(), ElementsAre("MessagePopup*"));
}

}  // namespace
